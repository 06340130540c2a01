using System.Globalization;
using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>
/// The boards: one of fame, one of days for each region, and one of duels. The game writes the player's scores; the cloud's keepers
/// turn all scores into places 1, 2, 3 and so on, which the game only reads.
/// </summary>
public sealed partial class FirebaseManager
{
    /// <summary>Shown for a player who is not among the first thousand, or has no place yet.</summary>
    public const string FarBehind = "1000+";

    /// <summary>Stands where a place would be that the cloud did not tell.</summary>
    public const string PlaceNotRead = "–";
    public const int LastNamedPlace = 1000;

    const int FirstScoredDay = 50;
    const int LastScoredRegion = 2;
    public const string DuelPlaces = "000-PVPTopPos/000-PVPTopPos";
    static readonly TimeSpan TopStaysFresh = TimeSpan.FromMinutes(2);

    DateTime ultimaAtualizacaoPlacarTodo;

    /// <summary>The player's own score on each board, as it was last read.</summary>
    readonly Dictionary<BoardPaths, long> minhaFama = [];

    /// <summary>The places read so far from the board of fame or days that was read last, by player id.</summary>
    OrderedDictionary<string, int> topJogadores { get; } = [];

    /// <summary>The places read so far from the board of duels. Each visit's ranking empties it before its first page.</summary>
    public OrderedDictionary<string, int> topJogadoresBar { get; } = [];
    bool downlodingMorePlayers { get; set; }
    bool downlodingMoreBarPlayers { get; set; }

    /// <summary>Whether the boards can be read: the cloud has answered, and the player has a valid id.</summary>
    public bool BoardsReady => initialized && ValidUser;

    /// <summary>A beginner has no place yet: he must have reached day 50, or another region, or have taken a pack.</summary>
    static bool BelongsOnTheBoards =>
        Lands.CurrentExpedition != 0 || Math.Max(BestDay(0), Battle.Day) >= FirstScoredDay || Hub.allBuyedIaps.Count > 0;

    /// <summary>Writes the player's fame, or his day in the region where he is.</summary>
    void EnviarPontuacao(string userId, BigInteger pontuacao, bool isDayPontuation)
    {
        var region = Lands.CurrentExpedition;
        if (!BoardsReady || !BelongsOnTheBoards || region > LastScoredRegion || pontuacao > long.MaxValue)
            return;
        var board = BoardOf(region, isDayPontuation);
        board.Database.Set(board.ScoreOf(userId), (long)pontuacao);
    }

    /// <summary>Reads the first places of a board. The answer is null when the read fails.</summary>
    /// <param name="force">read even if a board was read in the last two minutes; else that result is the answer</param>
    public void SelecionarMelhores(
        int topLimit,
        Action<OrderedDictionary<string, int>?> callback,
        bool force,
        int expeditionID,
        bool isDayPontuation
    )
    {
        if (!BoardsReady)
            return;
        if (!force && (device.Now() - ultimaAtualizacaoPlacarTodo).Duration() < TopStaysFresh)
        {
            callback(topJogadores);
            return;
        }
        var board = BoardOf(expeditionID, isDayPontuation);
        board.Database.Get(
            new Query(board.Places) { ByValue = true, First = topLimit },
            places =>
            {
                if (places == null)
                {
                    callback(null);
                    return;
                }
                ultimaAtualizacaoPlacarTodo = device.Now();
                topJogadores.Clear();
                AddPlaces(places, topJogadores);
                callback(topJogadores);
            }
        );
    }

    /// <summary>
    /// Reads a further page, both ends included, and answers with the players who were not read before. One page is read at a time.
    /// </summary>
    public void SelecionarMelhores(
        int startAt,
        int stopAt,
        Action<OrderedDictionary<string, int>> callback,
        int expeditionID,
        bool isDayPontuation
    )
    {
        if (!BoardsReady || downlodingMorePlayers || topJogadores.Count >= stopAt)
            return;
        downlodingMorePlayers = true;
        var board = BoardOf(expeditionID, isDayPontuation);
        board.Database.Get(
            Page(board.Places, startAt, stopAt),
            places =>
            {
                downlodingMorePlayers = false;
                callback(AddPlaces(places ?? [], topJogadores));
            }
        );
    }

    /// <summary>
    /// Reads a further page of the board of duels. The answer is null if the read fails, and at once if the page is known already or another
    /// is being read.
    /// </summary>
    public void SelecionarMelhoresNoBar(int startAt, int stopAt, Action<OrderedDictionary<string, int>?> callback)
    {
        var isPointless = !BoardsReady || topJogadoresBar.Count >= stopAt;
        if (isPointless)
            downlodingMoreBarPlayers = false;
        if (isPointless || downlodingMoreBarPlayers)
        {
            callback(null);
            return;
        }
        downlodingMoreBarPlayers = true;
        database.Get(
            Page(DuelPlaces, startAt, stopAt),
            places =>
            {
                downlodingMoreBarPlayers = false;
                callback(places is null ? null : AddPlaces(places, topJogadoresBar));
            }
        );
    }

    /// <summary>"#12", "#1000+", or a dash for a place that could not be read.</summary>
    public static string Numbered(string place) => place == PlaceNotRead ? place : "#" + place;

    /// <summary>Answers with a player's place, with <see cref="FarBehind"/> or with <see cref="PlaceNotRead"/>.</summary>
    public void MinhaPosicaoNoPlacar(string meuUid, Action<string> callbackPosicao, int expeditionID, bool isDayPontuation)
    {
        if (!BoardsReady)
            return;
        var board = BoardOf(expeditionID, isDayPontuation);
        board.Database.Get(
            board.PlaceOf(meuUid),
            place =>
                callbackPosicao(
                    place == null ? PlaceNotRead
                    : WholeNumber(place) <= LastNamedPlace ? place.ToString()
                    : FarBehind
                )
        );
    }

    /// <summary>
    /// Answers with the player's own score. The last one that was read stands in for one that is missing or can't be read. The answer is
    /// null when there is none to stand in.
    /// </summary>
    public void MinhaFamaNoPlacar(string meuUid, Action<BigInteger?> callbackFama, int expeditionID, bool isDayPontuation)
    {
        var board = BoardOf(expeditionID, isDayPontuation);
        if (!ValidUser)
            Answer(null);
        else if (initialized)
            board.Database.Get(board.ScoreOf(meuUid), Answer);

        void Answer(Node? score)
        {
            if (WholeNumber(score) is { } read)
                minhaFama[board] = read;
            callbackFama(minhaFama.TryGetValue(board, out var last) || score is not null ? last : null);
        }
    }

    /// <summary>Answers with anybody's score, with 0 when he has none, and with null when the read fails.</summary>
    public void PegarFamaDoPlayerNoPlacar(string userId, Action<long?> callback, int expeditionID, bool isDayPontuation)
    {
        if (!initialized)
            return;
        var board = BoardOf(expeditionID, isDayPontuation);
        board.Database.Get(board.ScoreOf(userId), score => callback(score is null ? null : WholeNumber(score) ?? 0));
    }

    /// <summary>
    /// Answers with a player's place on a region's board of days, with "" when he has none, or with <see cref="PlaceNotRead"/>.
    /// </summary>
    public void PegarRankDiasDoPlayer(string userId, int expeditionID, Action<string> callback)
    {
        if (!BoardsReady)
        {
            callback(PlaceNotRead);
            return;
        }
        var board = BoardOf(expeditionID, isDays: true);
        board.Database.Get(
            board.PlaceOf(userId),
            place =>
                callback(
                    place is null ? PlaceNotRead
                    : WholeNumber(place) != null ? place.ToString()
                    : ""
                )
        );
    }

    /// <summary>
    /// Answers with the player who got furthest in a region. Null if the board is empty, or he has no record. A read that fails is
    /// repeated as long as what shows him is there.
    /// </summary>
    public void PegarTopOne(SceneObject shownOn, Action<SocialPlayer?> callback, int expeditionID)
    {
        if (!initialized)
            return;
        var board = BoardOf(expeditionID, isDays: true);
        board.Database.Get(
            new Query(board.Places) { ByValue = true, First = 1 },
            places =>
            {
                if (places is [var first, ..])
                    PegarInformacoesDoPlayer(first.Key, shownOn, callback);
                else if (places is null && !shownOn.Destroyed)
                    After(World.Current.Real, BetweenRecordTries, () => PegarTopOne(shownOn, callback, expeditionID));
                else
                    callback(null);
            }
        );
    }

    BoardPaths BoardOf(int region, bool isDays) =>
        !isDays
            ? new(mainDatabase, "000-TopAll")
            : new(
                region switch
                {
                    1 => forestDatabase,
                    2 => neveDatabase,
                    _ => mainDatabase,
                },
                "000-DayRankAll"
            );

    static Query Page(string places, int startAt, int stopAt) =>
        new(places)
        {
            ByValue = true,
            From = startAt,
            To = stopAt,
        };

    /// <summary>Adds the players that are not known yet, and gives those back. A place that is no number is passed over.</summary>
    static OrderedDictionary<string, int> AddPlaces(IEnumerable<Node> places, OrderedDictionary<string, int> known)
    {
        OrderedDictionary<string, int> added = [];
        foreach (var place in places)
            if (int.TryParse(place.ToString(), CultureInfo.InvariantCulture, out var number) && known.TryAdd(place.Key, number))
                added[place.Key] = number;
        return added;
    }

    static long? WholeNumber(Node? node) => long.TryParse(node?.ToString(), CultureInfo.InvariantCulture, out var number) ? number : null;

    /// <summary>Where a board keeps its scores and its places.</summary>
    readonly record struct BoardPaths(Database Database, string Scores)
    {
        public string Places => $"{Scores}Pos/{Scores}Pos";

        public string ScoreOf(string userId) => $"{Scores}/{ValidadeName(userId)}";

        public string PlaceOf(string userId) => $"{Places}/{ValidadeName(userId)}";
    }
}
