using static Ferrowick.Staging;

namespace Ferrowick;

/// <summary>One region of the list: a window on it with its portal, the player's best day and place there, and the way in.</summary>
public sealed class ExpeditionSlot : Image
{
    const float Edge = 14;
    const float Padding = 26;
    const float FactHeight = 60;
    const float FactGap = 10;
    const float NameWidth = 380;
    const float TagWidth = 296;
    const float TagMargin = 20;
    const float TagAboveEdge = 80;
    const float PortalHeightPerWidth = 1.125f;

    readonly Expedition reference;
    readonly Text rankingTxt = FactValue("...");
    readonly Image alert = AlertDot();

    public ExpeditionSlot(Expedition region)
        : base(region.name)
    {
        reference = region;
        if (region.IsLocked)
        {
            Add(new RegionLock(region, Area));
            return;
        }
        var here = region.id == Lands.CurrentExpedition;
        var factsTop = View.Y + 2 * Edge;
        var bestDay = FactValue($"{Lands.MaxReachedDayExpeditions.GetValueOrDefault(region.id)}");
        Picture = here ? "Kit/row-maxed" : "Kit/row";
        Children =
        [
            Framed("View", new(Edge, Edge, View.X, View.Y), [.. Scene(region, here)]),
            new Image("Name", here ? "Kit/ribbon-gold" : "Kit/sign")
            {
                Place = new(Wide ? (Area.X - NameWidth) / 2 : 36, 30, NameWidth, here ? 100 : 88),
                Children = [Caption("Misc/" + region.name, Lettering.Main, Across.Of(8, 68, margin: 44))],
            },
            Fact("MaxReachedDay", "Icons/sun", "max_day_2", bestDay, factsTop),
            Fact("Ranking", "Icons/podium", "land_place", rankingTxt, factsTop + FactHeight + FactGap),
            new PushButton("Enter", here ? "brown" : "green", Lettering.Main, here ? "land_info" : "land_enter")
            {
                Place = Wide ? Place.At(0.5f, 1, FactWidth, 110, 0, -32) : new(546, 366, 348, 116),
                Clicked = () => ExpeditionInfoScreenManager.Show(region.id),
                Children = [alert],
            },
        ];
    }

    /// <summary>The size of a slot.</summary>
    public static Vector2 Area => Wide ? new(520, 790) : new(920, 510);

    static bool Wide => MainCanvas.Wide;
    static Vector2 View => new(Area.X - 2 * Edge, Wide ? 470 : 330);
    static float FactWidth => Wide ? Area.X - 2 * Padding : 500;

    /// <summary>The boss stands in his portal. Once he is beaten it is boarded up.</summary>
    static IEnumerable<SceneObject> Scene(Expedition region, bool here)
    {
        // How far below the boss's feet the portal ends and the player stands.
        const float PortalSunk = 8;
        const float PlayerInFront = 26;
        var portalMargin = Wide ? 34 : 60;
        var feetAboveEdge = Wide ? 72 : 58;
        var portalWidth = Wide ? 230 : 210;
        var portalHeight = portalWidth * PortalHeightPerWidth;
        var portalX = View.X - portalWidth - portalMargin;
        var feet = View.Y - feetAboveEdge;
        yield return Wide ? Country(region.id, View.Y, 230) : Country(region.id, 450, 0, 120);
        yield return Decor(
            region.BossDefeated ? "Art/portal-closed" : "Art/portal",
            portalX,
            feet - portalHeight + PortalSunk,
            portalWidth,
            portalHeight
        );
        if (!region.BossDefeated)
            yield return new Standing(region.bossName, portalX + portalWidth / 2, feet, portalWidth * 0.9f, facesLeft: true);
        if (here)
            yield return new Standing(Hub.OwnRecipeOnFoot, Wide ? 120 : 470, feet + PlayerInFront, 230) { Name = "Player" };
        var state = region.BossDefeated ? Translate("portal_closed") : Translate("portal_of_rank", region.bossRank);
        yield return Tag(
            region.BossDefeated ? "Icons/check" : "Icons/portal",
            state,
            View.X - TagWidth - TagMargin,
            View.Y - TagAboveEdge,
            TagWidth
        );
    }

    static Text FactValue(string value) =>
        new("Value", Lettering.Heading with { Size = 36, Align = Align.Right })
        {
            Value = value,
            Place = Place.At(1, 0, 150, FactHeight, -20),
        };

    static Image Fact(string name, string icon, string key, Text value, float y) =>
        new(name, "Kit/panel-inset")
        {
            Place = new(Padding, y, FactWidth, FactHeight),
            Children =
            [
                Decor(icon, 12, 6, 48),
                Caption(key, Lettering.RowName with { Size = 29, Weight = Weight.SemiBold }, new(72, 0, 220, FactHeight)),
                value,
            ],
        };

    protected override void OnCreated()
    {
        if (reference.IsLocked)
            return;
        AskForPlace();
        ShowUnlockingOnce();
    }

    void AskForPlace()
    {
        var cloud = FirebaseManager.instance!;
        cloud.PegarRankDiasDoPlayer(cloud.GetUserID, reference.id, ShowPlace);
    }

    void ShowPlace(string place)
    {
        if (place == FirebaseManager.PlaceNotRead)
        {
            // The cloud may answer the next time.
            rankingTxt.Value = place;
            After(World.Current.Real, FirebaseManager.BetweenRecordTries, AskForPlace);
            return;
        }
        rankingTxt.Value =
            " " + (int.TryParse(place, out var number) && number <= FirebaseManager.LastNamedPlace ? place : FirebaseManager.FarBehind);
    }

    /// <summary>The first time that a region is open, the player sees the lock go.</summary>
    void ShowUnlockingOnce()
    {
        var preferences = World.Current.Device.Preferences;
        if (reference.id == 0 || reference.BossDefeated || preferences.Get(reference.name, 0) != 0)
            return;
        preferences.Set(reference.name, 1);
        Hub.Calls.Sound("nova_expedicao");
        Add(new RegionLock(reference, Area)).Open();
    }

    protected override void OnFrame() => alert.Active = reference.HasSomethingToClaim;
}
