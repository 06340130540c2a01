using System.Diagnostics;

namespace Ferrowick.Tests;

/// <summary>A program that saves in a loop until it is killed. It is the entry point of the test assembly.</summary>
static class Killed
{
    static void Main(string[] arguments)
    {
        var store = new SaveStore(arguments[0]);
        var file = store.Read() ?? new();
        while (true)
        {
            file.day++;
            store.Write(SaveFormat.Pack(file));
            Console.WriteLine(file.day);
        }
    }

    /// <summary>Starts that program and kills it after a while. Returns the last day that it reported as saved.</summary>
    public static int After(int milliseconds, string folder)
    {
        var start = new ProcessStartInfo("dotnet", ["exec", typeof(Killed).Assembly.Location, folder]) { RedirectStandardOutput = true };
        start.Environment[ServerProcess.DebuggersDoor] = "0";
        using var game = Process.Start(start)!;
        var day = int.Parse(game.StandardOutput.ReadLine()!);
        Thread.Sleep(milliseconds);
        game.Kill();
        while (game.StandardOutput.ReadLine() is { } line)
            day = int.TryParse(line, out var next) ? next : day;
        game.WaitForExit();
        return day;
    }
}
