using System.Globalization;

namespace Ferrowick;

/// <summary>What the command line asks for.</summary>
sealed class Arguments
{
    const string Help = """
        --size 1080x1920      the window's size
        --data FOLDER         keep the save there
        --cloud FILE          keep what players share there; who names the same file meets you
        --keys A,S,D,F,G      the keys that open the five lists, in place of 1 to 5
        --opengl yes|no       draw with OpenGL, or without
        --picture FILE        write the screen to a PNG file when the game closes
        --quit-after SECONDS  close the game by itself
        """;

    public int Width = 1280,
        Height = 720;
    public string Data = Home;
    public string? Cloud;
    public int[] Keys = [];
    public bool? OpenGl;
    public string? Picture;
    public double QuitAfter = double.PositiveInfinity;

    /// <summary>Answers none, and says why, when a word makes no sense.</summary>
    public static Arguments? Read(string[] words)
    {
        var read = new Arguments();
        for (var i = 0; i < words.Length; i += 2)
            if (i + 1 == words.Length || !read.Take(words[i], words[i + 1]))
            {
                Console.Error.WriteLine(
                    $"\"{string.Join(' ', words[i..Math.Min(i + 2, words.Length)])}\" is not understood. There is:\n{Help}"
                );
                return null;
            }
        return read;
    }

    bool Take(string name, string value)
    {
        switch (name)
        {
            case "--size":
                return value.Split('x') is [var wide, var high]
                    && int.TryParse(wide, out Width)
                    && int.TryParse(high, out Height)
                    && Width > 0
                    && Height > 0;
            case "--data":
                Data = Path.GetFullPath(value);
                return true;
            case "--cloud":
                Cloud = Path.GetFullPath(value);
                return true;
            case "--keys":
                Keys = [.. value.ToUpperInvariant().Split(',').Select(MainBehaviour.AndroidReadableStringToKeycode)];
                return MainBehaviour.MayOpenLists(Keys);
            case "--opengl":
                OpenGl = value == "yes";
                return value is "yes" or "no";
            case "--picture":
                Picture = Path.GetFullPath(value);
                return true;
            case "--quit-after":
                return double.TryParse(value, CultureInfo.InvariantCulture, out QuitAfter);
            default:
                return false;
        }
    }

    // XDG_DATA_HOME, LocalAppData or Application Support, whichever the system has.
    static string Home =>
        Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            OperatingSystem.IsLinux() ? "ferrowick" : "Ferrowick"
        );
}
