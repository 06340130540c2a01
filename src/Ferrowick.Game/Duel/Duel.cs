using static Ferrowick.PvpStatusType;

namespace Ferrowick;

/// <summary>
/// A duel between the player, A, and his opponent, B. It needs no screen: <see cref="Fight"/> says how long to wait
/// before it goes on, and <see cref="Seen"/> tells what there is to see and hear.
/// </summary>
public sealed partial class Duel
{
    // The shares by which a talent and two pets lengthen their owner's life.
    const float FatLife = 0.2f;
    const float OctopusLife = 0.05f;
    const float BearLife = 0.4f;

    const float FiveHitsChance = 0.1f;
    const float SlimePotHealing = 0.05f;

    readonly bool opponentHasOwnDebuffs;
    readonly IReadOnlyDictionary<string, float> boosts;
    readonly RandomSource random;

    public Duellist A { get; }
    public Duellist B { get; }
    public bool AnyoneDied => A.IsDown || B.IsDown;

    /// <summary>If both are down the player has lost.</summary>
    public bool Won => !A.IsDown;

    public Action<Sight> Seen { get; set; } = _ => { };

    /// <param name="duelsToday">How many the player has fought today before this one.</param>
    /// <param name="hisDuelsToday">The same of the opponent. None for a made-up one, who is then weakened like the player.</param>
    /// <param name="boosts">What the player has won in the bar for this duel, by attribute. Both duellists get them.</param>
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
        int Debuffs(int duels) => lord ? 0 : Math.Clamp(duels, 0, MainBehaviour.DuelsADay);
        A = new(me, Debuffs(duelsToday));
        B = new(opponent, Debuffs(hisDuelsToday ?? duelsToday));
        A.Other = B;
        B.Other = A;
        opponentHasOwnDebuffs = hisDuelsToday != null;
        A.Prepare(Life(A));
        B.Prepare(Life(B));
        if (lord)
            return;
        A.Statuses.Add(DEBUFF, duelsToday);
        B.Statuses.Add(DEBUFF, hisDuelsToday ?? duelsToday);
    }

    int Life(Duellist duellist)
    {
        var life = (int)MathF.Round(GetAttr(DuelAttr.Hp, duellist));
        if (duellist.HasTalent(TalentId.Fat))
            life += (int)MathF.Round(life * FatLife);
        life += (int)duellist.PetValue(PetEffect.HP);
        if (duellist.HasPet(PetId.Octopus))
            life += (int)(life * OctopusLife);
        if (duellist.HasPet(PetId.Bear))
            life += (int)(life * BearLife);
        return life;
    }

    /// <summary>Before the first turn, shows the talent and the pets that have lengthened his life.</summary>
    void ShowExtraLife(Duellist duellist)
    {
        TryTalent(TalentId.Fat, duellist);
        TryPet(PetId.Octopus, duellist);
        TryPet(PetId.Bear, duellist);
    }

    // Time. A blow or a throw lands later than it starts, so its landing waits in a queue while the turn goes on.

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
        foreach (var duellist in (Duellist[])[A, B])
            if (duellist.expansionOn)
                EndExpansion(duellist);
        B.Statuses.Clear();
    }

    // Chances and attributes

    // Every draw has a name: the attribute, talent or pet that it decides about, or one of DuelDraw.

    internal float Draw(string name) => random.Named(name);

    internal float Draw(string name, float least, float most) => random.Range(least, most, name);

    internal bool Roll(string name, float chance)
    {
        var drawn = random.Named(name);
        return chance > 0 && drawn <= chance;
    }

    /// <summary>An attribute of a duellist by his combat power, with his debuffs, the boosts and a lord's factors.</summary>
    internal float GetAttr(string attr, Duellist duellist) => GetAttr(attr, duellist.Player.totalDamage, duellist.Debuffs, duellist.Lord);

    internal float GetAttr(string attr, int power, int debuffs, VastoLord? lord = null, bool most = false)
    {
        var row = FighterTable.Row(power, debuffs);
        var value = FighterTable.attrs[attr][row];
        if (attr == DuelAttr.Damage)
            value = most ? FighterTable.MostDamage(row) : random.Range(value, FighterTable.MostDamage(row), attr);
        // All other attributes are chances, which keep their fractions.
        var whole = attr is DuelAttr.Hp or DuelAttr.HpRegen or DuelAttr.Damage or DuelAttr.CriticalDamage;
        if (whole)
            value = MathF.Round(value);
        value += value * boosts.GetValueOrDefault(attr);
        if (lord == null)
            return value;
        value *= lord.Factor(attr);
        return whole ? MathF.Truncate(value) : value;
    }

    /// <summary>The debuffs by which a blocked blow is drawn: the defender's own, and none for a made-up opponent.</summary>
    internal int ShieldDebuffs(Duellist duellist) => duellist == A || opponentHasOwnDebuffs ? duellist.Debuffs : 0;

    /// <summary>Rolls whether a chain that has had so many attacks gets another.</summary>
    /// <param name="byHand">False for wings and mounts, which talents do not help.</param>
    internal bool CanAtk(Duellist duellist, int atkCount, bool byHand = true)
    {
        if (atkCount == 0 || (byHand && atkCount == 1 && TrySteadyTalent(TalentId.Fighter, duellist)))
            return true;
        var fiveHits = byHand && duellist.HasTalent(TalentId.FiveHits);
        if (atkCount >= FighterTable.atkChances.Length)
        {
            if (fiveHits)
                Effect(EffectId.Of(TalentId.FiveHits), duellist);
            return false;
        }
        var chance = FighterTable.atkChances[atkCount][FighterTable.Row(duellist.Player.totalDamage, duellist.Debuffs)];
        return Roll(DuelDraw.NextAttack, chance + (fiveHits ? FiveHitsChance : 0));
    }

    // What is seen

    internal void Effect(string name, Duellist at, string state = EffectState.Play) => Seen(new(SightKind.EFFECT, at, name, State: state));

    internal void Pose(string name, Duellist at) => Seen(new(SightKind.POSE, at, name));

    internal void Sound(string name, Duellist at) => Seen(new(SightKind.SOUND, at, name));

    internal void Number(int amount, Duellist at, string picture = "", bool critical = false) =>
        Seen(new(SightKind.NUMBER, at, picture, amount, critical));

    internal void Miss(Duellist at) => Seen(new(SightKind.MISS, at, ""));

    /// <summary>Answers whether the duellist has brought a pet, and shows it at work if he has.</summary>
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
        Effect(EffectId.Of(talent), owner);
        return true;
    }

    /// <summary>The same for a talent that works in every turn: it is shown only the first time, or it would hide all the others.</summary>
    internal bool TrySteadyTalent(string talent, Duellist owner)
    {
        if (owner.Use(talent))
            Effect(EffectId.Of(talent), owner);
        return owner.HasTalent(talent);
    }

    internal static string PetPicture(string pet) => $"Images/UI/Pets/Pets/{pet}_small";

    // Life

    public void Heal(Duellist duellist, int amount, string picture, bool isFromRegeneration = false, bool canChangePicture = false)
    {
        if (isFromRegeneration && duellist.Use(TalentId.FastRegeneration))
        {
            amount *= 2;
            Effect(EffectId.Of(TalentId.FastRegeneration), duellist);
        }
        var pot = duellist.HasPet(PetId.SlimePot);
        if (pot)
            amount += (int)(amount * SlimePotHealing);
        if (duellist.Statuses[BURN] > 0)
            amount /= 2;
        Number(-amount, duellist, pot && canChangePicture ? PetPicture(PetId.SlimePot) : picture);
        if (canChangePicture)
            TryPet(PetId.SlimePot, duellist);
        duellist.DealDamage(-amount);
    }

    /// <summary>Damage that cannot be dodged, blocked or countered.</summary>
    internal void Hurt(Duellist duellist, int damage, string picture = "", bool critical = false)
    {
        Number(damage, duellist, picture, critical);
        duellist.DealDamage(damage);
        if (duellist.IsDown)
            Die(duellist);
    }

    internal void Die(Duellist duellist)
    {
        if (duellist.died)
            return;
        duellist.died = true;
        Sound("monstro_comum_morrendo", duellist);
        Pose(PoseId.Die, duellist);
        // The pig looks for coins only after the player's wins.
        if (duellist == B && Won)
            TryPet(PetId.GoldenPig, A);
    }
}
