namespace Ferrowick;

/// <summary>What the command line asks of the game.</summary>
/// <param name="Size">of the window in pixels. Without one it follows the screen</param>
/// <param name="Keys">the keys that open the lists, from the first list on</param>
/// <param name="Link">a friend's invitation, or ""</param>
sealed record Arguments(
    (int Width, int Height)? Size,
    string Data,
    string? Cloud,
    Key[] Keys,
    string? Picture,
    string? Outline,
    double QuitAfter,
    string Link
);
