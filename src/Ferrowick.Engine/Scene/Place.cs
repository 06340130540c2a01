using System.Numerics;

namespace Ferrowick.Engine;

/// <summary>
/// Where a thing lies in its parent, in canvas units from the parent's top left corner downwards, as one reads it off a drawing.
/// With anchors the numbers count from those points of the parent, so a thing can keep to an edge or fill the space.
/// </summary>
public readonly record struct Place(float X, float Y, float Width, float Height)
{
    /// <summary>The points from which the left, top, right and bottom edge count, as shares of the parent's size.</summary>
    public Vector4 Anchors { get; init; }

    public static Place Fill => new(0, 0, 0, 0) { Anchors = new(0, 0, 1, 1) };

    public static Place Inside(float margin) => Inside(margin, margin, margin, margin);

    /// <summary>Fills the parent but for a margin at each edge. A negative margin reaches beyond that edge.</summary>
    public static Place Inside(float left, float top, float right, float bottom) =>
        new(left, top, -left - right, -top - bottom) { Anchors = new(0, 0, 1, 1) };

    /// <summary>
    /// A box of that size, aligned with the parent: (0, 0) at its top left corner, (0.5, 0.5) in its middle, (1, 1) at its bottom right.
    /// </summary>
    public static Place At(float across, float down, float width, float height, float x = 0, float y = 0) =>
        new(x - width * across, y - height * down, width, height) { Anchors = new(across, down, across, down) };

    /// <summary>The box that it is in a parent of that size, growing and shrinking with the parent.</summary>
    public static Place Scaling(Place box, Vector2 parent) =>
        new(0, 0, 0, 0)
        {
            Anchors = new(box.X / parent.X, box.Y / parent.Y, (box.X + box.Width) / parent.X, (box.Y + box.Height) / parent.Y),
        };

    internal (Vector2 Corner, Vector2 Size) In(Vector2 parent) =>
        (
            new(parent.X * Anchors.X + X, parent.Y * Anchors.Y + Y),
            new(parent.X * (Anchors.Z - Anchors.X) + Width, parent.Y * (Anchors.W - Anchors.Y) + Height)
        );
}
