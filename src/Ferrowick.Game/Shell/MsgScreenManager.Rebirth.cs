/*
 * Builds the rebirth question and carries out its two ways to say yes. Show calls AskForRebirth
 * after the picture and leaves out the usual row of Answers. Rebirth answers at once;
 * DoubleRebirth answers only from the video's callback, after doubling Hub.LagrimaWinOnRebirth.
 * Both check and set selectedRebirth, so only one of them can pass a yes on.
 */
namespace Ferrowick;

/// <summary>The question before a rebirth: the tears that it brings, and twice as many for a video.</summary>
public sealed partial class MsgScreenManager
{
    bool selectedRebirth,
        doubledRebirth;

    void AskForRebirth()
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
                        Value = Local("starting_day").Replace("value", $"{(int)Hub.StoreRebirthDay}"),
                        Place = new(dayMargin, 112, Inner - 2 * dayMargin, 40),
                    },
                ],
            },
            height: 166,
            gap: 30
        );
        VideoButton("Rebirthx2", Local("rebirth_double").Replace("value", Short(Hub.TearsOfRebirthDoubled)), DoubleRebirth);
        Put(new PushButton("Rebirth", "green", Lettering.Main, "rebirth") { Does = Rebirth }, ButtonHeight);
        if (Hub.HasMount)
            TellRest();
    }

    /// <summary>The video icon and the words stand in the middle of the button together.</summary>
    void VideoButton(string name, string text, Action pressed)
    {
        const float iconSide = 66;
        const float iconGap = 12;
        const float iconRoom = iconSide + iconGap;
        const float sideMargin = 26;
        const float textMargin = 16;
        const float textSlack = 2;
        var button = Put(new PushButton(name, "gold", Lettering.Main) { Does = pressed }, ButtonHeight);
        var inkWidth = TextLayout.Make(text, Lettering.Main, 0, 0).Width + 2 * Lettering.Main.Rim;
        // The width is capped at the room between the margins. At that limit left comes out as
        // exactly sideMargin, 26; a shorter text moves the icon and the words inwards together.
        var textWidth = Math.Min(inkWidth + textSlack, Inner - iconRoom - 2 * sideMargin);
        var left = (Inner - iconRoom - textWidth) / 2;
        button.Add(new Image("Icon", "Icons/video") { Place = new(left, 22, iconSide, iconSide) });
        button.label.Value = text;
        button.label.Place = new(left + iconRoom, textMargin, textWidth, ButtonHeight - 2 * textMargin);
    }

    static string Short(BigInteger number) => MainBehaviour.FormatNumber(number, true, false);

    public void Rebirth()
    {
        if (selectedRebirth || Hub.ComicShown)
            return;
        selectedRebirth = true;
        // Comes before Answer, because that closes the dialog and Splash needs the button on the
        // board for its position.
        Splash("Rebirth");
        Answer(true);
    }

    /// <summary>The video can be tried once. If it brings no reward, the button for a plain rebirth still works.</summary>
    public void DoubleRebirth()
    {
        if (doubledRebirth || Hub.ComicShown)
            return;
        // Set before the video starts, so a second tap cannot ask for another.
        doubledRebirth = true;
        Hub.Calls.Sound(Sfx.Press);
        Videos.ShowAd(rewarded =>
        {
            // The callback may come when the dialog is gone or a plain rebirth has been chosen
            // meanwhile. A reward must not start a second rebirth then.
            if (!rewarded || Destroyed || selectedRebirth)
                return;
            selectedRebirth = true;
            // Doubled before the action runs, so that it finds the larger amount. The action is
            // called directly and not through Answer, since the press has already made its sound.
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
        // The burst hangs on the main canvas's effect area and not on the board, so it does not go
        // away with the dialog, which closes right after.
        var splash = MainCanvas.instance!.effectTopArea.Add(
            new Burst("UpgradeLagrimaExplosion", number: 18, spread: 260, life: 1, gravity: 700, size: 56, "Icons/tear")
            {
                Layer = Layer.Front,
                Order = Orders.Reveal,
            }
        );
        splash.Position = from.Position;
    }
}
