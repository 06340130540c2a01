namespace Ferrowick;

/// <summary>
/// The player has become stronger: his combat power counts up in the very place where it always stands, so that there is one number to
/// read and nothing else is covered. It takes no presses.
/// </summary>
public sealed class CPIncreaseScreenManager : Single<CPIncreaseScreenManager>
{
    const float PlusGap = 6;

    /// <summary>The gain may come closer to the chip's edge than the power, or a late game's would be too small to read.</summary>
    const float PlusOverhang = 10;
    const float GrowSeconds = 0.35f;
    const float WaitSeconds = 0.75f;
    const float CountSeconds = 1;
    const float LeaveSeconds = 0.5f;

    readonly int curCP;
    int plusCP;
    readonly Text currentCPText,
        plusCPText;
    float age;

    /// <summary>The power comes from something that is only being revealed, and would give it away.</summary>
    bool waiting = true;

    /// <summary>Shows a gain, except the first after the start or after a rebirth, which is only the power being counted anew.</summary>
    public static void Show(int curCP, int plusCP)
    {
        if (Hub.ignoreFirstIncrease)
        {
            Hub.ignoreFirstIncrease = false;
            return;
        }
        if (plusCP < 1 || LoadingScreenManager.instance != null || Hub.Sleeping)
            return;
        if (instance is { waiting: true } earlier)
        {
            earlier.plusCP += plusCP;
            return;
        }
        instance?.Destroy();
        var gain = MainCanvas.instance!.topView.cityThings.Add(new CPIncreaseScreenManager(curCP, plusCP));

        // Until it begins the old number stands there, or the new one would show for a frame.
        if (!MainCanvas.instance.InCeremony)
            gain.Animate();
    }

    CPIncreaseScreenManager(int curCP, int plusCP)
        : base("CPIncreaseScreenManager")
    {
        this.curCP = curCP;
        this.plusCP = plusCP;
        Place = MainCanvas.instance!.topView.cityThings.strength.Place with { Height = StrengthChip.PowerHeight };
        Layer = Layer.Front;
        Order = Orders.TownEffects;
        Touchable = false;
        Opacity = 0;
        Children =
        [
            new Image("Face", "Kit/chip") { Place = Place.Fill },
            new Image("Icon", "Icons/power") { Place = StrengthChip.PowerIconPlace },
            currentCPText = new Text("CurrentCPText", Lettering.Chip) { Value = $"{curCP}", Place = StrengthChip.PowerPlace },
            plusCPText = new Text("PlusCPText", Lettering.Chip with { Colour = Lettering.Mint }),
        ];
    }

    void Begin()
    {
        if (MainCanvas.instance!.InCeremony)
            return;
        waiting = false;
        plusCPText.Value = $"+{plusCP}";
        var beside = currentCPText.Ink.X + PlusGap;
        plusCPText.Place = StrengthChip.PowerPlace with
        {
            X = StrengthChip.PowerPlace.X + beside,
            Width = StrengthChip.PowerPlace.Width - beside + PlusOverhang,
        };
        Hub.Calls.Sound("cp_aumentou");
        Animate();
    }

    protected override void OnFrame()
    {
        if (waiting)
        {
            Begin();
            return;
        }
        age += World.Current.Real.Delta;
        Animate();
        if (age >= WaitSeconds + CountSeconds + LeaveSeconds)
            Destroy();
    }

    void Animate()
    {
        var counted = Math.Clamp((age - WaitSeconds) / CountSeconds, 0, 1);
        currentCPText.Value = $"{curCP + (int)MathF.Round(plusCP * counted)}";
        plusCPText.Opacity = 1 - counted;
        var left = Math.Clamp((age - WaitSeconds - CountSeconds) / LeaveSeconds, 0, 1);
        plusCPText.Scale = new(Ease.Back(Math.Min(1, age / GrowSeconds)));
        Opacity = 1 - Ease.In(left);
        ShowUsualNumber(1 - Opacity);
    }

    static void ShowUsualNumber(float opacity) => MainCanvas.instance?.topView.cityThings.strength.power.Opacity = opacity;

    protected override void OnDestroyed() => ShowUsualNumber(1);
}
