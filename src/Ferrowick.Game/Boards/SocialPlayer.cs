namespace Ferrowick;

/// <summary>A player as others meet him. Lists are texts, as he sends them.</summary>
public sealed record SocialPlayer
{
    /// <summary>Empty for one that was made up.</summary>
    public string uid { get; init; } = "";
    public string name { get; init; } = "";

    /// <summary>His combat power.</summary>
    public int totalDamage { get; init; }

    /// <summary>His talents: "fat;titan".</summary>
    public string innateAbillities { get; init; } = "";

    /// <summary>The pets that came along, each with its level, counted from 0, and its place: "Bear;24;1|Fox;3;2|".</summary>
    public string equippedPets { get; init; } = "";

    /// <summary>Perhaps with its stars behind it: "nimbus;2".</summary>
    public string mountedId { get; init; } = "";
    public string mountedIdWithoutLevel => mountedId.Split(';')[0];

    /// <summary>His place in the table of wings, where 0 is none.</summary>
    public int wing { get; init; }
}
