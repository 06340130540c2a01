using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Ferrowick;

/// <summary>
/// The window and the picture in it. A graphics card draws through OpenGL. Without one the processor draws straight into the
/// window's own memory, which is several times faster than OpenGL in software.
/// </summary>
sealed unsafe class Window : IDisposable
{
    const SDL_WindowFlags Style =
        SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN;

    /// <summary>Words in the names of OpenGL drivers that draw in software.</summary>
    static readonly string[] SoftwareRenderers = ["llvmpipe", "softpipe", "Software", "SwiftShader", "GDI Generic", "Basic Render"];

    const int TitleBar = 40;
    const int SmallestSide = 300;
    const int IconSide = 256;
    const int StencilBits = 8;

    // Constants of SDL and OpenGL that their bindings lack.
    const int Centred = 0x2FFF0000;
    const int GlRgba8 = 0x8058;
    const int GlRenderer = 0x1F01;

    readonly SDL_Window* window;
    SDL_GLContextState* context;
    GRContext? card;
    SKSurface? surface;

    /// <summary>The pixels that the surface draws into. The window may move them.</summary>
    nint memory;
    int width,
        height;
    bool shown;
    bool holdsPicture;

    /// <param name="openGl">whether to draw with OpenGL; null chooses what is faster on this machine</param>
    public Window(string title, int wide, int high, bool? openGl)
    {
        if (high > wide)
            (wide, high) = Fitting(wide, high);
        if (openGl ?? MayHaveCard)
        {
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, StencilBits);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
            window = SDL_CreateWindow(title, wide, high, Style | SDL_WindowFlags.SDL_WINDOW_OPENGL);
            if (window != null && !OpenCard(openGl == true))
            {
                SDL_DestroyWindow(window);
                window = null;
            }
        }
        if (window == null)
            window = SDL_CreateWindow(title, wide, high, Style);
        if (window == null)
            throw new InvalidOperationException($"There is no window to play in: {SDL_GetError()}");
        SDL_SetWindowMinimumSize(window, SmallestSide, SmallestSide);
        SetIcon();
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
    public string Name => card == null ? "the processor" : "OpenGL";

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
        var size = Pixels;
        if (card != null)
        {
            if (surface == null || size != (width, height))
            {
                surface?.Dispose();
                using var back = new GRBackendRenderTarget(size.Width, size.Height, 0, StencilBits, new GRGlFramebufferInfo(0, GlRgba8));
                surface = SKSurface.Create(card, back, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
            }
        }
        else
        {
            var own = SDL_GetWindowSurface(window);
            if (own == null)
                return null;
            size = (own->w, own->h);
            if (surface == null || size != (width, height) || own->pixels != memory)
            {
                ForgetPicture();
                surface?.Dispose();
                surface = SKSurface.Create(
                    new SKImageInfo(own->w, own->h, Colors(own->format), SKAlphaType.Premul),
                    memory = own->pixels,
                    own->pitch
                );
            }
        }
        (width, height) = size;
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
        var (wide, high) = Pixels;
        if ((wide, high) != (stage.PixelWidth, stage.PixelHeight))
            stage.Resize(wide, high);
        if (stage.Changed)
            Show(stage);
    }

    void Show(Stage stage)
    {
        if (Begin() is not { } canvas)
            return;
        if (card == null)
            ShowChanges(stage, canvas);
        else
        {
            stage.Draw(canvas);
            card.Flush();
            SDL_GL_SwapWindow(window);
        }
        if (shown)
            return;
        // The window appears only with its first picture, so that nobody looks at an empty one.
        shown = true;
        SDL_ShowWindow(window);

        // What was sent to a hidden window is lost on some systems, and the next frame may be a while.
        ForgetPicture();
        Show(stage);
    }

    public void Resize(int wide, int high)
    {
        (wide, high) = Fitting(wide, high);
        SDL_SetWindowSize(window, wide, high);
        SDL_SetWindowPosition(window, Centred, Centred);
    }

    /// <summary>The same shape, small enough for the screen and the frame around the window.</summary>
    static (int Wide, int High) Fitting(int wide, int high)
    {
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &room))
            return (wide, high);
        var part = Math.Min(1, Math.Min(room.w / (double)wide, (room.h - TitleBar) / (double)high));
        return ((int)(wide * part), (int)(high * part));
    }

    public void Dispose()
    {
        surface?.Dispose();
        card?.Dispose();
        if (context != null)
            SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
    }

    // Asking OpenGL costs 0.1 s and 60 MB where it is only software. Linux shows at once whether there is anything to ask.
    static bool MayHaveCard =>
        !OperatingSystem.IsLinux() || Directory.Exists("/dev/dri") || File.Exists("/dev/nvidiactl") || File.Exists("/dev/dxg");

    bool OpenCard(bool evenInSoftware)
    {
        context = SDL_GL_CreateContext(window);
        if (context == null)
            return false;
        // The loop keeps the pace. Waiting for the screen here would hold up the game.
        SDL_GL_SetSwapInterval(0);
        var ask = (delegate* unmanaged<int, nint>)SDL_GL_GetProcAddress("glGetString");
        var name = ask == null ? null : System.Runtime.InteropServices.Marshal.PtrToStringUTF8(ask(GlRenderer));
        if (name != null && (evenInSoftware || !SoftwareRenderers.Any(name.Contains)))
        {
            // Asking for an "egl" function here crashes.
            using var calls = GRGlInterface.CreateOpenGl(call => call.StartsWith("egl") ? 0 : SDL_GL_GetProcAddress(call));
            card = calls == null ? null : GRContext.CreateGl(calls);
        }
        if (card == null)
        {
            SDL_GL_DestroyContext(context);
            context = null;
        }
        return card != null;
    }

    static SKColorType Colors(SDL_PixelFormat format) =>
        format switch
        {
            SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888 => SKColorType.Bgra8888,
            SDL_PixelFormat.SDL_PIXELFORMAT_XBGR8888 or SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888 => SKColorType.Rgba8888,
            SDL_PixelFormat.SDL_PIXELFORMAT_RGB565 => SKColorType.Rgb565,
            _ => throw new NotSupportedException($"This screen keeps its colours as {format}."),
        };
}
