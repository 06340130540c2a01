namespace Ferrowick.Tests.Rewards;

public class KeepingTests
{
    [Fact]
    public void Rewards_and_running_timers_survive_a_restart()
    {
        using var game = new GameFixture();
        var now = new DateTime(2026, 3, 1, 12, 0, 0);
        game.Device.Now = () => now;
        foreach (
            var name in (string[])
                ["shark", "ice_wings", "Hair_26", "asta", "katana", "borda_agua", "background_neve", "pet_slot_4", "secret_order_acess"]
        )
            Hub.Recieve(name, 1);
        // The screens report that they are busy, so the chests and the die have to wait.
        (Hub.Calls.OpenChests, Hub.Calls.ThrowDie) = ((_, _) => false, _ => false);
        Hub.Recieve("bau_raro", 3);
        Hub.Recieve("golden_d_dice", 1);
        Hub.doubleRubyTime = 14_400;
        Hub.UnlockSkills(5);
        Hub.skillControllers[0].UseSkill();
        var before = Owned();
        game.Restart();
        (Hub.Calls.OpenChests, Hub.Calls.ThrowDie) = ((_, _) => false, _ => false);
        Assert.Equal(before, Owned());
        Assert.Equal(14_400, Hub.doubleRubyTime, 2.0);
        Assert.True(Hub.berserker);

        // Nothing more is saved, so the next start finds a save that is 100 seconds old.
        SaveGameManager.instance!.lockSave = true;
        now = now.AddSeconds(100);
        game.Restart();
        Assert.False(Hub.berserker);
        Assert.InRange(Hub.skillControllers[0].CooldownToUseAgain, 190, 200);

        Assert.True(game.Until(() => OpenChestScreenManager.instance != null, within: 1));
        Assert.Equal(3, Hub.totalRareChestsOpened);
        Assert.Equal(["golden_d_dice;1"], Hub.waitingRewards);
    }

    [Fact]
    public void A_reward_that_nobody_knows_lets_the_others_pass()
    {
        using var game = new GameFixture(from: new() { waitingRewards = ["moon_chest;1", "bau_raro;2", "nonsense"] });
        Assert.True(game.Until(() => OpenChestScreenManager.instance != null, within: 2));
        Assert.Equal(2, Hub.totalRareChestsOpened);
        Assert.Equal("moon_chest;1", Hub.waitingRewards[0]);
        Assert.Contains("reward moon_chest", Missing.Lines);
    }

    [Fact]
    public void An_opened_chest_is_saved_at_once_and_no_longer_waits_in_that_save()
    {
        using var game = new GameFixture();
        Hub.Recieve("bau_raro", 2);
        game.Play(0.1f);
        var saved = new SaveStore(game.Device.Folder!).Read();
        Assert.Equal((2, 0), (saved?.totalRareChestsOpened, saved?.waitingRewards.Count));
    }

    /// <summary>Everything that the rewards have changed, as texts that can be compared across a restart.</summary>
    static string[] Owned() =>
        [
            Listed(Hub.BuyedHairs),
            Listed(Hub.allBuyedArmors),
            Listed(Hub.allBuyedWeapons),
            Listed(Hub.bordas),
            Listed(Hub.backgrounds),
            Listed(Hub.allPlayerEffectiveItems),
            Listed(Hub.mountEvolves),
            Listed(Hub.wingEvolves),
            Listed(Hub.waitingRewards),
            $"{Hub.MountId} {Hub.WingId}",
            $"{Hub.unlockPetSlot3} {Hub.unlockPetSlot4} {Hub.globalOrderAcess}",
            $"{Hub.totalMountExtraDamage} {Hub.CombatPower}",
        ];

    static string Listed<T>(IEnumerable<T> entries) => string.Join(", ", entries);
}
