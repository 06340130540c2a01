using System.Globalization;
using SDL;
using static SDL.SDL3;

namespace Ferrowick;

/// <summary>The program around the game: it opens the window and the sound device, and runs until the player closes it.</summary>
static unsafe class Program
{
    static int Main(string[] words)
    {
        NativeHeap.KeepSmall();
        Game.WarmUp();
        return CommandLine.Run(words, Play);
    }

    static int Play(Arguments wishes)
    {
        if (!StartVideo())
            return 1;
        using var folderLock = FolderLock.Take(wishes.Data);
        if (folderLock == null)
        {
            TellAlreadyOpen();
            return 1;
        }
        using var signals = new EndSignals();

        var device = new Device(wishes.Data) { Share = text => SDL_SetClipboardText(text), LaunchLink = wishes.Link };
        CloudChoice.Choose(device, wishes.Cloud);
        var world = Open();
        LostScreen.SaveWith(Finish);
        using (var window = new Window("Ferrowick", world.Stage.PixelWidth, world.Stage.PixelHeight, wishes.OpenGl))
            while (true)
            {
                using (var speaker = new Speaker(world.Mixer))
                {
                    world.Sounds.Prepare();
                    try
                    {
                        new Loop(world, window, speaker, wishes).Run();
                    }
                    catch (Exception error)
                    {
                        // Whatever has broken the window, the game is still saved below.
                        Console.Error.WriteLine(error);
                        world.Report(error);
                    }
                    Finish();
                    if (wishes.Picture != null)
                        Write(world, wishes.Picture);
                }
                if (!world.Again)
                    break;
                world.Dispose();
                world = Open();
                window.Resize(world.Stage.PixelWidth, world.Stage.PixelHeight);
            }
        SDL_Quit();
        if (world.ClosingTrouble is { } trouble)
            Console.Error.WriteLine(trouble);
        return world.Errors.Count == 0 && world.ClosingTrouble is null ? 0 : 1;

        void Finish()
        {
            World.Current = world;
            world.Try(() => world.Closing?.Invoke());
            world.Closing = null;
            device.Preferences.Save();
            device.Analytics.Flush();
        }

        World Open()
        {
            var (wide, high) = (wishes.Width, wishes.Height);
            var landscapeChosen = device.Preferences.Get(Game.Layout, wide > high ? 0 : 1) == 0;
            if (landscapeChosen != (wide > high))
                (wide, high) = (high, wide);
            var opened = Game.Open(device, wide > high, wide, high);
            for (var list = 0; list < wishes.Keys.Length; list++)
                MainBehaviour.instance!.Remap(list, wishes.Keys[list]);
            return opened;
        }
    }

    static void TellAlreadyOpen()
    {
        var texts = TextRules.Open();
        if (Enum.TryParse<Language>(CultureInfo.CurrentUICulture.TwoLetterISOLanguageName, true, out var own))
            texts.Language = own;
        Console.Error.WriteLine(texts["already_open"]);
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, "Ferrowick", texts["already_open"], null);
    }

    /// <summary>Answers whether there is a screen, and says so if there is none.</summary>
    public static bool StartVideo()
    {
        // Otherwise the window's memory goes through OpenGL, which costs six times as much.
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
        SDL_SetHint(SDL_HINT_APP_ID, "ferrowick"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            Console.Error.WriteLine($"There is no screen to play on: {SDL_GetError()}");
            return false;
        }
        return true;
    }

    public static void Write(World world, string file)
    {
        using var picture = world.Stage.Picture();
        using var png = picture.Encode(SkiaSharp.SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        png.SaveTo(stream);
    }
}
