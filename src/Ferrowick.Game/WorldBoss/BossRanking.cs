using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>
/// The first places of the fight. The cloud sends only those, however many are fighting, and only the rows in view read their player and
/// follow his damage.
/// </summary>
public sealed class BossRanking : Image
{
    public const int MostRows = 101;

    /// <summary>A key that contains this is a placeholder: it takes up a place, but gets no row.</summary>
    const string Placeholder = "fakefakefake";

    /// <summary>Seconds between two counts of the places.</summary>
    const int Recount = 60;

    const float ListLeft = 30;
    const float ListTop = 104;
    const float ListRight = 62;
    const float ListBottom = 30;
    const float RecountTextHeight = 54;

    readonly Dictionary<string, SocialPlayer> knownPlayers;
    readonly Spinner waiting;
    double? lastRankUpdate;

    /// <param name="knownPlayers">the records that earlier lists of this fight have read; this one adds its own</param>
    public BossRanking(Dictionary<string, SocialPlayer> knownPlayers)
        : base("Ranking", "Kit/panel")
    {
        this.knownPlayers = knownPlayers;
        Children =
        [
            new Image("Icon", "Icons/podium") { Place = new(44, 36, 60, 60) },
            new Text("Title", Lettering.Heading with { Size = 38 }) { Key = "boss_ranking", Place = new(114, 38, 200, 58) },
            new Image("Update", "Kit/segment")
            {
                Place = Place.At(1, 0, 270, 56, MainCanvas.Wide ? -116 : -64, 40),
                Children =
                [
                    new Image("Icon", "Icons/arrows") { Place = new(12, 9, 38, 38) },
                    new Text("Caption", Lettering.Remark with { Colour = Lettering.Brown })
                    {
                        Key = "boss_recount",
                        Place = new(58, 0, 144, RecountTextHeight),
                    },
                    new Reading<int>(
                        "TimeToUpdateText",
                        Lettering.Heading with
                        {
                            Align = Align.Centre,
                        },
                        SecondsToRecount,
                        left => $"{left:00}"
                    )
                    {
                        Place = new(202, 0, 56, RecountTextHeight),
                    },
                ],
            },
            List = new RankingList("List", RankingKind.Boss)
            {
                Place = new(ListLeft, ListTop, -ListLeft - ListRight, -ListTop - ListBottom) { Anchors = new(0, 0, 1, 1) },
            },
            waiting = new Spinner { Place = Place.At(0.5f, 0.5f, 100, 100) },
        ];
        foreach (var (uid, player) in knownPlayers)
            List.allDownloadedPlayers[uid] = player;
        Attach(new Listening(database => database.Listen(FirstPlaces, OnRankUpdate)));
    }

    public static Query FirstPlaces => new(BossRoom.Positions) { ByValue = true, First = MostRows };

    public RankingList List { get; }

    /// <param name="positions">the first places, best first</param>
    public void OnRankUpdate(IReadOnlyList<Node> positions)
    {
        waiting.Active = false;
        lastRankUpdate = World.Current.Real.Now;
        // A row keeps the damage that it showed until it has heard the present one.
        var damages = List.socialItems.DistinctBy(row => row.pUid).ToDictionary(row => row.pUid, row => row.Value);
        var loading = World.Current.Texts["loading"];
        List<SocialItem> rows = [];
        foreach (var (rank, position) in positions.Index())
        {
            if (position.Key.Contains(Placeholder))
                continue;
            var uid = position.Key.Split(';')[0];
            rows.Add(SocialItem.GetPlayerInfoForBoss(uid, rank, damages.GetValueOrDefault(uid, loading), position.Key));
        }
        List.Replace(rows);
    }

    /// <summary>The cloud sends nothing when a recount changes no place, so the countdown starts over by itself.</summary>
    int SecondsToRecount() => lastRankUpdate is { } last ? Recount - (int)(World.Current.Real.Now - last) % Recount : Recount;

    protected override void OnDisabled()
    {
        foreach (var (uid, player) in List.allDownloadedPlayers)
            knownPlayers[uid] = player;
    }
}
