namespace Ferrowick;

/// <summary>What the town is busy with. Rules of several subjects ask for it.</summary>
public sealed partial class MainBehaviour
{
    public bool rebirthing { get; set; }
    public bool rebirthingConstructionSpawn { get; set; } // a rebirth is handing out its first levels
    public bool CanInteractWithButtons { get; set; } = true; // not while the days after a rebirth are played at once
    public bool Sleeping { get; set; } // the dark screen that saves power is up
    public bool ComicShown { get; set; } // the story lies over everything: questions below it take no answer
    public bool effectsState { get; set; } = true; // the player wants sparks and flying icons
    public bool ignoreFirstIncrease { get; set; } = true; // the next gain of combat power is not announced

    // What the player has found
    public bool firstTimeTravelled { get; set; } // his mounts have run ahead once
    public Dictionary<string, int> itemsCount { get; set; } = []; // presents of the time traveller
    public bool findCalcinha { get; set; } // the thing hidden on the map
}
