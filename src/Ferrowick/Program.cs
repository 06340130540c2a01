using System.Globalization;
using SDL;
using static SDL.SDL3;

namespace Ferrowick;

/// <summary>The program around the game: it opens the window and the sound device, and runs until the player closes it.</summary>
static unsafe class Program
{
    static int Main(string[] words)
    {
        // On a machine set to Arabic even "-1" in a table would be no number.
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
        NativeHeap.KeepSmall();
        var warming = Task.WhenAll(Game.WarmUp());
        var exitCode = CommandLine.Run(words, Play);

        // A process that ends while another thread is inside Skia may crash, as it would after a wrong option.
        Task.WaitAny(warming);
        return exitCode;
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

        var device = new Device(wishes.Data)
        {
            Share = text => SDL_SetClipboardText(text),
            Battery = ReadBattery,
            LaunchLink = wishes.Link,
        };
        CloudChoice.Choose(device, wishes.Cloud);
        var (width, height) = WindowSize(device, wishes);
        if (Window.Open("Ferrowick", width, height) is not { } window)
            return 1;
        World world;
        using (window)
            while (true)
            {
                world = Open(device, window, width, height, wishes);
                PlayToTheEnd(world, window, wishes);
                if (!world.Again)
                    break;
                world.Dispose();
                (width, height) = WindowSize(device, wishes);
                window.Resize(width, height);
            }
        SDL_Quit();
        if (world.ClosingTrouble is { } trouble)
            Console.Error.WriteLine(trouble);
        return world.Errors.Count == 0 && world.ClosingTrouble is null ? 0 : 1;
    }

    /// <summary>Percent, or -1 where there is none.</summary>
    static int ReadBattery()
    {
        int percent;
        SDL_GetPowerInfo(null, &percent);
        return percent;
    }

    /// <summary>The size that the command line asks for, or the usual one, turned if the player has chosen the other layout.</summary>
    static (int Width, int Height) WindowSize(Device device, Arguments wishes)
    {
        var (width, height) = wishes.Size ?? Window.UsualSize;
        var landscapeAsked = width > height;
        var landscapeChosen = device.Preferences.Get(Game.Layout, landscapeAsked ? 0 : 1) == 0;
        return landscapeChosen == landscapeAsked ? (width, height) : (height, width);
    }

    static World Open(Device device, Window window, int width, int height, Arguments wishes)
    {
        var world = Game.Open(device, width > height, width, height, showLoading: ShowLoading);
        for (var list = 0; list < wishes.Keys.Length; list++)
            MainBehaviour.instance!.Remap(list, wishes.Keys[list]);
        return world;

        void ShowLoading(World loading)
        {
            window.ForgetPicture();
            window.Refresh(loading.Stage);
            if (wishes.Outline is { } path)
                new OutlineFile(path).Refresh(loading);
        }
    }

    static void PlayToTheEnd(World world, Window window, Arguments wishes)
    {
        LostScreen.SaveWith(() => Finish(world));
        WindowsSession.SaveWith(window, () => Finish(world));
        using var speaker = new Speaker(world.Mixer);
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
        Finish(world);
        if (wishes.Picture != null)
            Write(world, wishes.Picture);
    }

    static void Finish(World world)
    {
        World.Current = world;
        world.Try(() => world.Closing?.Invoke());
        world.Closing = null;
        world.Device.Preferences.Save();
        world.Device.Analytics.Flush();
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
        // A Wayland desktop takes X11 windows too. Such a one is drawn without OpenGL, stands where it is put, and hears when it is minimised.
        if (OperatingSystem.IsLinux())
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11,wayland"u8);
        // Through XInput2 this SDL loses the wheel while another window has the keyboard.
        SDL_SetHint("SDL_VIDEO_X11_XINPUT2"u8, "0"u8);
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
        SDL_SetHint(SDL_HINT_APP_ID, "ferrowick"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            TellNoScreen();
            return false;
        }

        // Left alone, SDL would bring the picture to an X11 screen through OpenGL, which costs six times as much.
        // Elsewhere its own choice is right. On macOS there is no other way, so this would leave the window without a picture.
        if (SDL_GetCurrentVideoDriver() == "x11")
            SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
        return true;
    }

    public static void TellNoScreen() => Console.Error.WriteLine($"There is no screen to play on: {SDL_GetError()}");

    public static void Write(World world, string file)
    {
        using var picture = world.Stage.Picture();
        using var png = picture.Encode(SkiaSharp.SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        png.SaveTo(stream);
    }
}
