using System.CommandLine;
using System.CommandLine.Invocation;
using System.CommandLine.Parsing;
using System.Globalization;
using System.Runtime.InteropServices;

namespace Ferrowick;

/// <summary>The options of the program, with their help texts.</summary>
static partial class CommandLine
{
    static readonly Option<(int Width, int Height)?> size = new("--size")
    {
        Description = "The size of the window in pixels, such as 1080x1920 for portrait until the options choose a layout",
        HelpName = "WIDTHxHEIGHT",
        CustomParser = ReadSize,
    };
    static readonly Option<DirectoryInfo> data = new("--data")
    {
        Description = "Keep the save in this folder",
        HelpName = "FOLDER",
        CustomParser = ReadFolder,
    };
    static readonly Option<string> cloud = new("--cloud")
    {
        Description =
            "Play with others: on a server, which is remembered until you give \"local\", or in games on this computer that name the same file",
        HelpName = "http://HOST:5080|local|FILE",
    };
    static readonly Option<Key[]> keys = new("--keys")
    {
        Description = "The keys that open the five lists, in place of 1 to 5",
        HelpName = "A,S,D,F,G",
        Arity = ArgumentArity.ExactlyOne,
        CustomParser = ReadKeys,
    };
    static readonly Option<FileInfo> picture = new("--picture")
    {
        Description = "Write the screen to this PNG file when the game closes",
        HelpName = "FILE",
        CustomParser = given => ReadFile(given, "--picture"),
    };
    static readonly Option<FileInfo> outline = new("--outline")
    {
        Description = "Keep a list of the buttons and words on the screen in this file, for a program that plays the game",
        HelpName = "FILE",
        CustomParser = given => ReadFile(given, "--outline"),
    };
    static readonly Option<double?> quitAfter = new("--quit-after")
    {
        Description = "Close the game after this time",
        HelpName = "SECONDS",
        CustomParser = ReadSeconds,
    };

    static readonly Argument<string> link = new("link")
    {
        Description = "The invitation that a friend has sent you",
        Arity = ArgumentArity.ZeroOrOne,
        CustomParser = ReadLink,
    };

    static readonly Option<string> rates = new("--rates")
    {
        Description = "Ask this exchange-rate service; without one each currency stays under its own code",
        HelpName = "ADDRESS",
        CustomParser = ReadRateService,
    };

    /// <summary>Plays, or prints the help, the version or what is wrong. Answers the program's exit code.</summary>
    public static int Run(string[] words, Func<Arguments, int> play)
    {
        var game = new RootCommand("Ferrowick: a dwarf, a stone, a town.") { size, data, cloud, keys, picture, outline, quitAfter, link };
        game.SetAction(parsed => play(Read(parsed)));
        var console = new Command("console", $"Open the operators' console with the code in {OperatorsConsole.CodeVariable}")
        {
            size,
            data,
            cloud,
            rates,
            picture,
            outline,
            quitAfter,
        };
        console.SetAction(parsed => OperatorsConsole.Run(Read(parsed), parsed.GetValue(rates) ?? ""));
        game.Add(console);

        var parsed = game.Parse(words);

        // The library would propose "-h" for every short word.
        if (parsed.Action is ParseErrorAction fault)
            fault.ShowTypoCorrections = false;

        // Published for Windows, the program has no console of its own, so its help would go nowhere. The game itself stays apart from the
        // caller's console, or Ctrl+C there would end it.
        if (OperatingSystem.IsWindows() && parsed.Action != game.Action)
            AttachConsole(CallingProcess);

        // The game answers the system's request to end by itself, because it has to save first.
        return parsed.Invoke(new InvocationConfiguration { ProcessTerminationTimeout = null });
    }

    /// <summary>ATTACH_PARENT_PROCESS.</summary>
    const int CallingProcess = -1;

    [LibraryImport("kernel32")]
    private static partial int AttachConsole(int process);

    static Arguments Read(ParseResult parsed) =>
        new(
            Size: parsed.GetValue(size),
            Data: parsed.GetValue(data)?.FullName ?? UsualDataFolder,
            Cloud: parsed.GetValue(cloud),
            Keys: parsed.GetValue(keys) ?? [],
            Picture: parsed.GetValue(picture)?.FullName,
            Outline: parsed.GetValue(outline)?.FullName,
            QuitAfter: parsed.GetValue(quitAfter) ?? double.PositiveInfinity,
            Link: parsed.GetValue(link) ?? ""
        );

    static (int Width, int Height)? ReadSize(ArgumentResult given)
    {
        var sides = given.Tokens[0].Value.Split('x').Select(side => int.TryParse(side, out var pixels) ? pixels : 0).ToArray();
        if (sides is [> 0 and var width, > 0 and var height])
            return (width, height);
        given.AddError("--size takes a width and a height, such as 1280x720.");
        return null;
    }

    static DirectoryInfo? ReadFolder(ArgumentResult given)
    {
        var path = given.Tokens[0].Value;
        if (!string.IsNullOrWhiteSpace(path) && !File.Exists(path))
            return new(path);
        given.AddError("--data takes a folder.");
        return null;
    }

    /// <summary>
    /// Tries to write in the file's folder, so that nobody plays first and then gets no file. The trial has another name, because a program may
    /// already wait for this one.
    /// </summary>
    static FileInfo? ReadFile(ArgumentResult given, string option)
    {
        var path = given.Tokens[0].Value;
        try
        {
            var file = new FileInfo(path);
            file.Directory?.Create();
            if (!Directory.Exists(path))
            {
                var trial = Path.Combine(file.DirectoryName!, Path.GetRandomFileName());
                File.Create(trial).Dispose();
                File.Delete(trial);
                return file;
            }
        }
        catch (Exception error) when (Disk.IsTrouble(error) || error is ArgumentException) { }
        given.AddError($"{option} takes a file that can be written.");
        return null;
    }

    static Key[] ReadKeys(ArgumentResult given)
    {
        Key[] keys = [.. given.Tokens[0].Value.Split(',').Select(KeyNames.Find)];
        if (!MainBehaviour.MayOpenLists(keys))
            given.AddError("--keys takes up to five different keys, such as A,S,D,F,G. Escape cannot be one of them.");
        return keys;
    }

    static string ReadLink(ArgumentResult given)
    {
        var word = given.Tokens[0].Value;
        if (!word.Contains("://"))
            given.AddError($"'{word}' is neither an option, a command nor a link.");
        return word;
    }

    static string ReadRateService(ArgumentResult given)
    {
        if (Uri.TryCreate(given.Tokens[0].Value, UriKind.Absolute, out var address) && address.Scheme is "http" or "https")
            return address.AbsoluteUri.TrimEnd('/') + "/";
        given.AddError("--rates takes an address that begins with http:// or https://.");
        return "";
    }

    static double? ReadSeconds(ArgumentResult given)
    {
        if (
            double.TryParse(given.Tokens[0].Value, CultureInfo.InvariantCulture, out var seconds)
            && seconds >= 0
            && double.IsFinite(seconds)
        )
            return seconds;
        given.AddError("--quit-after takes a number of seconds, such as 60.");
        return null;
    }

    /// <summary>Below XDG_DATA_HOME, LocalAppData or Application Support, whichever the system has.</summary>
    static string UsualDataFolder =>
        Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            OperatingSystem.IsLinux() ? "ferrowick" : "Ferrowick"
        );
}
