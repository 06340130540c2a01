namespace Ferrowick;

/// <summary>The three lands, which of them is played, and what the player has reached in each.</summary>
public sealed partial class ExpeditionManager() : Single<ExpeditionManager>("Lands")
{
    public IReadOnlyList<Expedition> expeditions { get; } = ExpeditionTable.Rows; // a land stands at its id

    public int CurrentExpedition { get; set; }
    public Expedition CurrentExpeditionSettings => expeditions[CurrentExpedition];

    public Expedition? GetExpedition(string expeditionName) => expeditions.FirstOrDefault(e => e.name == expeditionName);

    // By land id. The land that is played always has an entry; another reads as 0 with GetValueOrDefault.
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
    public Dictionary<int, int> MaxReachedDayExpeditions
    {
        get => WithCurrent(field, 0);
        set;
    } = [];
    public Dictionary<int, BigInteger> KilledEnemiesExpedition
    {
        get => WithCurrent(field, 1);
        set;
    } = []; // the count starts at 1, and rankings have always shown it so

    Dictionary<int, T> WithCurrent<T>(Dictionary<int, T> table, T start)
    {
        table.TryAdd(CurrentExpedition, start);
        return table;
    }
}
