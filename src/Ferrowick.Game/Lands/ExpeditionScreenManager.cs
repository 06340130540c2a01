namespace Ferrowick;

/// <summary>The lands side by side, or one below the other: where the player is, how far he came in each, and which still waits behind a lock.</summary>
public sealed class ExpeditionScreenManager : Popup<ExpeditionScreenManager>
{
    const float Gap = 20;

    static int Columns => Wide ? Lands.expeditions.Count : 1;
    static int Rows => Lands.expeditions.Count / Columns;
    static Vector2 Slot => ExpeditionSlot.Area;

    public static void Show()
    {
        if (instance is not null)
            return;
        if (!FirebaseManager.instance!.ValidUser)
        {
            Hub.Refuse("cant_validade_user_small");
            return;
        }
        if (!Lands.CanTravel)
        {
            Hub.Refuse("need_map_to_travel");
            return;
        }
        Hub.Calls.Sound(Sfx.Press);
        Open(new ExpeditionScreenManager());
    }

    ExpeditionScreenManager()
        : base("ExpeditionScreenManager", "lands", Columns * (Slot.X + Gap) - Gap + 2 * Margin, 84 + Rows * (Slot.Y + Gap) - Gap + 56) =>
        Content = [
            .. Lands.expeditions.Select(
                (land, i) =>
                    new ExpeditionSlot(land)
                    {
                        Place = new(Margin + i % Columns * (Slot.X + Gap), 84 + i / Columns * (Slot.Y + Gap), Slot.X, Slot.Y),
                    }
            ),
        ];
}
