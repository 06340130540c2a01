namespace Ferrowick;

/// <summary>The picture, name and goal of one claimed achievement. It opens from the album.</summary>
public sealed class AchievementStatScreenManager : Popup<AchievementStatScreenManager>
{
    const float PopupWidth = 760;
    const float PopupHeight = 560;
    const float PictureSide = 240;
    const float TextWidth = PopupWidth - 2 * Margin;
    const float LineHeight = 60;

    public static void Show(Achievement achievement)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (instance is null)
            Open(new AchievementStatScreenManager(achievement));
    }

    AchievementStatScreenManager(Achievement achievement)
        : base("AchievementStats", "achievement", PopupWidth, PopupHeight)
    {
        AchievementPicture picture;
        Content =
        [
            picture = new AchievementPicture(PictureSide) { Place = new((PopupWidth - PictureSide) / 2, 96, PictureSide, PictureSide) },
            new Text("AchievementName", Lettering.Heading with { Size = 46, Align = Align.Centre })
            {
                Value = achievement.Title,
                Place = new(Margin, 366, TextWidth, LineHeight),
            },
            new Text("AchievementDesc", Lettering.Body)
            {
                Value = achievement.Description,
                Place = new(Margin, 430, TextWidth, LineHeight),
            },
        ];
        picture.Show(achievement, withStars: true);
    }
}
