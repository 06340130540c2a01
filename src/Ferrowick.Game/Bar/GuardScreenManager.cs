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
    const float ButtonsTop = 690;
    const float ButtonHeight = 118;
    const float ButtonLetters = 42;
    const float LeaveWidth = 304;
    const float ButtonGap = 20;
    const float DrinkWidth = Inner - LeaveWidth - ButtonGap;

    /// <summary>The guard and the time traveller never speak at once.</summary>
    public static void Show()
    {
        if (instance is null && TravellerScreenManager.instance is null)
            Open(new GuardScreenManager());
    }

    GuardScreenManager()
        : base("GuardScreenManager", "Dialogues/guard", Across, 860) =>
        Content = [
            Framed(
                Margin,
                72,
                Inner,
                420,
                BarStreet.Backdrop(DoorInView - BarStreet.DoorMiddle, -436),
                Picture("Art/bar-rope", 324, 262, 380, 150),
                Standing("Bar guard", 186, 452, 430)
            ),
            Piece(
                "panel-inset",
                Margin,
                508,
                Inner,
                160,
                Words("bar_guard_says", Lettering.Body, SpeechMargin, 10, Inner - 2 * SpeechMargin, 140)
            ),
            Push("Leave", "bar_leave", "brown", new(Margin, ButtonsTop, LeaveWidth, ButtonHeight), CloseGuard, ButtonLetters),
            Push(
                "Drink",
                "bar_just_a_drink",
                "green",
                new(Margin + LeaveWidth + ButtonGap, ButtonsTop, DrinkWidth, ButtonHeight),
                IWantToDrink,
                ButtonLetters,
                "mug"
            ),
        ];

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
