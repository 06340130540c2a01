using static Ferrowick.PvpStatusType;

namespace Ferrowick;

/// <summary>One side of a duel: who he is, how he fares, and what he has already done.</summary>
public sealed class Duellist(SocialPlayer player, int debuffs)
{
    const int FatalLacerations = 4,
        Stink = 5;

    readonly HashSet<string> talents = [.. player.innateAbillities.Split(';', StringSplitOptions.RemoveEmptyEntries)],
        used = [];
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

    /// <summary>Less than none heals, and a heal knows no end.</summary>
    public void DealDamage(int damage)
    {
        curLife -= damage;
        Bar.Change(curLife);
    }

    // What he carries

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

    public void StartFedido() => Statuses.Add(FEDIDO, Stink);

    /// <summary>Answers whether it was one too many.</summary>
    public bool AddLaceration()
    {
        lacerations++;
        Statuses.Add(LACERATION);
        return lacerations >= FatalLacerations + (HasTalent(TalentId.DilacerateResist) ? 1 : 0);
    }

    // Talents and pets

    public bool HasTalent(string talent) => talents.Contains(talent);

    /// <summary>He has it, and it is not spent: each works once in a duel.</summary>
    public bool CanUse(string talent) => HasTalent(talent) && !used.Contains(talent);

    public bool Use(string talent) => HasTalent(talent) && used.Add(talent);

    public bool HasPet(string name) => pets.Exists(one => one.Pet.petName == name);

    public IEnumerable<Pet> Pets => pets.Select(one => one.Pet);

    /// <summary>The pet that flies beside him.</summary>
    public Pet? Flying => PetIn(1);

    public Pet? PetIn(int slot) => pets.Find(one => one.Slot == slot).Pet;

    public float PetValue(PetEffect effect) => pets.Where(one => one.Slot != 0).Sum(one => one.Pet.GetEffectValues(effect, one.Level + 1));

    /// <summary>Other players' programs write this text: what can't be read stays at home.</summary>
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

    // This turn, and what runs on

    internal int round,
        atkCount;
    internal bool brokenWeapon,
        helperCame,
        wingsSpent,
        wingsOpened;
    internal bool kaiokenOn,
        expansionOn;
    internal int kaiokenRounds,
        expansionCount;

    /// <summary>Parts of his damage: for the rest of the duel, and for his next blow.</summary>
    internal float rageOfRevengeExtraDamage,
        nextDamageExtra;
    internal bool nextDamageIsEspeonDamage,
        whiteDragonSecondChance;

    /// <summary>How many fifths of his life are gone, as his red dragon counts them.</summary>
    internal int LostFifths => ((float[])[0.8f, 0.6f, 0.4f, 0.2f]).Count(part => curLife <= totalLife * part);

    /// <summary>Blows landed on him since the player's last turn began.</summary>
    public int comboCount { get; internal set; }
}
