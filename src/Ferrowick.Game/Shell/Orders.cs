namespace Ferrowick;

/// <summary>
/// What is drawn over what, lowest first. Things of one order are drawn as they stand in the scene tree, so the newest screen is on top.
/// </summary>
public static class Orders
{
    // The default layer: what lies on the town but still belongs to the main screen.

    public const int PetYard = 3500;
    public const int Bag = 4000;

    /// <summary>The bag's button stays lit while the open bag dims the street.</summary>
    public const int OpenBagButton = 4001;

    // The front layer.

    public const int Dialogue = 11000;

    /// <summary>Numbers and notes that rise over the town and over an expanded list.</summary>
    public const int TownEffects = 13000;
    public const int Chat = 13400;

    /// <summary>Somebody's rare find, over the day's bar.</summary>
    public const int ChestLog = 13500;
    public const int Rebirth = 13900;

    /// <summary>Also a dialogue that comes up over a screen. What the player opens then lies over the dialogue.</summary>
    public const int Screen = 14000;

    /// <summary>An egg, a fruit or an evolution is revealed over the screen that it came from.</summary>
    public const int Reveal = 14500;

    /// <summary>The banner at the end of a duel, also over the prizes of a bounty.</summary>
    public const int DuelResult = 17000;

    /// <summary>Over everything that could give away who is in the chest.</summary>
    public const int ChestOpening = 18500;
    public const int Toast = 19000;

    /// <summary>The icons of a reward on their way to a counter.</summary>
    public const int Flights = 20000;

    /// <summary>The journey to another region with its toasts, and numbers over the land screens.</summary>
    public const int OverLands = 29000;
    public const int Sleep = 30000;
    public const int Loading = 40000;
    public const int QuestionWhileLoading = 40001;
    public const int IntroComic = 41000;
}
