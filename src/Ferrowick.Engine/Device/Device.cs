using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;

namespace Ferrowick.Engine;

/// <summary>What the game needs of the machine that it runs on. Tests replace single members.</summary>
public sealed class Device(string? folder = null)
{
    /// <summary>Where saves and preferences live. None: nothing is kept, as in most tests.</summary>
    public string? Folder { get; } = folder;

    /// <summary>The folder for files that can be made anew.</summary>
    public string? Cache { get; init; } = folder;

    /// <summary>The file of the cloud. Players of this machine who share one meet each other.</summary>
    public string? Cloud { get; set; } = folder is null ? null : Path.Combine(folder, "cloud.db");

    /// <summary>The address of the server that takes the place of that file, as the player has given it.</summary>
    public string? Server { get; set; }
    public Preferences Preferences { get; } = new(folder is null ? null : Path.Combine(folder, "preferences.json"));
    public AnalyticsLog Analytics { get; } = new(folder is null ? null : Path.Combine(folder, "analytics.log"));
    public Notices Notices => field ??= new(Preferences);

    /// <summary>The link with which the program was started, or "".</summary>
    public string LaunchLink { get; set; } = "";
    public RandomSource Random { get; set; } = new();
    public Func<DateTime> Now { get; set; } = () => DateTime.Now;

    /// <summary>Hands the player a text for his friends, and answers whether he has it.</summary>
    public Func<string, bool> Share { get; set; } = _ => false;

    /// <summary>Opens an address in the player's browser or mail program, and says whether there is one.</summary>
    public Func<Uri, bool> OpenLink { get; set; } = OpenOnDesktop;

    /// <summary>Tells the game platform of an achievement, by its id. A desktop has none, so this machine remembers it.</summary>
    public Action<string> Achieve
    {
        get => field ?? (id => Preferences.Set(id, 1));
        set;
    }
    public Func<bool> SignedIn { get; set; } = () => true;

    /// <summary>Asks the player to sign in. <see cref="SignedIn"/> tells whether he has.</summary>
    public Action SignIn { get; set; } = () => { };

    public Func<string, long> FreeBytes { get; set; } = Disk.FreeBytes;

    /// <summary>The charge in percent, or -1 where there is no battery.</summary>
    public Func<int> Battery { get; set; } = () => -1;

    /// <summary>The code of the language in which the player reads his system, such as "ko".</summary>
    public string LanguageCode { get; set; } = CultureInfo.CurrentUICulture.TwoLetterISOLanguageName;

    /// <summary>
    /// The machine's region and its way to write numbers. The program itself runs in the invariant culture, so that no number is misread.
    /// </summary>
    public CultureInfo Culture { get; set; } = CultureInfo.InstalledUICulture;
    public string Version { get; set; } = typeof(Device).Assembly.GetName().Version?.ToString(3) ?? "";

    /// <summary>The kind of machine. Its host name is private and never used.</summary>
    public string Model => $"PC ({System.Runtime.InteropServices.RuntimeInformation.OSArchitecture})";
    public string Platform =>
        OperatingSystem.IsWindows() ? "Windows"
        : OperatingSystem.IsMacOS() ? "macOS"
        : "Linux";

    // The English names of the player's country and language.
    public string Region => RegionOf(Culture) ?? "Unknown";
    public string Language =>
        LanguageCode == CultureInfo.InvariantCulture.TwoLetterISOLanguageName
            ? "Unknown"
            : CultureInfo.GetCultureInfo(LanguageCode).EnglishName;

    /// <summary>The English name of a culture's country, if it has one.</summary>
    public static string? RegionOf(CultureInfo culture)
    {
        try
        {
            return new RegionInfo(culture.Name).EnglishName;
        }
        catch (ArgumentException)
        {
            return null;
        }
    }

    public bool HasAchieved(string id) => Preferences.Has(id);

    static bool OpenOnDesktop(Uri address)
    {
        try
        {
            Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true })?.Dispose();
            return true;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }
}
