using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Microsoft.Build.Framework;
using Microsoft.Build.Utilities;

/// <summary>
/// Gathers the licences and notices of all libraries in a published folder, from the packages that the libraries came in. Many packages only
/// name their licence, and some say nothing of what else is in them. The texts for those lie in a folder, named after the licence or package.
/// </summary>
public sealed class WriteNotices : Task
{
    static readonly Regex noticeName = new Regex(@"(licen[cs]e|notices?)(\.txt|\.md)?$", RegexOptions.IgnoreCase);

    /// <summary>All that is published, as it lies on this machine.</summary>
    [Required]
    public string[] Files { get; set; }

    /// <summary>The folder of .NET itself, some parts of which are in no package.</summary>
    [Required]
    public string DotNet { get; set; }

    [Required]
    public string Texts { get; set; }

    [Required]
    public string To { get; set; }

    public override bool Execute()
    {
        DotNet = Path.GetFullPath(DotNet).TrimEnd(Path.DirectorySeparatorChar);
        var notices =
            from folder in Files.Select(Path.GetDirectoryName).Distinct().Select(PackageOf).Where(folder => folder != null).Distinct()
            from notice in folder == DotNet ? NoticesOfDotNet() : NoticesOf(folder)
            orderby notice.Library
            group notice.Library by notice.Text into libraries
            orderby libraries.Key.Length
            select string.Join("\n", libraries.Distinct()) + "\n\n" + libraries.Key;
        var line = "\n\n" + new string('=', 100) + "\n\n";
        File.WriteAllText(
            To,
            "Ferrowick contains these libraries, with thanks to all who wrote them." + line + string.Join(line, notices) + "\n"
        );
        return !Log.HasLoggedErrors;
    }

    /// <summary>The package around a folder; null for what is our own.</summary>
    string PackageOf(string folder)
    {
        while (folder != null && folder != DotNet && !IsPackage(folder))
            folder = Path.GetDirectoryName(folder);
        return folder;
    }

    static bool IsPackage(string folder)
    {
        try
        {
            return Directory.EnumerateFiles(folder, "*.nuspec").Any();
        }
        catch (UnauthorizedAccessException)
        {
            // Many machines let nobody list the folder that holds all users' homes.
            return false;
        }
    }

    IEnumerable<(string Library, string Text)> NoticesOfDotNet() =>
        Directory.EnumerateFiles(DotNet).Where(IsNotice).Select(file => (".NET", Read(file)));

    IEnumerable<(string Library, string Text)> NoticesOf(string package)
    {
        var about = XDocument.Load(Directory.EnumerateFiles(package, "*.nuspec").Single()).Root.Elements().First();
        string Say(string name) => about.Elements().FirstOrDefault(element => element.Name.LocalName == name)?.Value;
        var library = $"{Say("id")} {Say("version")}: {Say("copyright") ?? Say("authors")}";

        var own = Directory.EnumerateFiles(package, "*", SearchOption.AllDirectories).Where(IsNotice).ToList();
        if (!own.Any(file => Path.GetFileName(file).StartsWith("licen", StringComparison.OrdinalIgnoreCase)))
            own.Add(Path.Combine(Texts, Say("license") + ".txt"));
        var more = Path.Combine(Texts, Say("id") + ".txt");
        if (File.Exists(more))
            own.Add(more);
        foreach (var file in own)
            if (File.Exists(file))
                yield return (library, Read(file));
            else
                Log.LogError($"{Say("id")} brings no text of its licence, so {file} must hold it.");
    }

    static bool IsNotice(string file) => noticeName.IsMatch(Path.GetFileName(file));

    static string Read(string file) => File.ReadAllText(file).Replace("\r", "").Trim();
}
