namespace Ferrowick;

/// <summary>An achievement's icon in the frame of its tier, and its stars if they are asked for.</summary>
public sealed class AchievementPicture : Image
{
    const int StarsInALine = 6;

    // Shares of the picture's size
    const float IconInset = 0.23f;
    const float StarShare = 0.2f;

    // Shares of a star's size. Neighbours overlap a little.
    const float StarStep = 0.78f;
    const float StarTopGap = 0.1f;
    const float SecondLineTop = 0.8f;

    readonly float size;
    readonly Image image;

    public AchievementPicture(float size)
        : base("BackgroundImg")
    {
        this.size = size;
        Add(image = new Image("ImageImg") { Place = Place.Inside(size * IconInset) });
    }

    float StarSide => size * StarShare;

    public void Show(Achievement achievement, bool withStars = false)
    {
        Picture = achievement.Frame;
        image.Picture = achievement.imgPath;
        if (!withStars)
            return;
        AddStarLine(achievement.Stars, top: StarSide * StarTopGap);
        AddStarLine(achievement.Stars - StarsInALine, top: StarSide * SecondLineTop);
    }

    /// <summary>Adds as many of the stars as fit into one centred line.</summary>
    void AddStarLine(int stars, float top)
    {
        var count = Math.Min(stars, StarsInALine);
        for (var i = 0; i < count; i++)
            Add(
                new Image("Star", "Icons/star") { Place = new(size / 2 + (i - count / 2f) * StarSide * StarStep, top, StarSide, StarSide) }
            );
    }
}
