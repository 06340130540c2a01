using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Ferrowick;

/// <summary>Keeps the pace: when the game takes a step, when that is drawn, and when everything stands still.</summary>
sealed unsafe class Loop(World world, Window window, Speaker speaker, Arguments wishes)
{
    // Seconds between steps: while the player acts, while he watches, and while he does something else.
    const double Lively = 1 / 90.0;
    const double Watched = 1 / 45.0;
    const double Calm = 1 / 30.0;

    // Seconds since the player's last move: up to the first he counts as acting, and from the second on as gone.
    const double UnderHand = 3;
    const double Unattended = 20;

    /// <summary>A gap of more seconds than this between two steps was no slow frame: the machine has slept.</summary>
    const double Standstill = 5;

    /// <summary>The event by which the system ends the game. Unlike a click on the window's cross, it cannot wait for an answer.</summary>
    const SDL_EventType SystemEnds = SDL_EventType.SDL_EVENT_USER;

    /// <summary>The running loop, for <see cref="Dragged"/>, which must be static.</summary>
    static Loop? current;
    readonly Notifier notifier = new(world.Device, window);
    readonly OutlineFile? outline = wishes.Outline is { } path ? new(path) : null;
    double last,
        due,
        moved;
    DateTime calendar;
    int reported;

    /// <summary>Ends the running loop because the system asks for it. Any thread may call this.</summary>
    public static void End()
    {
        var end = new SDL_Event { type = (uint)SystemEnds };
        SDL_PushEvent(&end);
    }

    public void Run()
    {
        current = this;
        window.ForgetPicture();
        SDL_AddEventWatch(&Dragged, 0);
        try
        {
            Play();
            ReportSleep();
        }
        finally
        {
            SDL_RemoveEventWatch(&Dragged, 0);
        }
    }

    void Play()
    {
        var end = Now + wishes.QuitAfter;
        last = moved = Now;
        calendar = DateTime.UtcNow;
        SDL_Event happened;
        while (true)
        {
            while (SDL_PollEvent(&happened))
                if (!Take(happened))
                    return;
            if (Now >= end)
                return;
            if (window.Away)
            {
                if (!StandStill(end))
                    return;
            }
            else if (due - Now is > 0 and var left)
            {
                if (left < .001)
                    SDL_DelayNS((ulong)(left * 1e9));
                else if (SDL_WaitEventTimeout(&happened, (int)(left * 1000)) && !Take(happened))
                    return;
            }
            else
                Frame();
            if (world.Again || world.Over)
                return;
        }
    }

    /// <summary>Answers false when the player closes the game.</summary>
    bool Take(in SDL_Event happened)
    {
        if (happened.Type is SystemEnds)
            return false;
        if (happened.Type is SDL_EventType.SDL_EVENT_QUIT)
        {
            if (world.TryClose())
                return false;
            window.Raise();
        }
        if (happened.Type is SDL_EventType.SDL_EVENT_WINDOW_EXPOSED)
        {
            window.ForgetPicture();
            world.Stage.Touch();
        }
        if (happened.Type is SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED)
            world.Post(() => world.CameToFront?.Invoke());
        if (Hands.Tell(world.Input, happened, window.Density))
        {
            moved = Now;
            // The answer to the player must not wait for the calm pace.
            due = Math.Min(due, last + Lively);
        }
        return true;
    }

    void Frame()
    {
        notifier.Tick();
        var passed = Passed();
        if (passed > Standstill)
            Return(passed);
        else
            world.Step((float)passed);

        window.Writes(world.Input.Writer != null);
        window.Refresh(world.Stage);
        outline?.Refresh(world);
        for (; reported < world.Errors.Count; reported++)
            Console.Error.WriteLine($"{world.Errors[reported].Where}: {world.Errors[reported].Error}");
        var untouched = last - moved;
        var pace =
            !window.Focused || untouched > Unattended ? Calm
            : untouched < UnderHand ? Lively
            : Watched;
        // This keeps the rhythm, but does not hurry to catch up after a slow frame.
        due = Math.Max(due + pace, last + pace / 2);
    }

    /// <summary>
    /// Waits while the window is hidden, and lets the machine's screen go to sleep, which SDL otherwise prevents. Answers false if the game
    /// is closed meanwhile; the next start then pays that time.
    /// </summary>
    bool StandStill(double end)
    {
        ReportSleep();
        world.Try(() => world.Left?.Invoke());
        speaker.Play(false);
        SDL_EnableScreenSaver();
        SDL_Event happened;
        while (window.Away)
        {
            notifier.Tick();
            if (Now >= end || (SDL_WaitEventTimeout(&happened, 1000) && !Take(happened)))
            {
                // The game knows since when it is hidden, so this time must not be reported as sleep too.
                Passed();
                return false;
            }
        }
        SDL_DisableScreenSaver();
        speaker.Play(true);
        Return(Passed());
        return true;
    }

    /// <summary>A machine may wake and hide or end the game before its next frame. The time asleep is time away all the same.</summary>
    void ReportSleep()
    {
        if (Passed() is > Standstill and var asleep)
            Return(asleep);
    }

    void Return(double away)
    {
        world.Try(() => world.Away?.Invoke(away));
        due = Now;
    }

    /// <summary>Seconds since the last call. The clock of the steps does not run while the machine sleeps; the calendar does.</summary>
    double Passed()
    {
        var now = Now;
        var today = DateTime.UtcNow;
        var steady = now - last;
        var dated = (today - calendar).TotalSeconds;
        last = now;
        calendar = today;
        return dated - steady > Standstill ? dated : steady;
    }

    static double Now => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    // While a window is dragged or resized, some systems hold the loop and call only here.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Dragged(nint unused, SDL_Event* happened)
    {
        if (happened->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && happened->window.data1 == 1)
            current!.Frame();
        return true;
    }
}
