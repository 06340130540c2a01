namespace Ferrowick.Tests.Pets;

/// <summary>The pets' tab, driven by clicks.</summary>
public class PetScreenTests
{
    static GameFixture Yard(bool wide = true, params string[] pets)
    {
        var save = new SaveFile
        {
            unlockedPetsMenu = true,
            canAcessPets = true,
            orbComum = 44,
        };
        foreach (var pet in pets)
            save.petSettings[pet] = (24, 0);
        var game = new GameFixture(wide, from: save);
        game.Click("Tab5");
        game.Play(0.5f);
        return game;
    }

    static void Turn(GameFixture game, string arrow)
    {
        game.Click(arrow);
        game.Play(0.1f);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_pet_is_selected_equipped_evolved_and_unequipped(bool wide)
    {
        using var game = Yard(wide, "Worm", "Octopus");
        List<string> refusals = [];
        Hub.Calls.Warning += refusals.Add;
        game.Click("CuteCactus");
        game.Click("PetSlot1");
        game.Click("PetSlot4");
        Assert.Equal(["dont_has_pet", "pet_slot_is_empty", "pet_slot_locked_cp4"], refusals);
        const float NearPlace = 250;
        Assert.InRange(Vector2.Distance(game.Named("PetSlot4").Position, game.Named("WarningScreen").Position), 0, NearPlace);

        game.Click("Octopus");
        game.Play(0.1f);
        game.Click("EquipButton");
        game.Click("EvolveButton");
        Assert.Equal(((25, 1), 29), (Hub.petsSettings["Octopus"], Hub.Orbs(PetRarity.COMUM)));
        game.Play(1);
        game.Click("EquipButton");
        Assert.Equal((25, 0), Hub.petsSettings["Octopus"]);

        game.Click("Tab0");
        game.Play(0.5f);
        Assert.Null(PetsScreenManager.instance);
        Assert.NotNull(game.Named("Stone"));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_toast_of_a_strangers_find_covers_no_arrow(bool wide)
    {
        using var game = Yard(wide);
        Turn(game, "NextScreen");
        var toast = MainCanvas.instance!.effectArea.Add(new ChestLogToast("Ann;player_got;le_hero"));
        game.Play(1);
        var arrow = game.Named("NextScreen");
        Assert.True(MainCanvas.Middle(toast).Y + toast.Height / 2 < MainCanvas.Middle(arrow).Y - arrow.Height / 2);
    }

    [Fact]
    public void An_egg_ripens_once_for_each_time_away_and_a_bought_reduction_shortens_it_at_once()
    {
        using var game = Yard();
        var now = DateTime.UtcNow;
        game.Device.Now = () => now;
        Battle.Day = 100;
        Hub.hatchingEgg[1] = new(EggType.DEMONIC, 9000, 0, 0, now);
        for (var left = 8000; left >= 6000; left -= 1000)
        {
            now = now.AddSeconds(1000);
            game.ComeBack(1000);
            game.Play(3);
            Assert.InRange(Hub.hatchingEgg[1].timeToHatch, left - 12, left);
        }

        Hub.storeUpgrades[13].level = 72;
        Hub.hatchingEgg[1] = Hub.hatchingEgg[1] with { timeToHatch = MainBehaviour.HoursToHatch };
        game.Play(1);
        Assert.InRange(Hub.hatchingEgg[1].timeToHatch, 0.49 * MainBehaviour.HoursToHatch, 0.5 * MainBehaviour.HoursToHatch);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void An_egg_is_stroked_raised_and_hatched(bool wide)
    {
        using var game = Yard(wide);
        Hub.hatchingEgg[1] = new(EggType.DEMONIC, 500, 40, 0, DateTime.UtcNow);
        Turn(game, "NextScreen");
        game.Click("Stroked");
        var input = game.World.Input;
        var at = input.Pointer * game.World.Stage.Scale;
        var down = game.World.Stage.PixelHeight - at.Y;
        input.Move(at.X, down);
        input.Press();
        // The first move only sets the point from which the way is measured.
        for (var i = 0; i <= 12; i++)
        {
            input.Move(at.X + 60 * (i % 2), down);
            game.World.Step(1 / 60f);
        }
        input.Release();
        game.Play(0.1f);
        Assert.Equal(52, Hub.hatchingEgg[1].love);
        game.Click("GrowthButton");
        Assert.Equal((2, 1), (Hub.hatchingEgg[1].love, Hub.hatchingEgg[1].growthLevel));

        Hub.hatchingEgg[1] = Hub.hatchingEgg[1] with { timeToHatch = 0 };
        game.Play(0.2f);
        game.Click("GrowthButton");
        game.Play(1.5f);
        // The egg was not tapped on the opening screen, so it is still in its incubator.
        game.Restart();
        game.Click("Tab5");
        game.Play(0.5f);
        Turn(game, "NextScreen");
        game.Click("GrowthButton");
        game.Play(1.5f);
        game.Click("OpeEggScreenManager");
        Assert.Equal((0, 1), (Hub.hatchingEgg.Count, Hub.petsSettings.Count));
        game.Play(3);
        game.Click("Confirm");
        game.Play(1);
        Turn(game, "PreviousScreen");
        Assert.Null(OpenEggScreenManager.instance);
        game.Click(Hub.petsSettings.Keys.Single());
        Assert.Equal(PetsScreenManager.instance!.selectedPet!.petName, Hub.petsSettings.Keys.Single());
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_payment_chooser_folds_to_the_chosen_payment_and_unfolds_again(bool wide)
    {
        using var game = Yard(wide);
        Hub.hatchingEgg[1] = new(EggType.DEMONIC, 500, 175, 25, DateTime.UtcNow);
        Hub.SetFragments(Rarity.RARO, 3);
        Turn(game, "NextScreen");
        var chooser = game.Named("ResourcesArea");
        game.Click("Toggles/fragmento_r");
        game.Click("HideResourcesBtn");
        // A press while it folds is ignored.
        ((Button)game.Named("ShowResourcesBtn")).Click();
        game.Play(0.5f);
        Assert.Equal((false, "3"), (chooser.Running, ((Text)game.Named("ShowResourcesBtn/Cost")).Value));

        Turn(game, "NextScreen");
        Turn(game, "PreviousScreen");
        game.Click("ShowResourcesBtn");
        game.Play(0.5f);
        Assert.Equal("Kit/segment-active", ((Button)game.Named("Toggles/fragmento_r")).Picture);
        game.Click("PayButton");
        Assert.Equal((26, 0), (Hub.hatchingEgg[1].growthLevel, Hub.Fragments(Rarity.RARO)));
    }

    [Fact]
    public void A_second_incubator_costs_coins_and_is_the_last()
    {
        using var game = Yard();
        Turn(game, "NextScreen");
        Turn(game, "NextScreen");
        game.Click("UnlockNewSlotButton");
        Assert.False(Hub.eggSlots[2]);
        Hub.gold = 15_000;
        game.Click("UnlockNewSlotButton");
        Assert.True(Hub.eggSlots[2]);
        game.Click("NewEggButton"); // the other half of a double click
        Assert.Null(VideoScreen.instance);
        game.Play(0.4f);
        game.Click("NewEggButton");
        Assert.NotNull(VideoScreen.instance);
        Assert.False(PetsScreenManager.instance!.Below<RoundButton>().Single(button => button.Name == "NextScreen").Running);
    }

    [Theory, InlineData(Language.En), InlineData(Language.Pt), InlineData(Language.Es), InlineData(Language.Ko)]
    public void Every_pet_has_its_texts_and_room_for_them(Language language)
    {
        using var game = Yard(wide: false, [.. PetTable.Rows.Select(pet => pet.petName)]);
        game.World.Texts.Language = language;
        foreach (var pet in PetTable.Rows)
        {
            PetsScreenManager.instance!.Select(pet);
            game.Play(0.05f);
            game.World.Stage.Picture().Dispose();
        }
        Assert.DoesNotContain(Missing.Lines, line => line.Contains("PVPPets/") || line.Contains("PetEffect/"));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_growth_button_stays_above_the_strip_of_the_chat(bool wide)
    {
        var oldEnoughForTheChat = new SaveFile
        {
            unlockedPetsMenu = true,
            canAcessPets = true,
            day = 500,
        };
        using var game = new GameFixture(wide, from: oldEnoughForTheChat);
        game.Play(8);
        game.Click("Tab5");
        game.Play(1);
        Hub.hatchingEgg[1] = new(EggType.DEMONIC, 500, 0, 0, DateTime.UtcNow);
        Turn(game, "NextScreen");

        var button = game.Named("GrowthButton");
        var strip = game.World.Below<ChatButton>().Single();
        Assert.True(strip.Running);
        Assert.True(button.Position.Y - button.Height / 2 >= strip.Position.Y + strip.Height / 2);
    }
}
