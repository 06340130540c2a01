namespace Ferrowick;

/// <summary>Places that keep to both sides of their parent.</summary>
public static class Across
{
    public static Place Of(float y, float height, float margin = 0) => Between(margin, margin, y, height);

    public static Place Between(float left, float right, float y, float height) =>
        new(left, y, -left - right, height) { Anchors = new(0, 0, 1, 0) };
}
