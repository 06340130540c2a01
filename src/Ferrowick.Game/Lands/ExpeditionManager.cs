namespace Ferrowick;

/// <summary>The three regions, which of them is played, and what the player has reached in each.</summary>
public sealed partial class ExpeditionManager() : Single<ExpeditionManager>("Lands")
{
    /// <summary>Indexed by their ids.</summary>
    public IReadOnlyList<Expedition> expeditions { get; } = ExpeditionTable.Rows;

    public int CurrentExpedition { get; set; }
    public Expedition CurrentExpeditionSettings => expeditions[CurrentExpedition];

    public Expedition? GetExpedition(string expeditionName) => expeditions.FirstOrDefault(e => e.name == expeditionName);

    // These tables are keyed by the region's id. Only the current region is sure to have an entry; read others with GetValueOrDefault.
    public Dictionary<int, BigInteger> RubisBIExpeditions
    {
        get => WithCurrent(field, 0);
        set;
    } = [];
    public Dictionary<int, BigInteger> LagrimaExpeditions
    {
        get => WithCurrent(field, 0);
        set;
    } = [];
    public Dictionary<int, BigInteger> LagrimaWinOnRebirthBigExpedition
    {
        get => WithCurrent(field, 0);
        set;
    } = [];
    public Dictionary<int, float> LagrimaDiffExpeditions
    {
        get => WithCurrent(field, 0);
        set;
    } = [];

    /// <summary>The first region always has an entry, because much in the game opens with the best day there.</summary>
    public Dictionary<int, int> MaxReachedDayExpeditions
    {
        get => WithCurrent(field, 0);
        set
        {
            value.TryAdd(0, 0);
            field = value;
        }
    } = [];

    /// <summary>The count starts at 1, and saves and rankings hold it so.</summary>
    public Dictionary<int, BigInteger> KilledEnemiesExpedition
    {
        get => WithCurrent(field, 1);
        set;
    } = [];

    Dictionary<int, T> WithCurrent<T>(Dictionary<int, T> table, T start)
    {
        table.TryAdd(CurrentExpedition, start);
        return table;
    }
}
