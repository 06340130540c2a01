namespace Ferrowick;

/// <summary>The question before a rebirth: the tears that it brings, and twice as many for a video.</summary>
public sealed class RebirthQuestion : MsgScreenManager
{
    const float SmallPictureSize = 116;

    bool selectedRebirth,
        doubledRebirth;

    /// <param name="journey">the rebirth is the way to another region</param>
    public static void Show(bool journey, Action<bool> answered) => Open(() => new RebirthQuestion(journey ? "_expedition" : "", answered));

    /// <param name="ending">what the keys of its texts end with</param>
    RebirthQuestion(string ending, Action<bool> answered)
        : base("rebirth" + ending, answered)
    {
        // The line about the mounts takes room, which landscape has little of.
        ShowPicture("FBX/SpectralDwarf", Wide && Hub.HasMount ? SmallPictureSize : PictureSize);
        Say("rebirth_msg" + ending, "rebirth_msg_desc" + ending);
        AddTears();
        AddVideoButton("Rebirthx2", Translate("rebirth_double", Short(Hub.TearsOfRebirthDoubled)), DoubleRebirth);
        Put(new PushButton("Rebirth", "green", Lettering.Main, "rebirth") { Does = Rebirth }, ButtonHeight, Gap);
        if (Hub.HasMount)
            AddRestOfMounts();
    }

    protected override bool TapToContinue => true;

    void AddTears()
    {
        const float tearSide = 90;
        const float tearGap = 14;
        const float numberLeftOfMiddle = 80;
        const float numberLeft = Inner / 2 - numberLeftOfMiddle;
        const float dayMargin = 20;
        Put(
            new Image("CollectedTears", "Kit/panel-inset")
            {
                Children =
                [
                    new Image("Icon", "Icons/tear") { Place = new(numberLeft - tearGap - tearSide, 16, tearSide, tearSide) },
                    new Text("TearsText", Lettering.Reward with { Align = Align.Left })
                    {
                        Value = $"+{Short(Hub.TearsOfRebirth)}",
                        Place = new(numberLeft, 14, 300, 96),
                    },
                    new Text("StartingDay", Lettering.Value with { Align = Align.Centre })
                    {
                        // So many days are skipped, and the first wave comes on the next.
                        Value = Translate("starting_day", (int)Hub.StoreRebirthDay + 1),
                        Place = new(dayMargin, 112, Inner - 2 * dayMargin, 40),
                    },
                ],
            },
            height: 166,
            gap: 30
        );
    }

    void AddVideoButton(string name, string text, Action pressed)
    {
        const float iconSide = 66;
        const float iconGap = 12;
        const float sideMargin = 26;
        const float textMargin = 16;
        var button = Put(new PushButton(name, "gold", Lettering.Main) { Does = pressed }, ButtonHeight, Gap);
        button.label.Value = text;
        button.label.Place = Place.Inside(sideMargin + iconSide + iconGap, textMargin, sideMargin, textMargin);
        button.Add(new Image("Icon", "Icons/video") { Components = [new LeadingIcon(button.label, iconSide, iconGap)] });
    }

    static string Short(BigInteger number) => MainBehaviour.FormatNumber(number, true, false);

    public void Rebirth()
    {
        if (selectedRebirth || Hub.ComicShown)
            return;
        selectedRebirth = true;
        Splash("Rebirth");
        Answer(true);
    }

    /// <summary>The video can be tried once. If it brings no reward, the button for a plain rebirth still works.</summary>
    public void DoubleRebirth()
    {
        if (doubledRebirth || Hub.ComicShown)
            return;
        doubledRebirth = true;
        Hub.Calls.Sound(Sfx.Press);
        Videos.ShowAd(rewarded =>
        {
            if (!rewarded || Destroyed || selectedRebirth)
                return;
            selectedRebirth = true;
            Hub.LagrimaWinOnRebirth *= 2;
            Splash("Rebirthx2");
            answered?.Invoke(true);
            Hide();
        });
    }

    void Splash(string button)
    {
        if (Hub.Sleeping || board.Find(button) is not { } from)
            return;
        var splash = MainCanvas.instance!.effectTopArea.Add(
            new Burst("UpgradeLagrimaExplosion", number: 18, spread: 260, life: 1, gravity: 700, size: 56, "Icons/tear")
            {
                Layer = Layer.Front,
                Order = Orders.Reveal,
            }
        );
        splash.Position = from.Position;
    }

    /// <summary>Says when the next fast advance is possible.</summary>
    void AddRestOfMounts()
    {
        Hub.CheckUtcTime();
        var style = Lettering.Remark with { Align = Align.Centre };
        Put(new Reading<(bool, int?)>("TipAreaCooldown", style, () => (Hub.canUseFastSpeed, SecondsOfRest), RestText), height: 36, gap: 0);
    }

    static int? SecondsOfRest => Hub.FastAdvanceRest is { } rest ? (int)Math.Max(0, rest.TotalSeconds) : null;

    static string RestText((bool Rested, int? Seconds) mounts)
    {
        const string Line = "rebirth_simulation_cooldown";
        if (mounts.Rested)
            return Translate(Line, Translate("enabled"));
        if (mounts.Seconds is not { } left)
            return "";
        // The rest is over by the device's clock, and only the trusted time can confirm that.
        if (left == 0)
            Hub.CheckUtcTime();
        return Translate(Line, $"{TimeSpan.FromSeconds(left):hh\\:mm\\:ss}");
    }
}
