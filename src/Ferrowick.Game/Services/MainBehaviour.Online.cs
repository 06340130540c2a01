namespace Ferrowick;

/// <summary>Switches that change how the game uses the cloud.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>For developers and tests: the game behaves as if the cloud did not answer.</summary>
    public bool forceOffline { get; set; }

    /// <summary>For developers and tests: these hours are added to the cloud's time.</summary>
    public float offsetHours { get; set; }

    /// <summary>Figures show no bare skin. The operators switch this in the world events.</summary>
    public bool liteMode { get; set; }
}
