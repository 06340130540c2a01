namespace Ferrowick;

/// <summary>The picture, name and goal of one claimed achievement. It opens from the album.</summary>
public sealed class AchievementStatScreenManager : Popup<AchievementStatScreenManager>
{
    const float PictureSide = 240;

    public static void Show(Achievement achievement)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (instance is null)
            Open(new AchievementStatScreenManager(achievement));
    }

    AchievementStatScreenManager(Achievement achievement)
        : base("AchievementStats", "achievement", 760)
    {
        below = 96;
        var picture = Put(new AchievementPicture(PictureSide), PictureSide, gap: 30, across: PictureSide);
        Put(
            new Text("AchievementName", Lettering.Heading with { Size = 46, Align = Align.Centre }) { Value = achievement.Title },
            60,
            gap: 4
        );
        Put(new Text("AchievementDesc", Lettering.Body) { Value = achievement.Description }, 60);
        EndParchment(70);
        picture.Show(achievement, withStars: true);
    }
}
