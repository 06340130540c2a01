using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>The guard explains that the bar is closed, and offers to let the player in for a drink.</summary>
public sealed class GuardScreenManager : Popup<GuardScreenManager>
{
    const float Across = 888;
    const float Inner = Across - 2 * Margin;

    /// <summary>How far from the left edge of the scene the middle of the door is.</summary>
    const float DoorInView = 514;

    const float SpeechMargin = 30;

    /// <summary>The guard and the time traveller never speak at once.</summary>
    public static void Show()
    {
        if (instance is null && TravellerScreenManager.instance is null)
            Open(new GuardScreenManager());
    }

    GuardScreenManager()
        : base("GuardScreenManager", "Dialogues/guard", Across)
    {
        const float buttonHeight = 118;
        const float buttonGap = 20;
        const float letters = 42;
        var leave = new Place(0, 0, 304, buttonHeight);
        var drink = leave with { Width = Inner - leave.Width - buttonGap };
        var says = new Text("Text", Lettering.Body) { Key = "bar_guard_says", Place = Place.Inside(SpeechMargin, 10, SpeechMargin, 10) };
        below = 72;
        Put(
            Framed(
                BarStreet.Backdrop(DoorInView - BarStreet.DoorMiddle, -436),
                Picture("Art/bar-rope", 324, 262, 380, 150),
                Standing("Bar guard", 186, 452, 430)
            ),
            420,
            gap: 16
        );
        Put(Piece("panel-inset", says), 160, gap: 22);
        Put(
            new Row("Buttons")
            {
                Gap = buttonGap,
                Children =
                [
                    Push("Leave", "bar_leave", "brown", leave, CloseGuard, letters),
                    Push("Drink", "bar_just_a_drink", "green", drink, IWantToDrink, letters, "mug"),
                ],
            },
            buttonHeight
        );
        EndParchment(52);
    }

    void IWantToDrink()
    {
        BarScreenManager.instance?.EnterOfflineBar();
        CloseGuard();
    }

    void CloseGuard()
    {
        Hub.Calls.Sound(Sfx.Press);
        Close();
    }
}
