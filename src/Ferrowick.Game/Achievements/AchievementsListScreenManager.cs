namespace Ferrowick;

/// <summary>
/// An album: every achievement there is, or every present of the time traveller, those that the player has with their picture.
/// </summary>
public sealed class AchievementsListScreenManager : Popup<AchievementsListScreenManager>
{
    const float Cell = 116,
        Gap = 27,
        TickSide = 40,
        Ribbon = 980,
        Top = 74,
        Bottom = 44;

    static int Columns => Wide ? 12 : 6;
    static float Inner => Columns * (Cell + Gap) - Gap;
    static float Across => Inner + 2 * Margin + 34;

    static float Down(int cells) => Math.Min(Wide ? 944 : 1720, Top + (cells + Columns - 1) / Columns * (Cell + Gap) + 40 + Bottom);

    public static void ShowForAchievements()
    {
        if (instance is null)
            Open(
                new AchievementsListScreenManager(
                    "unlocked_achievements",
                    Hub.completedAchievements.Count,
                    [.. MainBehaviour.achievements.Select(Make)]
                )
            );
    }

    public static void ShowForPresents()
    {
        if (instance is null)
            Open(
                new AchievementsListScreenManager(
                    "collected_presents",
                    Hub.itemsCount.Count(present => present.Key.Length > 0 && present.Value > 0),
                    [.. MainBehaviour.travellerItems.Values.Select(Make)]
                )
            );
    }

    AchievementsListScreenManager(string header, int have, SceneObject[] cells)
        : base("AchievementsListScreen", header, Across, Down(cells.Length))
    {
        var ribbon = Math.Min(Ribbon, Across - 60);
        title.Key = null;
        title.Value = $"{World.Current.Texts[header]}: {have}/{cells.Length} ({100f * have / cells.Length:0.00}%)";
        title.Parent!.Place = new((Across - ribbon) / 2, -48, ribbon, 106);
        title.Place = new(50, 6, ribbon - 100, 76);
        var list = new ScrollView(
            "List",
            new Grid("Content", Columns, Cell, Cell)
            {
                Place = new(0, 0, Inner, 0),
                Gap = Gap,
                Padding = (8, 10, 0, 30),
                Children = cells,
            },
            new Scrollbar("Scrollbar", "Kit/scrollbar-track", "Kit/scrollbar-thumb")
            {
                Place = new(16, 0, 20, 0) { Anchors = new(1, 0, 1, 1) },
            }
        )
        {
            Place = new(Margin - 8, Top, Inner + 16, Down(cells.Length) - Top - Bottom),
        };
        list.Add(new Fade(list) { Place = new(-4, -44, 8, 44) { Anchors = new(0, 1, 1, 1) } });
        Content = [list];
    }

    static SceneObject Make(Item present)
    {
        var has = Hub.itemsCount.ContainsKey(present.name);
        return new Image(present.name, has ? "Kit/tier-1" : "Kit/card-unknown")
        {
            Children =
            [
                has
                    ? new Image("CharImg", present.imgPath) { Place = Place.Inside(Cell * 0.22f) }
                    : new Image("DontHave", "Kit/lock") { Place = Place.Inside(Cell * 0.27f), Opacity = 0.7f },
                new Image("V", "Icons/check") { Place = Place.At(1, 1, TickSide, TickSide), Active = has },
            ],
        };
    }

    static SceneObject Make(Achievement achievement)
    {
        if (!achievement.Claimed)
            return new Button(achievement.name, "Kit/card-unknown")
            {
                Travel = 0,
                Pressed = Locked,
                Children = [new Image("Lock", "Kit/lock") { Place = Place.Inside(Cell * 0.27f), Opacity = 0.7f }],
            };
        var picture = new AchievementPicture(Cell + 16) { Place = Place.Inside(-8) };
        picture.Show(achievement, withStars: true);
        return new Button(achievement.name) { Children = [picture], Pressed = () => AchievementStatScreenManager.Show(achievement) };
    }

    static void Locked()
    {
        Hub.Calls.Sound(Sfx.Refused);
        Hub.Calls.Warning("achievement_locked");
    }
}

/// <summary>One claimed achievement, to look at.</summary>
public sealed class AchievementStatScreenManager : Popup<AchievementStatScreenManager>
{
    const float Across = 760,
        Picture = 240;

    public static void Show(Achievement achievement)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (instance is null)
            Open(new AchievementStatScreenManager(achievement));
    }

    AchievementStatScreenManager(Achievement achievement)
        : base("AchievementStats", "achievement", Across, 560)
    {
        AchievementPicture picture;
        Content =
        [
            picture = new AchievementPicture(Picture) { Place = new((Across - Picture) / 2, 96, Picture, Picture) },
            new Text("AchievementName", Type.Heading with { Size = 46, Align = Align.Centre })
            {
                Value = achievement.Title,
                Place = new(Margin, 366, Across - 2 * Margin, 60),
            },
            new Text("AchievementDesc", Type.Body) { Value = achievement.Description, Place = new(Margin, 430, Across - 2 * Margin, 60) },
        ];
        picture.Show(achievement, withStars: true);
    }
}
