using System.Globalization;
using SDL;

namespace Ferrowick;

/// <summary>Two windows on one save would overwrite each other's play. Who comes second is told so, and closes.</summary>
static unsafe class Seat
{
    /// <summary>Holds the folder until the program ends, in whatever way. None: somebody else plays there.</summary>
    public static Stream? Take(string folder)
    {
        var file = Path.Combine(folder, "open");
        try
        {
            Directory.CreateDirectory(folder);
            return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) when (File.Exists(file))
        {
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return Stream.Null;
        } // a folder that takes no file takes no save either
    }

    public static void Refuse()
    {
        var texts = TextRules.Open();
        if (Enum.TryParse<Language>(CultureInfo.CurrentUICulture.TwoLetterISOLanguageName, true, out var own))
            texts.Language = own;
        Console.Error.WriteLine(texts["already_open"]);
        SDL3.SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, "Ferrowick", texts["already_open"], null);
    }
}
