using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>Shows the rare finds of all players as they happen, one toast at a time.</summary>
public sealed class ChestLogToasts : Component
{
    const float SecondsBetweenLooks = 0.5f;

    /// <summary>On a busy cloud finds come faster than they can be shown.</summary>
    const int MostWaiting = 20;

    readonly List<string> queuedChests = [];

    /// <summary>The first value that is heard was written before the game began to listen, so it is not shown.</summary>
    bool ignoreFirst = true;
    bool waitingChest;

    ChestLogToast? curChestLog
    {
        get => field.OrNone();
        set;
    }

    public void OnWinHero(Node log)
    {
        if (!log.Exists)
            return;
        if (ignoreFirst)
            ignoreFirst = false;
        else if (!Hub.Sleeping && log["chest"].Text is { } text)
            ProcessOnWinHero(text);
    }

    void ProcessOnWinHero(string text)
    {
        if (curChestLog == null)
        {
            curChestLog = MainCanvas.instance!.effectArea.Add(new ChestLogToast(text));
            return;
        }
        if (queuedChests.Count < MostWaiting && !queuedChests.Contains(text))
            queuedChests.Add(text);
        if (!waitingChest)
            Start(WaitToDestroyChestLog());
    }

    /// <summary>Shows one waiting line when the toast has gone. The others stay queued until another find arrives during a toast.</summary>
    IEnumerator<Wait> WaitToDestroyChestLog()
    {
        waitingChest = true;
        while (curChestLog != null)
            yield return Wait.RealSeconds(SecondsBetweenLooks);
        waitingChest = false;
        var next = queuedChests[0];
        queuedChests.RemoveAt(0);
        ProcessOnWinHero(next);
    }
}

/// <summary>
/// The toast for one player's rare find. It drops over the day's bar, where it covers no button and no face. The pets' yard has its arrows
/// there, so in the yard it drops lower.
/// </summary>
public sealed class ChestLogToast : Canvas
{
    const float ToastHeight = 104;
    const float ToastTop = 104;
    const float MedalSide = 68;
    const float MedalRight = 22;
    const float DropSeconds = 0.25f;
    const float StaySeconds = 3;
    const float RiseSeconds = 0.2f;

    /// <summary>How far above the window's upper edge its way begins.</summary>
    const float StartAbove = 12;

    readonly Animator animator;

    /// <param name="line">"name;player_got;prize"; anything else is shown as it is</param>
    public ChestLogToast(string line)
        : base("LogTextEffect")
    {
        var width = MainCanvas.Wide ? 700 : 600;
        Layer = Layer.Front;
        Order = Orders.ChestLog;
        Touchable = false;
        Place = Place.At(0.5f, 0, width, ToastHeight, MainCanvas.Wide ? -ListArea.Across / 2 : 0, Top);
        var medal = new MedalController("Medal", MedalControllerType.EXTERNAL)
        {
            Place = new(width - MedalRight - MedalSide, 13, MedalSide, MedalSide),
        };
        if (line.Split(';') is [_, not "0", ..])
            medal.SetExternalValue(line);
        Children =
        [
            new Image("Face", "Kit/toast") { Place = Place.Fill },
            new Image("Glow", "Kit/glow") { Place = new(-8, -20, 136, 136) },
            new Image("Chest", "Icons/chest-gold") { Place = new(20, 8, 80, 80) },
            new Image("Sparkles", "Icons/sparkles") { Place = new(70, 0, 44, 44) },
            new Text("Text", Lettering.Toast with { Size = 29, Wrap = true })
            {
                Value = ChatLine.OnPlum(ChatLine.ChestText(line) ?? ChatLine.Literal(line)),
                Place = Across.Between(112, medal.HasMedal ? 92 : 28, 6, 84),
            },
            medal,
        ];
        animator = Attach(
            new Animator
            {
                Unscaled = true,
                ["Show"] = new(DropSeconds, t => Shift = new(0, Way * (1 - Ease.Back(t)))),
                ["Hide"] = new(RiseSeconds, t => Shift = new(0, Way * Ease.In(t))),
            }
        );
    }

    static float Top => PetsScreenManager.instance is null ? ToastTop : Toast.YardTop;
    static float Way => Top + ToastHeight + StartAbove;

    protected override void OnFrame() => Place = Place with { Y = Top };

    protected override void OnCreated()
    {
        Shift = new(0, Way);
        animator.Play("Show");
        After(World.Current.Real, DropSeconds + StaySeconds, () => animator.Play("Hide"));
        After(World.Current.Real, DropSeconds + StaySeconds + RiseSeconds, Destroy);
    }
}
