using System.Globalization;

namespace Ferrowick;

/// <summary>
/// Each machine notes which copies in the cloud are earlier states of its game. Any other copy comes from another machine of the player, however
/// long this game has been left open.
/// </summary>
public sealed partial class FirebaseManager
{
    /// <summary>More than a day's. A server may come back with yesterday's records, and then holds one of them again.</summary>
    const int MostNotedCopies = 2000;

    double playtimeAtStart;

    /// <summary>The play times of the game's own copies, the newest last.</summary>
    double[] OwnCopies
    {
        get =>
            [
                .. device
                    .Preferences.Get(OwnCopiesKey)
                    .Split(' ', StringSplitOptions.RemoveEmptyEntries)
                    .Select(text => double.TryParse(text, CultureInfo.InvariantCulture, out var playtime) ? playtime : 0),
            ];
        set => device.Preferences.Set(OwnCopiesKey, string.Join(' ', value.Select(one => one.ToString(CultureInfo.InvariantCulture))));
    }

    string OwnCopiesKey => OwnPreference("OwnCopies");

    /// <summary>
    /// Two machines that go on from the same copy send theirs in the same rhythm, at the same whole seconds. So each copy's time gets a fraction of
    /// its own, with enough digits that two are hardly ever alike.
    /// </summary>
    static double Mark(float playtime) => Math.Round(playtime - Random.Shared.NextDouble(), 6);

    void NoteOwnCopy(double playtime) =>
        OwnCopies = [.. OwnCopies.Where(copied => copied != playtime).TakeLast(MostNotedCopies - 1), playtime];

    /// <summary>
    /// Where no copies are noted, only the play times tell. That is so after an older build, on the first visit to a server, and when it has got
    /// another address. Of a save only the whole seconds are known.
    /// </summary>
    bool IsEarlierState(double copied, float playtime) =>
        copied <= playtime && (OwnCopies is not { Length: > 0 } own || own.Contains(copied) || own.Contains(Math.Ceiling(copied)));

    /// <summary>No copy is an earlier state of a new game, and 0 is the play time of none.</summary>
    public void BeginAnew() => OwnCopies = [0];

    /// <summary>The game begins from the copy with this play time.</summary>
    public void BeginFrom(float playtime)
    {
        NoteOwnCopy(playtimeAtStart);
        NoteOwnCopy(playtime);
    }

    /// <summary>
    /// The game goes on from a save of this machine, which may have been sent just before a crash. A copy that is ahead of it holds what this game
    /// has lost, as when the disk refused to save.
    /// </summary>
    public void GoOnFrom(float playtime)
    {
        if (OwnCopies.Length == 0)
            return;
        OwnCopies = [.. OwnCopies.Where(copied => copied < playtime)];
        NoteOwnCopy(playtime);
    }

    /// <summary>
    /// Reads the play time of the copy that is downloaded at the start. It can still be that of the copy before, if the player has closed his
    /// other machine on a slow line.
    /// </summary>
    public void AskForPlaytimeAtStart() => multiplayerSettingsDatabase.Get(PlaytimePath, stored => playtimeAtStart = stored?.Number ?? 0);
}
