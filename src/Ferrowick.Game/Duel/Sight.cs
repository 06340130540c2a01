namespace Ferrowick;

public enum SightKind
{
    /// <summary>An effect that belongs to one side.</summary>
    EFFECT,

    /// <summary>The fighter himself moves.</summary>
    POSE,

    SOUND,

    /// <summary>A number over the fighter, with a picture beside it. Below nothing it heals.</summary>
    NUMBER,

    /// <summary>A blow has met nobody.</summary>
    MISS,

    /// <summary>One of his pets has a hand in what happens.</summary>
    PET,
}

/// <summary>Something that the spectators of a duel see or hear. The rules go on whether or not anyone looks.</summary>
/// <param name="Name">of the effect, the pose, the sound or the pet, or the path of the picture</param>
/// <param name="State">what the effect does</param>
public readonly record struct Sight(SightKind Kind, Duellist At, string Name, int Amount = 0, bool Critical = false, string State = "Play");
