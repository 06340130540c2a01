using static Ferrowick.Staging;

namespace Ferrowick;

/// <summary>One region of the list: a window on it with its portal, the player's best day and place there, and the way in.</summary>
public sealed class ExpeditionSlot : Image
{
    const float Edge = 14;
    const float Padding = 26;
    const float FactHeight = 60;
    const float ButtonHeight = 110;
    const float NameWidth = 380;

    readonly Expedition reference;
    readonly Text rankingTxt = FactValue(FirebaseManager.PlaceOnItsWay);
    readonly Image alert = AlertDot();

    public ExpeditionSlot(Expedition land)
        : base(land.name)
    {
        reference = land;
        if (land.IsLocked)
        {
            Add(new LandLock(land, Area));
            return;
        }
        var here = land.id == Lands.CurrentExpedition;
        var factsTop = View.Y + 2 * Edge;
        var bestDay = FactValue($"{Lands.MaxReachedDayExpeditions.GetValueOrDefault(land.id)}");
        Picture = here ? "Kit/row-maxed" : "Kit/row";
        Children =
        [
            Framed("View", new(Edge, Edge, View.X, View.Y), [.. Scene(land, here)]),
            new Image("Name", here ? "Kit/ribbon-gold" : "Kit/sign")
            {
                Place = new(Wide ? (Area.X - NameWidth) / 2 : 36, 30, NameWidth, here ? 100 : 88),
                Children = [Caption("Misc/" + land.name, Type.Main, new(44, 8, NameWidth - 88, 68))],
            },
            Fact("MaxReachedDay", "Icons/sun", "max_day_2", bestDay, factsTop),
            Fact("Ranking", "Icons/podium", "land_place", rankingTxt, factsTop + FactHeight + 10),
            new PushButton("Enter", here ? "brown" : "green", Type.Main, here ? "land_info" : "land_enter")
            {
                Place = Wide
                    ? new(Padding, Area.Y - ButtonHeight - 32, FactWidth, ButtonHeight)
                    : new(546, factsTop + 8, 348, ButtonHeight + 6),
                Clicked = () => ExpeditionInfoScreenManager.Show(land.id),
                Children = [alert],
            },
        ];
    }

    /// <summary>The room that it takes.</summary>
    public static Vector2 Area => Wide ? new(520, 790) : new(920, 510);

    static bool Wide => MainCanvas.Wide;
    static Vector2 View => new(Area.X - 2 * Edge, Wide ? 470 : 330);
    static float FactWidth => Wide ? Area.X - 2 * Padding : 500;

    /// <summary>The boss stands in his portal. Once he is beaten it is boarded up.</summary>
    static IEnumerable<SceneObject> Scene(Expedition land, bool here)
    {
        var portalWidth = Wide ? 230 : 210;
        var portalHeight = portalWidth * 1.125f;
        var portalX = View.X - portalWidth - (Wide ? 34 : 60);
        var feet = View.Y - (Wide ? 72 : 58);
        yield return Wide ? Country(land.id, View.Y, 230) : Country(land.id, 450, 0, 120);
        yield return Decor(
            land.BossDefeated ? "Art/portal-closed" : "Art/portal",
            portalX,
            feet - portalHeight + 8,
            portalWidth,
            portalHeight
        );
        if (!land.BossDefeated)
            yield return new Standing(land.bossName, portalX + portalWidth / 2, feet, portalWidth * 0.9f, facesLeft: true);
        if (here)
            yield return new Standing(Hub.OwnRecipeOnFoot, Wide ? 120 : 470, feet + 26, 230) { Name = "Player" };
        var state = land.BossDefeated ? Translate("portal_closed") : Translate("portal_of_rank", land.bossRank);
        yield return Tag(land.BossDefeated ? "Icons/check" : "Icons/portal", state, View.X - 316, View.Y - 80, 296);
    }

    static Text FactValue(string value) =>
        new("Value", Type.Heading with { Size = 36, Align = Align.Right })
        {
            Value = value,
            Place = new(FactWidth - 170, 0, 150, FactHeight),
        };

    static Image Fact(string name, string icon, string key, Text value, float y) =>
        new(name, "Kit/panel-inset")
        {
            Place = new(Padding, y, FactWidth, FactHeight),
            Children =
            [
                Decor(icon, 12, 6, 48),
                Caption(key, Type.RowName with { Size = 29, Weight = Weight.SemiBold }, new(72, 0, 220, FactHeight)),
                value,
            ],
        };

    protected override void OnCreated()
    {
        if (reference.IsLocked)
            return;
        var cloud = FirebaseManager.instance!;
        cloud.PegarRankDiasDoPlayer(cloud.GetUserID, reference.id, ShowPlace);
        ShowUnlockingOnce();
    }

    void ShowPlace(string place) =>
        rankingTxt.Value =
            " " + (int.TryParse(place, out var number) && number <= FirebaseManager.LastNamedPlace ? place : FirebaseManager.FarBehind);

    /// <summary>The first time that a region is open, the player sees the lock go.</summary>
    void ShowUnlockingOnce()
    {
        var preferences = World.Current.Device.Preferences;
        if (reference.id == 0 || reference.BossDefeated || preferences.Get(reference.name, 0) != 0)
            return;
        preferences.Set(reference.name, 1);
        Hub.Calls.Sound("nova_expedicao");
        Add(new LandLock(reference, Area)).Open();
    }

    protected override void OnFrame() => alert.Active = reference.HasSomethingToClaim;
}
