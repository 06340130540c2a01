namespace Ferrowick.Play;

/// <summary>Plays the real programs from outside, as people would. It needs Xvfb and xdotool, and Wine for a Windows game.</summary>
static class Program
{
    static int Main(string[] arguments)
    {
        if (arguments is not [var game, var server])
        {
            Console.Error.WriteLine("Give the paths of Ferrowick.dll, or Ferrowick.exe, and Ferrowick.Server.dll.");
            return 2;
        }
        var folder = Directory.CreateTempSubdirectory("ferrowick-play");
        try
        {
            using var evening = new Evening(game, server, folder.FullName);
            evening.Play();
            return 0;
        }
        catch (PlayFailure failure)
        {
            Console.Error.WriteLine(failure.Message);
            return 1;
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}
