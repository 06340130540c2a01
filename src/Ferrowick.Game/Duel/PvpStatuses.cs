namespace Ferrowick;

/// <summary>The statuses that a duellist can have, each counted in stacks.</summary>
public enum PvpStatusType
{
    NULL,
    LACERATION,
    BLEED,
    DEBUFF,
    REVENGE,
    FEDIDO,
    DEFENSE,
    CRITICAL_CHANCE,
    LACERATION_CHANCE,
    REGENERATION_INCREASE,
    CRITICAL_DAMAGE_INCREASE,
    BURN,
    FLEE_CHANCE_INCREASE,
    INCREASE_NEXT_TURN_DAMAGE,
    BLEED_RESIST,
    INCREASE_DAMAGE_DRAGON,
    FLEE_DECREASE_DRAGON,
    MONKEY_CRITICAL_CHANCE,
    BRAIN_CRITICAL_CHANCE,
    BLEED_TRAP_INCREASE,
}

/// <summary>The stacks of one duellist, the only place where they are counted.</summary>
public sealed class PvpStatuses
{
    const int MostRevenge = 6;

    readonly Dictionary<PvpStatusType, int> stacks = [];

    /// <summary>Raised after every change, for the icons.</summary>
    public event Action? Changed;

    public int this[PvpStatusType status] => stacks.GetValueOrDefault(status);

    public void Add(PvpStatusType status, int count = 1) => Set(status, this[status] + count);

    public void Remove(PvpStatusType status) => Set(status, this[status] - 1);

    public void Set(PvpStatusType status, int count)
    {
        if (status == PvpStatusType.REVENGE)
            count = Math.Min(count, MostRevenge);
        if (count > 0)
            stacks[status] = count;
        else
            stacks.Remove(status);
        Changed?.Invoke();
    }

    public void Clear()
    {
        stacks.Clear();
        Changed?.Invoke();
    }

    /// <summary>
    /// What the stacks add to a chance, a heal or a blow. 0 for those that <see cref="Hit"/> works out anew at every blow.
    /// </summary>
    public float Value(PvpStatusType status) =>
        this[status]
        * status switch
        {
            PvpStatusType.DEFENSE => 0.02f,
            PvpStatusType.LACERATION_CHANCE or PvpStatusType.FLEE_CHANCE_INCREASE => 0.01f,
            PvpStatusType.CRITICAL_CHANCE or PvpStatusType.REGENERATION_INCREASE or PvpStatusType.CRITICAL_DAMAGE_INCREASE => 0.1f,
            PvpStatusType.BLEED_RESIST => 0.25f,
            PvpStatusType.BURN => 1,
            _ => 0,
        };

    /// <summary>The number beside the icon.</summary>
    public string Text(PvpStatusType status) => (status == PvpStatusType.FLEE_DECREASE_DRAGON ? "-" : "") + this[status];
}
