using static Ferrowick.PvpStatusType;

namespace Ferrowick;

/// <summary>
/// A duel between the player, A, and another one, B. It needs no screen: <see cref="Fight"/> says how long to wait before it goes on, and <see cref="Seen"/> what there is to see.
/// </summary>
public sealed partial class Duel
{
    readonly IReadOnlyDictionary<string, float> boosts;
    readonly RandomSource random;

    public Duellist A { get; }
    public Duellist B { get; }
    public bool AnyoneDied => A.IsDown || B.IsDown;

    /// <summary>If both are down the player has lost.</summary>
    public bool Won => !A.IsDown;

    public Action<Sight> Seen { get; set; } = _ => { };

    /// <param name="duelsToday">that the player has fought before this one</param>
    /// <param name="hisDuelsToday">of the other one; nobody knows them for one who was made up</param>
    /// <param name="boosts">what the player has won in the bar for this duel, by attribute. Both fight with them</param>
    public Duel(
        SocialPlayer me,
        SocialPlayer opponent,
        RandomSource random,
        int duelsToday = 0,
        int? hisDuelsToday = null,
        IReadOnlyDictionary<string, float>? boosts = null
    )
    {
        this.random = random;
        this.boosts = boosts ?? new Dictionary<string, float>();
        var lord = VastoLord.Rows.ContainsKey(opponent.uid);
        int Debuffs(int duels) => lord ? 0 : Math.Clamp(duels, 0, MostDebuffs);
        (A, B) = (new(me, Debuffs(duelsToday)), new(opponent, Debuffs(hisDuelsToday ?? duelsToday)));
        (A.Other, B.Other) = (B, A);
        knowsHisDay = hisDuelsToday != null;
        A.Prepare(Life(A));
        B.Prepare(Life(B));
        if (lord)
            return;
        A.Statuses.Add(DEBUFF, duelsToday);
        B.Statuses.Add(DEBUFF, hisDuelsToday ?? duelsToday);
    }

    const int MostDebuffs = 3;
    readonly bool knowsHisDay;

    int Life(Duellist x)
    {
        var life = (int)MathF.Round(GetAttr(DuelAttr.Hp, x));
        if (x.HasTalent(TalentId.Fat))
            life += (int)MathF.Round(life * 0.2f);
        life += (int)x.PetValue(PetEffect.HP);
        if (x.HasPet(PetId.Octopus))
            life += (int)(life * 0.05f);
        if (x.HasPet(PetId.Bear))
            life += (int)(life * 0.4f);
        return life;
    }

    /// <summary>Before the first turn, the spectators learn why a life bar is longer than its owner's power says.</summary>
    void ShowExtraLife(Duellist x)
    {
        TryTalent(TalentId.Fat, x);
        TryPet(PetId.Octopus, x);
        TryPet(PetId.Bear, x);
    }

    // Time. Blows are on their way while their fighters go on

    readonly PriorityQueue<Action, (double Due, int Order)> coming = new();
    double now;
    int order;

    void After(double seconds, Action happens) => coming.Enqueue(happens, (now + seconds, order++));

    /// <summary>The whole fight, as seconds to wait. It ends when someone is down.</summary>
    public IEnumerable<float> Fight()
    {
        foreach (var pause in Turns())
        {
            var end = now + pause;
            while (coming.TryPeek(out var happens, out var at) && at.Due <= end)
            {
                coming.Dequeue();
                if (at.Due > now)
                    yield return (float)(at.Due - now);
                now = at.Due;
                happens();
            }
            if (end > now)
                yield return (float)(end - now);
            now = end;
        }
        foreach (var x in (Duellist[])[A, B])
            if (x.expansionOn)
                EndExpansion(x);
        B.Statuses.Clear();
    }

    // Chances and attributes

    internal float Draw() => random.Value;

    internal float Draw(float least, float most) => random.Range(least, most);

    internal bool Roll(float chance)
    {
        var drawn = random.Value;
        return chance > 0 && drawn <= chance;
    }

    /// <summary>What a duellist's power gives him.</summary>
    internal float GetAttr(string attr, Duellist x) => GetAttr(attr, x.Player.totalDamage, x.Debuffs, x.Lord);

    internal float GetAttr(string attr, int power, int debuffs, VastoLord? lord = null, bool most = false)
    {
        var row = FighterTable.Row(power, debuffs);
        var value = FighterTable.attrs[attr][row];
        if (attr == DuelAttr.Damage)
            value = most ? FighterTable.MostDamage(row) : random.Range(value, FighterTable.MostDamage(row));
        var points = attr is DuelAttr.Hp or DuelAttr.HpRegen or DuelAttr.Damage or DuelAttr.CriticalDamage; // the others are chances
        if (points)
            value = MathF.Round(value);
        value += value * boosts.GetValueOrDefault(attr);
        if (lord == null)
            return value;
        value *= lord.Factor(attr);
        return points ? MathF.Truncate(value) : value;
    }

    /// <summary>A shield goes by the day of whoever holds it. One who was made up has had none.</summary>
    internal int ShieldDebuffs(Duellist x) => x == A || knowsHisDay ? x.Debuffs : 0;

    /// <summary>Whether the next attack of a row comes.</summary>
    /// <param name="byHand">not by his wings or his mount, which have no talents</param>
    internal bool CanAtk(Duellist x, int atkCount, bool byHand = true)
    {
        if (atkCount == 0 || (byHand && atkCount == 1 && TrySteadyTalent(TalentId.Fighter, x)))
            return true;
        var fiveHits = byHand && x.HasTalent(TalentId.FiveHits);
        if (atkCount >= FighterTable.atkChances.Length)
        {
            if (fiveHits)
                Effect("five_hits_Anim", x, "FiveHits");
            return false;
        }
        return Roll(FighterTable.atkChances[atkCount][FighterTable.Row(x.Player.totalDamage, x.Debuffs)] + (fiveHits ? 0.1f : 0));
    }

    // What is seen

    internal void Effect(string name, Duellist at, string state = "Play") => Seen(new(SightKind.EFFECT, at, name, State: state));

    internal void Pose(string name, Duellist at) => Seen(new(SightKind.POSE, at, name));

    internal void Sound(string name, Duellist at) => Seen(new(SightKind.SOUND, at, name));

    internal void Number(int amount, Duellist at, string picture = "", bool critical = false) =>
        Seen(new(SightKind.NUMBER, at, picture, amount, critical));

    internal void Miss(Duellist at) => Seen(new(SightKind.MISS, at, ""));

    /// <summary>Lets a pet do its part where all can see it, if the duellist has brought it. Answers whether he has.</summary>
    internal bool TryPet(string pet, Duellist owner)
    {
        if (!owner.HasPet(pet))
            return false;
        Seen(new(SightKind.PET, owner, pet));
        return true;
    }

    /// <summary>Answers whether the duellist has a talent, and shows it at work if he has.</summary>
    internal bool TryTalent(string talent, Duellist owner)
    {
        if (!owner.HasTalent(talent))
            return false;
        Effect($"{talent}_Anim", owner);
        return true;
    }

    /// <summary>The same for a talent that works in every turn: it is shown only the first time, or it would hide all the others.</summary>
    internal bool TrySteadyTalent(string talent, Duellist owner)
    {
        if (owner.Use(talent))
            Effect($"{talent}_Anim", owner);
        return owner.HasTalent(talent);
    }

    internal static string PetPicture(string pet) => $"Images/UI/Pets/Pets/{pet}_small";

    // Life

    public void Heal(Duellist x, int amount, string picture, bool isFromRegeneration = false, bool canChangePicture = false)
    {
        if (isFromRegeneration && x.Use(TalentId.FastRegeneration))
        {
            amount *= 2;
            Effect("fast_regeneration_Anim", x);
        }
        var pot = x.HasPet(PetId.SlimePot);
        if (pot)
            amount += (int)(amount * 0.05f);
        if (x.Statuses[BURN] > 0)
            amount /= 2;
        Number(-amount, x, pot && canChangePicture ? PetPicture(PetId.SlimePot) : picture);
        if (canChangePicture)
            TryPet(PetId.SlimePot, x);
        x.DealDamage(-amount);
    }

    /// <summary>Damage that nothing can turn away.</summary>
    internal void Hurt(Duellist x, int damage, string picture = "", bool critical = false)
    {
        Number(damage, x, picture, critical);
        x.DealDamage(damage);
        if (x.IsDown)
            Die(x);
    }

    internal void Die(Duellist x)
    {
        if (x.died)
            return;
        x.died = true;
        Sound("monstro_comum_morrendo", x);
        Pose("Die", x);
        // The pig looks for coins only after the player's wins.
        if (x == B && Won)
            TryPet(PetId.GoldenPig, A);
    }
}
