namespace Ferrowick;

/// <summary>Switches that change how the game uses the cloud, and the pages outside the game.</summary>
public sealed partial class MainBehaviour
{
    /// <summary>For developers and tests: the game behaves as if the cloud did not answer.</summary>
    public bool forceOffline { get; set; }

    /// <summary>For developers and tests: these hours are added to the cloud's time.</summary>
    public float offsetHours { get; set; }

    /// <summary>Figures show no bare skin. The operators switch this in the world events.</summary>
    public bool liteMode { get; set; }

    public Links Links => field ??= Links.Read();

    /// <summary>Asks the player for a review, on the page that is set for it or else on the store's.</summary>
    public void CallReviewScreen() => Links.Open(Links.CanOpen(Links.Review) ? Links.Review : Links.Store);
}
