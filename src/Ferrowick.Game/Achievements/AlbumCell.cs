using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// An achievement on its road in the album. One that the player has claimed hangs there in its frame, the next one is golden, and a later
/// one is only a small sign. All of them name their goal.
/// </summary>
static class AlbumCell
{
    public const float Side = 116;
    public const float SignHeight = 46;

    /// <summary>How far the goal of a picture hangs below it.</summary>
    public const float GoalDrop = 18;

    /// <summary>A picture's frame reaches this far beyond its cell.</summary>
    public const float FrameOverhang = 8;

    const float GoalWidth = 96;
    const float GoalHeight = 38;
    const float IconInset = 16;

    /// <summary>An icon keeps off the goal below it.</summary>
    const float IconLift = 6;

    static readonly Place GoalPlace = Place.At(0.5f, 1, GoalWidth, GoalHeight, 0, GoalDrop);

    public static Button Claimed(Achievement achievement)
    {
        var picture = new AchievementPicture(Side + 2 * FrameOverhang) { Place = Place.Inside(-FrameOverhang) };
        picture.Show(achievement, withStars: true);
        return new Button(achievement.name)
        {
            Place = new(0, 0, Side, Side),
            Children = [picture, Goal(achievement, Lettering.Cream)],
            Does = () => AchievementStatScreenManager.Show(achievement),
        };
    }

    /// <summary>Its card fills with gold from the left, as the bar of its chain does.</summary>
    public static Button Next(Achievement achievement) =>
        new(achievement.name)
        {
            Place = new(0, 0, Side, Side),
            Travel = 0,
            Does = Refuse,
            Children =
            [
                new Image("Card", "Kit/cell") { Place = Place.Fill },
                new Image("Filling", "Kit/cell-filling") { Place = Place.Fill, Filled = achievement.GetProgress() },
                new Image("CharImg", achievement.imgPath)
                {
                    Place = Place.Inside(IconInset, IconInset - IconLift, IconInset, IconInset + IconLift),
                },
                Goal(achievement, Lettering.Gold),
            ],
        };

    public static Button Later(Achievement achievement, float top) => PaleSign(achievement.name, () => achievement.BriefGoal, top);

    /// <summary>Stands for the far end of a chain, and counts its goals.</summary>
    public static Button Rest(int goals, float top) => PaleSign($"+{goals}", () => $"+{goals}", top);

    static Sign PaleSign(string name, Func<string> words, float top) =>
        new(name, words, rim: new(0xD2, 0xB8, 0x88), face: new(0xFB, 0xF0, 0xD6), Lettering.Note)
        {
            Place = new(0, top, Side, SignHeight),
            Does = Refuse,
        };

    static Sign Goal(Achievement achievement, SKColor face) =>
        new("Goal", () => achievement.BriefGoal, Lettering.Ink, face, Lettering.Brown) { Place = GoalPlace, Touchable = false };

    static void Refuse() => Hub.Refuse("achievement_locked");

    /// <summary>A goal on a little sign. There are hundreds of them, so each is one thing that draws itself.</summary>
    /// <param name="words">asked for when the sign is first drawn</param>
    sealed class Sign(string name, Func<string> words, SKColor rim, SKColor face, SKColor letters) : Button(name)
    {
        const float Rim = 4;
        const float Padding = 10;

        readonly TextStyle style = Lettering.Step with { Size = 24, Colour = letters };
        string? shown;

        protected override void OnDraw(Painter painter)
        {
            var (width, height) = (painter.Size.X, painter.Size.Y);
            painter.Box(rim, 0, 0, width, height, height / 2);
            painter.Box(face, Rim, Rim, width - 2 * Rim, height - 2 * Rim, height / 2 - Rim);
            painter.Text(TextLayout.Make(shown ??= words(), style, width - 2 * Padding, height), Padding, 0);
        }
    }
}
