namespace Ferrowick;

/// <summary>Every achievement there is, those that are claimed with their picture.</summary>
public sealed class AchievementsListScreenManager : Popup<AchievementsListScreenManager>
{
    const float Cell = 116, Gap = 27, Ribbon = 980, Top = 74;

    static int Columns => Wide ? 12 : 6;
    static float Inner => Columns * (Cell + Gap) - Gap;
    static float Across => Inner + 2 * Margin + 34;
    static float Down => Wide ? 944 : 1720;

    public static void ShowForAchievements() { if (instance is null) Open(new AchievementsListScreenManager()); }

    AchievementsListScreenManager() : base("AchievementsListScreen", "unlocked_achievements", Across, Down)
    {
        var (claimed, all) = (Hub.completedAchievements.Count, MainBehaviour.achievements.Count);
        var ribbon = Math.Min(Ribbon, Across - 60);
        (title.Key, title.Value) = (null, $"{World.Current.Texts["unlocked_achievements"]}: {claimed}/{all} ({100f * claimed / all:0.00}%)");
        title.Parent!.Place = new((Across - ribbon) / 2, -48, ribbon, 106);
        title.Place = new(50, 6, ribbon - 100, 76);
        var list = new ScrollView("List", new Grid("Content", Columns, Cell, Cell) { Place = new(0, 0, Inner, 0), Gap = Gap, Padding = (8, 10, 0, 30), Children = [.. MainBehaviour.achievements.Select(Make)] },
            new Scrollbar("Scrollbar", "Kit/scrollbar-track", "Kit/scrollbar-thumb") { Place = new(16, 0, 20, 0) { Anchors = new(1, 0, 1, 1) } })
        { Place = new(Margin - 8, Top, Inner + 16, Down - Top - 44) };
        list.Add(new Fade(list) { Place = new(-4, -44, 8, 44) { Anchors = new(0, 1, 1, 1) } });
        Content = [list];
    }

    static Button Make(Achievement achievement)
    {
        if (!achievement.Claimed) return new Button(achievement.name, "Kit/card-unknown") { Travel = 0, Pressed = Locked, Children = [new Image("Lock", "Kit/lock") { Place = Place.Inside(Cell * 0.27f), Opacity = 0.7f }] };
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
    const float Across = 760, Picture = 240;

    public static void Show(Achievement achievement)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (instance is null) Open(new AchievementStatScreenManager(achievement));
    }

    AchievementStatScreenManager(Achievement achievement) : base("AchievementStats", "achievement", Across, 560)
    {
        AchievementPicture picture;
        Content =
        [
            picture = new AchievementPicture(Picture) { Place = new((Across - Picture) / 2, 96, Picture, Picture) },
            new Text("AchievementName", Type.Heading with { Size = 46, Align = Align.Centre }) { Value = achievement.Title, Place = new(Margin, 366, Across - 2 * Margin, 60) },
            new Text("AchievementDesc", Type.Body) { Value = achievement.Description, Place = new(Margin, 430, Across - 2 * Margin, 60) },
        ];
        picture.Show(achievement, withStars: true);
    }
}
