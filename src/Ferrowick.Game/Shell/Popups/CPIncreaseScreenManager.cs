namespace Ferrowick;

/// <summary>The player has become stronger: his combat power counts up below its chip and is gone again. It takes no presses.</summary>
public sealed class CPIncreaseScreenManager : Single<CPIncreaseScreenManager>
{
    const float ChipWidth = 300;
    const float ChipHeight = 76;
    const float TextTop = 4;
    const float TextHeight = 62;
    const float FadeInSeconds = 0.1f;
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
            earlier.plusCP += plusCP;
        else
            MainCanvas.instance!.topView.cityThings.Add(new CPIncreaseScreenManager(curCP, plusCP));
    }

    CPIncreaseScreenManager(int curCP, int plusCP)
        : base("CPIncreaseScreenManager")
    {
        this.curCP = curCP;
        this.plusCP = plusCP;
        Place = new(24, 170, ChipWidth, ChipHeight);
        Layer = Layer.Front;
        Order = Orders.TownEffects;
        Touchable = false;
        Opacity = 0;
        Children =
        [
            new Image("Face", "Kit/chip") { Place = Place.Fill },
            new Image("Icon", "Icons/power") { Place = new(14, 8, 56, 56) },
            currentCPText = new Text("CurrentCPText", Lettering.Price) { Value = $"{curCP}", Place = new(74, TextTop, 112, TextHeight) },
            plusCPText = new Text("PlusCPText", Lettering.Price with { Size = 28, Colour = Lettering.Mint })
            {
                Place = new(188, TextTop, 98, TextHeight),
            },
        ];
    }

    void Begin()
    {
        if (MainCanvas.instance!.InCeremony)
            return;
        waiting = false;
        plusCPText.Value = $"+{plusCP}";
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
        Scale = new(0.6f + 0.4f * Ease.Back(Math.Min(1, age / GrowSeconds)));
        Opacity = Math.Min(1, age / FadeInSeconds) * (1 - Ease.In(left));
    }
}
