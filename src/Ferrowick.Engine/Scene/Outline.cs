using System.Globalization;
using System.Numerics;

namespace Ferrowick.Engine;

/// <summary>The screen in words, for a program that plays the game from outside with the real mouse.</summary>
public static class Outline
{
    /// <summary>
    /// One line for each button that a click would reach, <c>button PATH X Y</c> in pixels of the window, and one for each text,
    /// <c>text PATH WORDS</c>. Tabs separate the fields.
    /// </summary>
    public static IEnumerable<string> Of(World world)
    {
        var stage = world.Stage;
        foreach (var thing in Shown(world))
        {
            if (thing is Text text)
                yield return $"text\t{text.Where}\t{text.Value.ReplaceLineEndings(" ").Replace('\t', ' ')}";
            if (thing is not Button { Interactable: true })
                continue;
            var middle = Vector2.Transform(thing.Size / 2, thing.ToStage());
            if (stage.At(new(middle.X, stage.Height - middle.Y)) == thing)
                yield return string.Create(
                    CultureInfo.InvariantCulture,
                    $"button\t{thing.Where}\t{middle.X * stage.Scale:0}\t{middle.Y * stage.Scale:0}"
                );
        }
    }

    static IEnumerable<SceneObject> Shown(SceneObject top) =>
        top is { Running: true, InView: true, Opacity: > 0 } ? top.Children.SelectMany(Shown).Prepend(top) : [];
}
