using static Ferrowick.PvpStatusType;

namespace Ferrowick;

/// <summary>One side of a duel: who he is, how he fares, and what he has already done.</summary>
public sealed class Duellist(SocialPlayer player, int debuffs)
{
    public const int FatalLacerations = 4;
    const int StinkTurns = 5;

    readonly HashSet<string> talents = [.. player.innateAbillities.Split(';', StringSplitOptions.RemoveEmptyEntries)];
    readonly HashSet<string> used = [];
    readonly List<(Pet Pet, int Level, int Slot)> pets = [.. Read(player.equippedPets).DistinctBy(one => one.Pet)];

    public SocialPlayer Player { get; } = player;
    public VastoLord? Lord { get; } = VastoLord.Rows.GetValueOrDefault(player.uid);
    public Duellist Other { get; internal set; } = null!;

    /// <summary>Duels that he has already fought today: each takes a tenth of his power.</summary>
    public int Debuffs { get; } = debuffs;

    /// <summary>He fights on foot: his mount only comes to help.</summary>
    public string Recipe => Lord is { } lord ? Cast.Recipes[lord.Figure] : Player.Recipe(canBeMounted: false);

    /// <summary>A lord's name is the key of a text.</summary>
    public string Name => Lord is null ? Player.ShownName : World.Current.Texts[Player.name];

    /// <summary>The name of his wings, or "" when he has none.</summary>
    public string WingTag => Player.wing > 0 && Player.wing < LookTables.wings.Length ? LookTables.wings[Player.wing].wingTag : "";

    // His life

    public int totalLife { get; private set; }
    public int curLife { get; private set; }
    public bool died { get; internal set; }
    public LifeBar Bar { get; private set; } = new(0);
    public bool IsDown => curLife < 1;

    public void Prepare(int life)
    {
        totalLife = life;
        curLife = life;
        Bar = new(life);
    }

    /// <summary>A negative amount heals, also beyond <see cref="totalLife"/>.</summary>
    public void DealDamage(int damage)
    {
        curLife -= damage;
        Bar.Change(curLife);
    }

    // His statuses

    public PvpStatuses Statuses { get; } = new();
    public bool bleeding => bleedPercent > 0;
    public int bleedPercent { get; private set; }
    public int lacerations { get; private set; }
    public bool fedido => Statuses[FEDIDO] > 0;

    /// <summary>He begins to bleed, or bleeds more.</summary>
    public void BleedIncrease()
    {
        bleedPercent++;
        Statuses.Add(BLEED);
    }

    public void BleedResist()
    {
        bleedPercent = 0;
        Statuses.Set(BLEED, 0);
    }

    public void StartFedido() => Statuses.Add(FEDIDO, StinkTurns);

    /// <summary>Answers whether this laceration is the fatal one.</summary>
    public bool AddLaceration()
    {
        lacerations++;
        Statuses.Add(LACERATION);
        return lacerations >= FatalLacerations + (HasTalent(TalentId.DilacerateResist) ? 1 : 0);
    }

    // Talents and pets

    public bool HasTalent(string talent) => talents.Contains(talent);

    /// <summary>Whether he has a talent that works once in a duel, and has not spent it yet.</summary>
    public bool CanUse(string talent) => HasTalent(talent) && !used.Contains(talent);

    public bool Use(string talent) => HasTalent(talent) && used.Add(talent);

    public bool HasPet(string name) => pets.Exists(one => one.Pet.petName == name);

    public IEnumerable<Pet> Pets => pets.Select(one => one.Pet);

    /// <summary>The pet that flies beside him.</summary>
    public Pet? Flying => PetIn(1);

    public Pet? PetIn(int slot) => pets.Find(one => one.Slot == slot).Pet;

    public float PetValue(PetEffect effect) => pets.Where(one => one.Slot != 0).Sum(one => one.Pet.GetEffectValues(effect, one.Level + 1));

    /// <summary>Other players' programs write this text, so an entry that cannot be read is skipped.</summary>
    static IEnumerable<(Pet Pet, int Level, int Slot)> Read(string text)
    {
        foreach (var entry in text.Split('|'))
            if (
                entry.Split(';') is [var name, var level, var slot, ..]
                && MainBehaviour.pets.TryGetValue(name, out var pet)
                && int.TryParse(level, out var grown)
                && int.TryParse(slot, out var place)
            )
                yield return (pet, grown, place);
    }

    // The state of his turn, and of the talents that last longer

    internal int round;
    internal int atkCount;
    internal bool brokenWeapon;
    internal bool helperCame;
    internal bool wingsOpened;
    internal bool wingsSpent;
    internal bool kaiokenOn;
    internal int kaiokenRounds;
    internal bool expansionOn;
    internal int expansionCount;

    /// <summary>The share that is added to all his blows for the rest of the duel.</summary>
    internal float rageOfRevengeExtraDamage;

    /// <summary>The share that is added to his next blow.</summary>
    internal float nextDamageExtra;

    /// <summary>The next number over him has the picture of <see cref="PetId.Espeon"/> beside it.</summary>
    internal bool nextDamageIsEspeonDamage;

    /// <summary>His white dragon has rescued him already.</summary>
    internal bool whiteDragonSecondChance;

    /// <summary>How many fifths of his life are gone, as his red dragon counts them.</summary>
    internal int LostFifths => ((float[])[0.8f, 0.6f, 0.4f, 0.2f]).Count(part => curLife <= totalLife * part);

    /// <summary>Blows landed on him since the player's last turn began.</summary>
    public int comboCount { get; internal set; }
}
