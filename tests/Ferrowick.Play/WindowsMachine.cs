namespace Ferrowick.Play;

/// <summary>A player's own Windows machine, which Wine makes. They all share the files of the one that WINEPREFIX names.</summary>
sealed class WindowsMachine
{
    readonly (string, string)[] environment;

    public WindowsMachine(string folder, (string, string) display)
    {
        if (!Directory.Exists(folder))
            Child.Run("cp", ["-al", Environment.GetEnvironmentVariable("WINEPREFIX")!, folder]);
        environment = [display, ("WINEPREFIX", folder)];
    }

    public Child Start(string name, string program, string[] arguments, (string, string)[] settings) =>
        new(name, "wine", [program, .. arguments], [.. environment, .. settings]);

    /// <summary>Like Windows, Wine tells every window that the session ends, and then ends its program at once.</summary>
    public void ShutDown() => Child.Run("wineboot", ["--end-session"], environment);

    /// <summary>Wine's own programs live a little longer than the last window. They must not meet the next one, on another screen.</summary>
    public void AwaitSilence() => Child.Run("wineserver", ["--wait"], environment);
}
