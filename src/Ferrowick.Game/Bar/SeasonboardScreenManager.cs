using Ferrowick.Cloud;
using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>Every season with its best three.</summary>
public sealed class SeasonboardScreenManager : Popup<SeasonboardScreenManager>
{
    const float Across = 1000;
    const float Down = 950;
    const float RowGap = 10;
    const int RowsInView = 3;
    const float ListTop = 76;
    const float ListHeight = RowsInView * (SeasonPodium.RowHeight + RowGap) - RowGap;
    const float RingSide = 100;
    const float BetweenTries = 3;

    readonly Spinner ring = new() { Place = Place.At(0.5f, 0.5f, RingSide, RingSide) };

    public static void Show() => Open(new SeasonboardScreenManager());

    SeasonboardScreenManager()
        : base("SeasonboardScreen", "bar_seasons", Across, Down) => Content = [ring];

    protected override void OnFirstFrame() => Start(DownloadSeasonPlayers());

    IEnumerator<Wait> DownloadSeasonPlayers()
    {
        var manager = FirebaseManager.instance!;
        yield return Wait.Until(() => manager.initializedDatabase);
        while (ring.Active)
        {
            manager.ReadSeasons(ShowSeasons);
            yield return Wait.RealSeconds(BetweenTries);
        }
    }

    void ShowSeasons(Node record)
    {
        // On a slow line two questions may be under way, and both get their answer.
        if (!ring.Active)
            return;
        ring.Active = false;
        var seasons = record.Children.Where(child => child.Key.Contains("Season_")).ToList();
        var barRoom = seasons.Count > RowsInView ? ScrollbarRoom : 0;
        var list = board.Add(ScrollingList("Seasons", new(Margin, ListTop, Across - 2 * Margin, ListHeight), RowGap, barRoom));

        // The last season gets the room that is left over.
        var leftOver = Math.Max(0, RowsInView - seasons.Count) * (SeasonPodium.RowHeight + RowGap);
        foreach (var season in seasons)
        {
            var height = SeasonPodium.RowHeight + (season == seasons[^1] ? leftOver : 0);
            list.Content.Add(new SeasonPodium(season, Across - 2 * Margin - barRoom, height));
        }

        // From the tenth season on, the running one is no longer the last of the list.
        if (list.Content.Children.FirstOrDefault(season => season.Name == Hub.DuelSeason) is { } running)
            list.Reveal(running);
    }
}
