namespace Ferrowick;

/// <summary>Places that stretch across their parent, between a left and a right margin.</summary>
public static class Across
{
    public static Place Of(float y, float height, float margin = 0) => Between(margin, margin, y, height);

    public static Place Between(float left, float right, float y, float height) =>
        new(left, y, -left - right, height) { Anchors = new(0, 0, 1, 0) };

    /// <summary>A place that does not stretch: its left edge lies so far from its parent's right edge.</summary>
    public static Place FromRight(float x, float y, float width, float height) => new(-x, y, width, height) { Anchors = new(1, 0, 1, 0) };
}
