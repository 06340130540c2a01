using System.Numerics;

namespace Ferrowick.Engine;

/// <summary>
/// Keeps a hand that still clicks from pressing what has just come up under it: the second half of a double click, or somebody who taps or
/// buys on. Such a press was meant for what was there before, so it does nothing. Whatever comes up like that says with
/// <see cref="SceneObject.SecondsToSee"/> how long it is kept from a busy hand.
/// </summary>
sealed class BusyHand(World world)
{
    /// <summary>Nobody answers what he has not seen for so long. A hand that has not pressed for as long is no longer busy.</summary>
    const float SecondsOfRest = 0.35f;

    /// <summary>A press that is farther from the last one, on the canvas, is aimed at something else.</summary>
    const float Width = 100;

    Vector2 lastPlace;
    double lastPress;

    /// <summary>When the player last pressed or let go of something. What came up at that moment, he has opened himself.</summary>
    double lastDeed;

    /// <summary>All that had come up until then, the player has seen.</summary>
    double seen;

    /// <summary>Hears of each press, and answers whether it is meant for what now lies there.</summary>
    public bool TryPress(SceneObject? target, Vector2 place)
    {
        while (target is { SecondsToSee: 0 })
            target = target.Parent;
        // He answers the last frame, not this one, which may be late.
        var now = world.Real.Now - world.Real.Delta;
        if (now - lastPress >= SecondsOfRest)
            seen = now - SecondsOfRest;
        // Whoever knows by heart what he opens may be at its next button before he could have read it.
        if (target is not null && target.Since == lastDeed && Vector2.Distance(place, lastPlace) > Width)
            seen = Math.Max(seen, target.Since);

        var isMeant = target is null || target.Since <= seen || now - target.Since >= target.SecondsToSee;
        lastPlace = place;
        lastPress = world.Real.Now;
        if (isMeant)
            lastDeed = lastPress;
        return isMeant;
    }

    public void LetGo() => lastDeed = world.Real.Now;
}
