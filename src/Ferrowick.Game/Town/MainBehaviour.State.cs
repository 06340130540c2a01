namespace Ferrowick;

/// <summary>States of the game that rules of several subjects depend on.</summary>
public sealed partial class MainBehaviour
{
    public bool rebirthing { get; set; }

    /// <summary>A rebirth is giving buildings their starting levels, which are neither celebrated nor reported.</summary>
    public bool rebirthingConstructionSpawn { get; private set; }

    /// <summary>False during the fast advance.</summary>
    public bool CanInteractWithButtons { get; set; } = true;

    /// <summary>The power-saving sleep screen is shown.</summary>
    public bool Sleeping { get; set; }

    /// <summary>A comic covers the screen, so dialogs below it take no input.</summary>
    public bool ComicShown { get; set; }

    /// <summary>The welcome screen is shown, and the skills wait.</summary>
    public bool Welcoming { get; set; }

    /// <summary>The option for sparks and flying icons.</summary>
    public bool effectsState { get; set; } = true;

    /// <summary>The next gain of combat power is not announced, because it comes from loading or from a rebirth.</summary>
    public bool ignoreFirstIncrease { get; set; } = true;

    /// <summary>The player has used the fast advance at least once.</summary>
    public bool firstTimeTravelled { get; set; }

    /// <summary>The time traveller's presents that the player holds.</summary>
    public Dictionary<string, int> itemsCount { get; set; } = [];

    /// <summary>The player has found the sock that is hidden on the map.</summary>
    public bool findCalcinha { get; set; }
}
