namespace Ferrowick;

/// <summary>Before a rebirth: the tears that it brings, and twice as many for a video.</summary>
public sealed partial class MsgScreenManager
{
    bool selectedRebirth,
        doubledRebirth;

    void AskForRebirth()
    {
        var tears = Hub.LagrimaWinOnRebirth;
        Put(
            new Image("CollectedTears", "Kit/panel-inset")
            {
                Children =
                [
                    new Image("Icon", "Icons/tear") { Place = new(Inner / 2 - 184, 16, 90, 90) },
                    new Text("TearsText", Type.Reward with { Align = Align.Left })
                    {
                        Value = $"+{Short(tears)}",
                        Place = new(Inner / 2 - 80, 14, 300, 96),
                    },
                    new Text("StartingDay", Type.Value with { Align = Align.Centre })
                    {
                        Value = Local("starting_day").Replace("value", Hub.StoreRebirthDay.ToString(World.Current.Texts.Culture)),
                        Place = new(20, 112, Inner - 40, 40),
                    },
                ],
            },
            166,
            30
        );
        VideoButton("Rebirthx2", Local("rebirth_double").Replace("value", Short(2 * tears)), DoubleRebirth);
        Put(new PushButton("Rebirth", "green", Type.Main, "rebirth") { Pressed = Rebirth }, ButtonHeight);
        if (Hub.HasMount)
            TellRest();
    }

    PushButton VideoButton(string name, string text, Action pressed)
    {
        var button = Put(new PushButton(name, "gold", Type.Main) { Pressed = pressed }, ButtonHeight);
        button.label.Value = text;
        var words = Math.Min(TextLayout.Make(text, Type.Main, 0, 0).Width + 2 * Type.Main.Rim + 2, Inner - 130);
        var left = (Inner - words - 78) / 2;
        button.Add(new Image("Icon", "Icons/video") { Place = new(left, 22, 66, 66) });
        button.label.Place = new(left + 78, 16, words, ButtonHeight - 32);
        return button;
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

    /// <summary>Without a reward the button stays spent, and the plain one still works.</summary>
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
            action?.Invoke(true);
            Hide();
        });
    }

    void Splash(string button)
    {
        if (Hub.Sleeping || board.Find(button) is not { } from)
            return;
        var splash = MainCanvas.instance!.effectTopArea.Add(
            new Burst("UpgradeLagrimaExplosion", 18, 260, 1, 700, 56, "Icons/tear") { Layer = Layer.Front, Order = Orders.Reveal }
        );
        splash.Position = from.Position;
    }
}
