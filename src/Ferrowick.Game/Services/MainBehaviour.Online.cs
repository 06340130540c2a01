namespace Ferrowick;

/// <summary>How this build stands to the cloud.</summary>
public sealed partial class MainBehaviour
{
    public bool forceOffline { get; set; } // plays as if there were no network
    public float offsetHours { get; set; } // the game's clock goes so far ahead of the cloud's

    /// <summary>The operators ask for lighter art. It is a switch of the world events.</summary>
    public bool liteMode { get; set; }
}
