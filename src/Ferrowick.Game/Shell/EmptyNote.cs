/*
 * Shows a faint icon with words beneath it while a condition supplied by the caller holds. The
 * constructor builds both once, inside an inner note that starts inactive, and each frame asks the
 * condition again to switch that note.
 */
using SkiaSharp;

namespace Ferrowick;

/// <summary>Says in the middle of an empty list why nothing is there, below a faint picture.</summary>
public sealed class EmptyNote : SceneObject
{
    const float NoteWidth = 560;
    const float IconSide = 120;
    const float WordsHeight = 120;
    const float FaintIcon = 0.45f;

    readonly Func<bool> isEmpty;
    readonly SceneObject note;

    public EmptyNote(string icon, string key, SKColor colour, Func<bool> isEmpty)
        : base("EmptyNote")
    {
        this.isEmpty = isEmpty;
        Touchable = false;
        // The height is the sum of both parts, 120 + 120 = 240, so the icon and the words do not
        // overlap.
        Place = Place.At(0.5f, 0.5f, NoteWidth, IconSide + WordsHeight);
        Children =
        [
            note = new SceneObject("Note")
            {
                Place = Place.Fill,
                Active = false,
                Children =
                [
                    new Image("Icon", icon) { Place = Place.At(0.5f, 0, IconSide, IconSide), Opacity = FaintIcon },
                    new Text("Quiet", Lettering.Body with { Size = 32, Colour = colour })
                    {
                        Key = key,
                        Place = Place.At(0.5f, 1, NoteWidth, WordsHeight),
                    },
                ],
            },
        ];
    }

    /// <summary>
    /// Only the inner note is switched, so this object stays active and goes on asking.
    /// </summary>
    protected override void OnFrame() => note.Active = isEmpty();
}
