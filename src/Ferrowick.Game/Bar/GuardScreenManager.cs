using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>The guard explains that the bar is closed, and lets the thirsty in all the same.</summary>
public sealed class GuardScreenManager : Popup<GuardScreenManager>
{
    const float Across = 888;
    const float Inner = Across - 2 * Margin;
    const float Half = (Inner - 20) / 2;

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
                BarStreet.Backdrop(Inner / 2 - BarStreet.DoorMiddle + 130, -436),
                Picture("Art/bar-rope", Inner / 2 - 60, 262, 380, 150),
                Standing("Bar guard", 186, 452, 430)
            ),
            Piece("panel-inset", Margin, 508, Inner, 160, Words("bar_guard_says", Type.Body, 30, 10, Inner - 60, 140)),
            Push("Leave", "bar_leave", "brown", new(Margin, 690, Half - 70, 118), CloseGuard, 42),
            Push("Drink", "bar_just_a_drink", "green", new(Margin + Half - 50, 690, Half + 70, 118), IWantToDrink, 42, "mug"),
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
