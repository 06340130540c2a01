namespace Ferrowick;

public enum SightKind
{
    /// <summary>An effect that belongs to one side.</summary>
    EFFECT,

    /// <summary>The fighter himself moves.</summary>
    POSE,

    SOUND,

    /// <summary>A number over the fighter, with a picture beside it. A negative one is a heal.</summary>
    NUMBER,

    /// <summary>A blow was dodged or escaped.</summary>
    MISS,

    /// <summary>One of the duellist's pets is at work.</summary>
    PET,
}

/// <summary>Something that the spectators of a duel see or hear. The rules go on whether or not anyone looks.</summary>
/// <param name="Name">The name of the effect, pose, sound or pet, or the path of the picture beside a number.</param>
/// <param name="State">The state that the effect plays.</param>
public readonly record struct Sight(
    SightKind Kind,
    Duellist At,
    string Name,
    int Amount = 0,
    bool Critical = false,
    string State = EffectState.Play
);
