namespace Ferrowick;

/// <summary>The list of the three regions: side by side in landscape, stacked in portrait.</summary>
public sealed class ExpeditionScreenManager : Popup<ExpeditionScreenManager>
{
    const float Top = 84;
    const float Bottom = 56;
    const float Gap = 20;

    static int Columns => Wide ? Lands.expeditions.Count : 1;
    static int Rows => Lands.expeditions.Count / Columns;
    static Vector2 Slot => ExpeditionSlot.Area;
    static Vector2 Pitch => Slot + new Vector2(Gap);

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
        : base("ExpeditionScreenManager", "lands", Columns * Pitch.X - Gap + 2 * Margin, Top + Rows * Pitch.Y - Gap + Bottom) =>
        Content = [
            new Grid("Lands", Columns, Slot.X, Slot.Y)
            {
                Place = new(Margin, Top, 0, 0),
                Gap = Gap,
                Children = [.. Lands.expeditions.Select(region => new ExpeditionSlot(region))],
            },
        ];
}
