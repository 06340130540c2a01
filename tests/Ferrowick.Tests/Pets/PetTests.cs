namespace Ferrowick.Tests.Pets;

/// <summary>From the egg to a grown pet, by the rules alone.</summary>
public class PetTests
{
    readonly World world = new();
    readonly MainBehaviour hub;
    readonly List<string> refusals = [];

    public PetTests()
    {
        hub = world.AddHubWithoutScreen();
        hub.PossibilityCheck();
        hub.eggSlots = new() { [1] = true, [2] = false };
        hub.Calls.Warning += refusals.Add;
    }

    static EggSettings Egg(EggType kind, int growth, int love = 0, double left = 1000) => new(kind, left, love, growth, default);

    // The first draw picks the rarity, the second one the pet
    [Theory]
    [InlineData(EggType.DEMONIC, 0, 0, 0, "CuteCactus")]
    [InlineData(EggType.DEMONIC, 0, 0.999, 0.999, "Appa")]
    [InlineData(EggType.DEMONIC, 39, 0.9, 0, "Umbreon")]
    [InlineData(EggType.ANGELIC, 39, 0.9, 0, "Espeon")]
    [InlineData(EggType.ANGELIC, 39, 0.999, 0.999, "Samurai")]
    [InlineData(EggType.PRIMORDIAL, 38, 0.999, 0, "Armor")]
    [InlineData(EggType.PRIMORDIAL, 39, 0.999, 0, "Cube")]
    public void Kind_and_growth_decide_what_hatches(EggType kind, int growth, double rarity, double which, string pet)
    {
        world.Device.Random.Feed(rarity, which);
        Assert.Equal(pet, MainBehaviour.GetEggPet(Egg(kind, growth)));
    }

    [Fact]
    public void A_hatched_pet_stays_and_brings_orbs_each_time()
    {
        hub.hatchingEgg[1] = Egg(EggType.PRIMORDIAL, 39);
        world.Device.Random.Feed(0.999, 0);
        Assert.Equal(("Cube", 50), hub.Hatch(1) is var cube ? (cube.Pet.petName, cube.Orbs) : default);
        Assert.Equal(
            (50, 50, 1, false),
            (hub.Orbs(PetRarity.DIVINDADE), hub.Orbs(PetRarity.DEMONIACO), hub.totalOpenPrimordialEggs, hub.hatchingEgg.ContainsKey(1))
        );
        var grown = MainBehaviour.pets["Cube"];
        Assert.Equal((51, 1020), (grown.PetLevel(), grown.CP()));
        Assert.False(hub.TryEvolve(grown));

        hub.petsSettings["Worm"] = (48, 1);
        hub.hatchingEgg[1] = Egg(EggType.DEMONIC, 0);
        world.Device.Random.Feed(0, 0.2);
        var again = hub.Hatch(1);
        Assert.Equal(("Worm", 10, (48, 1)), (again.Pet.petName, hub.Orbs(PetRarity.COMUM), hub.petsSettings["Worm"]));
        Assert.Equal(0.01f, again.Pet.GetEffectValues(PetEffect.SANGRAMENTO_CHANCE, again.Pet.PetLevel()));
    }

    [Fact]
    public void Orbs_make_a_pet_stronger()
    {
        var (worm, samurai) = (MainBehaviour.pets["Worm"], MainBehaviour.pets["Samurai"]);
        (hub.petsSettings["Worm"], hub.petsSettings["Samurai"]) = ((24, 1), (0, 0));
        hub.SetOrbs(PetRarity.COMUM, 44);
        var power = hub.GetOnlineTotalStrenght(false);
        Assert.True(hub.TryEvolve(worm));
        Assert.Equal((power + 2, 29, 30), (hub.CombatPower, hub.Orbs(PetRarity.COMUM), worm.OrbsToEvolve));
        Assert.False(hub.TryEvolve(worm));

        // Secret pets have no orbs of their own.
        hub.SetOrbs(PetRarity.DIVINDADE, 5);
        Assert.True(hub.TryEvolve(samurai));
        Assert.Equal((0, 2), (hub.Orbs(PetRarity.DIVINDADE), samurai.PetLevel()));

        hub.petsSettings["Worm"] = (49, 1);
        Assert.Equal(0.04f, worm.GetEffectValues(PetEffect.SANGRAMENTO_CHANCE, worm.PetLevel()), 5);
        Assert.Equal(["not_enought_orbs"], refusals);
    }

    [Fact]
    public void Two_equip_slots_are_open_and_combat_power_or_a_reward_opens_more()
    {
        foreach (var name in (string[])["Worm", "Octopus", "Appa"])
            hub.petsSettings[name] = (0, 0);
        foreach (var name in hub.petsSettings.Keys.ToList())
            hub.TryEquip(MainBehaviour.pets[name]);
        Assert.Equal([1, 2, 0], hub.petsSettings.Values.Select(own => own.Slot));
        Assert.Equal(["dont_have_empty_slot"], refusals);

        // A reward may open a later slot first.
        hub.unlockPetSlot5 = true;
        hub.TryEquip(MainBehaviour.pets["Appa"]);
        hub.TryEquip(MainBehaviour.pets["Worm"]);
        Assert.Equal([0, 2, 5], hub.petsSettings.Values.Select(own => own.Slot));
        Assert.Equal("Appa", hub.PetIn(5)?.petName);

        hub.extraHeroesBaseStrenghtCP = 10_000;
        hub.UpdateCombatPower();
        // The power opens the slot only when the slots are checked.
        Assert.False(hub.IsPetSlotOpen(3));
        hub.OpenPetSlots();
        Assert.Equal((true, false), (hub.IsPetSlotOpen(3), hub.IsPetSlotOpen(4)));
    }

    // The last three values are the expected refusal, and the love and coins that are left.
    [Theory]
    [InlineData(EggType.DEMONIC, 0, 49, 0, "not_enough_love", 49, 0)]
    [InlineData(EggType.DEMONIC, 0, 57, 0, "", 7, 0)]
    [InlineData(EggType.DEMONIC, 24, 170, 0, "", 0, 0)]
    [InlineData(EggType.DEMONIC, 25, 175, 9, "not_enough_resources", 175, 9)]
    [InlineData(EggType.DEMONIC, 25, 175, 10, "", 0, 0)]
    [InlineData(EggType.PRIMORDIAL, 38, 240, 700, "", 0, 0)]
    [InlineData(EggType.PRIMORDIAL, 39, 240, 700, "wait_to_hatch", 240, 700)]
    public void Eggs_grow_by_love_and_from_level_25_also_cost_coins(
        EggType kind,
        int growth,
        int love,
        int coins,
        string refusal,
        int loveLeft,
        int coinsLeft
    )
    {
        (hub.gold, hub.hatchingEgg[1]) = (coins, Egg(kind, growth, love));
        Assert.Equal(refusal == "", hub.TryGrowthEgg(1, "gold"));
        Assert.Equal((refusal, loveLeft, coinsLeft), (string.Concat(refusals), hub.hatchingEgg[1].love, (int)hub.gold));
        Assert.Equal(refusal == "" ? growth + 1 : growth, hub.hatchingEgg[1].growthLevel);
    }

    [Fact]
    public void An_eggs_growth_can_be_paid_with_fragments()
    {
        hub.hatchingEgg[1] = Egg(EggType.ANGELIC, 38, 240);
        hub.SetFragments(Rarity.ULTRA_RARO, 20);
        Assert.False(hub.TryGrowthEgg(1, "fragmento_sr"));
        Assert.True(hub.TryGrowthEgg(1, "fragmento_ur"));
        Assert.Equal(8, hub.Fragments(Rarity.ULTRA_RARO));
    }

    [Fact]
    public void Five_videos_bring_an_egg_wherever_there_is_room()
    {
        var cloud = world.Add(new FirebaseManager());
        Videos.Play = watched => watched(true);
        for (var i = 0; i < 4; i++)
            hub.WatchToWinEgg(1);
        Assert.Equal((4, 0), (hub.videosToWinEgg, hub.hatchingEgg.Count));
        world.Device.Random.Feed(0.6);
        Watch();
        Assert.Equal(
            (0, EggType.ANGELIC, MainBehaviour.HoursToHatch),
            (hub.videosToWinEgg, hub.hatchingEgg[1].eggType, hub.hatchingEgg[1].timeToHatch)
        );

        // The incubator is taken now, so the next egg must wait in the queue.
        hub.videosToWinEgg = 4;
        Watch();
        Assert.Single(hub.eggsQueued);

        hub.gold = 15_000;
        hub.TryUnlockNewSlot(2);
        Assert.Equal((0, true, 2), ((int)hub.gold, hub.buyFirstIncubator, hub.GetFreeEggSlotIndex()));

        void Watch()
        {
            hub.WatchToWinEgg(1);
            SpinWait.SpinUntil(() => !cloud.Busy);
            world.Step(0);
        }
    }

    [Theory, InlineData(1, false, false), InlineData(2, true, false), InlineData(50, true, false), InlineData(51, true, true)]
    public void Conquered_lands_open_the_tab(int lands, bool shown, bool open)
    {
        hub.allBuyedLandUpgrades = MainBehaviour.landUpgrades.Keys.Take(lands).ToDictionary(land => land, _ => LandUpgrade.Steps);
        hub.ResetConqueredLandChache();
        hub.DelayedGeneralCheck();
        Assert.Equal((shown, open), (hub.unlockedPetsMenu, hub.canAcessPets));
    }

    [Fact]
    public void The_odds_that_the_player_reads_add_up_to_a_hundred()
    {
        foreach (var kind in Enum.GetValues<EggType>())
            for (var level = 1; level <= EggTable.Levels; level++)
                Assert.Equal(100, EggTable.Shares(kind, level).Sum(row => row.Percent));
    }
}
