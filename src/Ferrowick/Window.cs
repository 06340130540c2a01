using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Ferrowick;

/// <summary>The window and the picture in it, which the processor draws straight into the window's own memory.</summary>
sealed unsafe partial class Window : IDisposable
{
    const SDL_WindowFlags Style =
        SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN;

    /// <summary>The size on a screen that magnifies nothing.</summary>
    public static readonly (int Wide, int High) PlainSize = (1280, 720);

    const int TitleBar = 40;
    const int SmallestSide = 300;
    const int IconSide = 256;

    /// <summary>What the window shows while it has no picture.</summary>
    static readonly SKColor Dark = Lettering.Ink;

    /// <summary>A constant of SDL that its binding lacks.</summary>
    const int Centred = 0x2FFF0000;

    readonly SDL_Window* window;
    SKSurface? surface;

    /// <summary>The pixels that the surface draws into. The window may move them.</summary>
    nint memory;
    SKImageInfo form;
    bool shown;
    bool holdsPicture;

    Window(SDL_Window* window)
    {
        this.window = window;
        SDL_SetWindowMinimumSize(window, SmallestSide, SmallestSide);
        ShowTitleBar();
        SetIcon();
    }

    /// <summary>Tells the player and answers null where no window can be drawn, as on a Wayland desktop without X11 and OpenGL.</summary>
    public static Window? Open(string title, int wide, int high)
    {
        if (high > wide)
            (wide, high) = Fitting(SDL_GetPrimaryDisplay(), wide, high);
        var window = SDL_CreateWindow(title, wide, high, Style);
        if (window != null && SDL_GetWindowSurface(window) != null)
            return new(window);
        Program.TellNoScreen();
        return null;
    }

    void SetIcon()
    {
        using var head = SKBitmap.Decode(
            Path.Combine(AppContext.BaseDirectory, "assets", "Images", "icon.png"),
            new SKImageInfo(IconSide, IconSide, SKColorType.Bgra8888, SKAlphaType.Unpremul)
        );
        if (head == null)
            return;
        var icon = SDL_CreateSurfaceFrom(
            head.Width,
            head.Height,
            SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888,
            head.GetPixels(),
            head.RowBytes
        );
        SDL_SetWindowIcon(window, icon);
        SDL_DestroySurface(icon);
    }

    /// <summary>The size for a player who asks for none. It follows the screen's scale, so that the game is not tiny on a fine one.</summary>
    public static (int Wide, int High) UsualSize
    {
        get
        {
            var screen = SDL_GetPrimaryDisplay();
            var scale = ScaleOf(screen);
            return Fitting(screen, (int)(PlainSize.Wide * scale), (int)(PlainSize.High * scale));
        }
    }

    static float ScaleOf(SDL_DisplayID screen) => Math.Max(1, SDL_GetDisplayContentScale(screen));

    /// <summary>Windows' own name for this window.</summary>
    public nint WindowsHandle => SDL_GetPointerProperty(SDL_GetWindowProperties(window), SDL_PROP_WINDOW_WIN32_HWND_POINTER, 0);

    /// <summary>Pixels for one unit of the pointer's place.</summary>
    public float Density => SDL_GetWindowPixelDensity(window) is > 0 and var density ? density : 1;
    public bool Focused => Is(SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS);

    // Wayland never says that a window is minimised, only that nobody can see it.
    public bool Away =>
        shown
        && (
            Is(SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN)
            || (Is(SDL_WindowFlags.SDL_WINDOW_OCCLUDED) && SDL_GetCurrentVideoDriver() == "wayland")
        );

    /// <summary>Brings the window before the player's eyes.</summary>
    public void Raise()
    {
        if (Is(SDL_WindowFlags.SDL_WINDOW_MINIMIZED))
            SDL_RestoreWindow(window);
        SDL_RaiseWindow(window);
    }

    /// <summary>The task bar marks the window until the player turns to it.</summary>
    public void AskForAttention() => SDL_FlashWindow(window, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);

    bool Is(SDL_WindowFlags flags) => (SDL_GetWindowFlags(window) & flags) != 0;

    /// <summary>
    /// Text input is on only while the player writes. Otherwise an input method, as for Korean, would show its window over the game.
    /// </summary>
    public void Writes(bool on)
    {
        if (on == SDL_TextInputActive(window))
            return;
        if (on)
            SDL_StartTextInput(window);
        else
            SDL_StopTextInput(window);
    }

    (int Width, int Height) Pixels
    {
        get
        {
            int w,
                h;
            SDL_GetWindowSizeInPixels(window, &w, &h);
            return (w, h);
        }
    }

    /// <summary>The canvas for the next frame, or none while the window has no pixels, as in the middle of a resize.</summary>
    SKCanvas? Begin()
    {
        var own = SDL_GetWindowSurface(window);
        if (own == null)
            return null;
        var ownForm = new SKImageInfo(own->w, own->h, Colors(own->format), SKAlphaType.Premul);
        if (surface == null || own->pixels != memory || ownForm != form)
        {
            ForgetPicture();
            surface?.Dispose();
            surface = SKSurface.Create(form = ownForm, memory = own->pixels, own->pitch);
        }
        return surface?.Canvas;
    }

    /// <summary>The next frame is drawn and shown whole.</summary>
    public void ForgetPicture() => holdsPicture = false;

    /// <summary>The window's own memory keeps its picture, so only what has changed is drawn there and sent to the screen.</summary>
    void ShowChanges(Stage stage, SKCanvas canvas)
    {
        var changes = stage.DrawChanges(canvas, fresh: !holdsPicture);
        holdsPicture = true;
        var boxes = stackalloc SDL_Rect[changes.Count];
        for (var i = 0; i < changes.Count; i++)
            boxes[i] = new()
            {
                x = changes[i].Left,
                y = changes[i].Top,
                w = changes[i].Width,
                h = changes[i].Height,
            };
        if (changes.Count > 0)
            SDL_UpdateWindowSurfaceRects(window, boxes, changes.Count);
    }

    /// <summary>Gives the stage the window's size, and draws it if anything has changed.</summary>
    public void Refresh(Stage stage)
    {
        Fit(stage);
        if (stage.Changed)
            Show(stage);
    }

    void Fit(Stage stage)
    {
        var (wide, high) = Pixels;
        if ((wide, high) != (stage.PixelWidth, stage.PixelHeight))
            stage.Resize(wide, high);
    }

    void Show(Stage stage)
    {
        if (Begin() is not { } canvas)
            return;
        ShowChanges(stage, canvas);
        if (shown)
            return;
        // The window appears only with its first picture, so that nobody looks at an empty one.
        shown = true;
        SDL_ShowWindow(window);

        // What was sent to a hidden window is lost on some systems, and the next frame may be a while. The desktop may also have given the
        // window another size.
        ForgetPicture();
        Fit(stage);
        Show(stage);
    }

    public void Resize(int wide, int high)
    {
        (wide, high) = Fitting(SDL_GetDisplayForWindow(window), wide, high);
        BeginsDark(true);
        SDL_SetWindowSize(window, wide, high);
        SDL_SetWindowPosition(window, Centred, Centred);

        // X11 resizes a window only a moment later. A picture drawn before that would fill a corner of it.
        SDL_SyncWindow(window);
        ShowTitleBar();
        Darken();
        BeginsDark(false);
    }

    /// <summary>
    /// An X11 desktop would show the new part of the window white until something is drawn there. This is on only for a change of layout: while
    /// a player drags the window's edge, the picture would flicker.
    /// </summary>
    void BeginsDark(bool on)
    {
        var properties = SDL_GetWindowProperties(window);
        var display = SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        var id = (nint)SDL_GetNumberProperty(properties, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0);
        if (display == 0)
            return;
        if (on)
            XSetWindowBackground(display, id, (nint)(uint)Dark);
        else
            XSetWindowBackgroundPixmap(display, id, 0);
    }

    [LibraryImport("libX11.so.6")]
    private static partial int XSetWindowBackground(nint display, nint window, nint colour);

    [LibraryImport("libX11.so.6")]
    private static partial int XSetWindowBackgroundPixmap(nint display, nint window, nint picture);

    /// <summary>Covers the old picture until the next one is drawn.</summary>
    void Darken()
    {
        if (Begin() is not { } canvas)
            return;
        canvas.Clear(Dark);
        SDL_UpdateWindowSurface(window);
        ForgetPicture();
    }

    /// <summary>
    /// SDL centres a window without its frame, and Windows leaves the title bar of a high one above the screen. So this moves it down as far
    /// as there is room.
    /// </summary>
    void ShowTitleBar()
    {
        SDL_Rect room;
        int x,
            y,
            high,
            titleBar;
        if (
            !OperatingSystem.IsWindows()
            || !SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(window), &room)
            || !SDL_GetWindowBordersSize(window, &titleBar, null, null, null)
            || !SDL_GetWindowPosition(window, &x, &y)
            || !SDL_GetWindowSize(window, null, &high)
        )
            return;
        var top = room.y + Math.Min(titleBar, room.h - high);
        if (y < top)
            SDL_SetWindowPosition(window, x, top);
    }

    /// <summary>The same shape, small enough for the screen and the frame around the window.</summary>
    static (int Wide, int High) Fitting(SDL_DisplayID screen, int wide, int high)
    {
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(screen, &room))
            return (wide, high);
        var part = Math.Min(1, Math.Min(room.w / (double)wide, (room.h - TitleBar * ScaleOf(screen)) / (double)high));
        return ((int)(wide * part), (int)(high * part));
    }

    public void Dispose()
    {
        surface?.Dispose();
        SDL_DestroyWindow(window);
    }

    static SKColorType Colors(SDL_PixelFormat format) =>
        format switch
        {
            SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888 => SKColorType.Bgra8888,
            SDL_PixelFormat.SDL_PIXELFORMAT_XBGR8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888 => SKColorType.Rgba8888,
            SDL_PixelFormat.SDL_PIXELFORMAT_RGB565 => SKColorType.Rgb565,
            // An X11 desktop with deep colours
            SDL_PixelFormat.SDL_PIXELFORMAT_XRGB2101010 => SKColorType.Bgr101010x,
            SDL_PixelFormat.SDL_PIXELFORMAT_XBGR2101010 => SKColorType.Rgb101010x,
            _ => throw new NotSupportedException($"This screen keeps its colours as {format}."),
        };
}
