namespace Ferrowick.Tests.Rewards;

public class MountTests
{
    readonly MainBehaviour hub = new World().AddHubWithoutScreen();

    [Theory]
    [InlineData("pecopeco", 0, Attr.CP, 5, 14)]
    [InlineData("pecopeco", 3, Attr.CP, 50, 50)]
    [InlineData("shark", 0, Attr.CP, 200, 200)] // An ultra rare mount starts with its first star.
    [InlineData("shark", 1, Attr.CP, 200, 500)]
    [InlineData("monarch", 0, Attr.CP, 1500, 1500)]
    [InlineData("javali", 0, Attr.ATK, 0.14, 0.21)]
    [InlineData("javali", 2, Attr.ATK, 0.28, 0.3976)]
    [InlineData("ancient_dragon", 0, Attr.ATK, 8.52, 8.52)]
    [InlineData("carroca", 1, Attr.ENEMIES_SPAWN_SPEED, 16, 20)]
    [InlineData("shark", 2, Attr.ENEMIES_SPAWN_SPEED, 26, 30)]
    [InlineData("cerberus", 1, Attr.ONLINE_DAMAGE, 0.75, 1)]
    [InlineData("cerberus", 3, Attr.REBIRTH_SIMULATION, 9900, 9900)]
    [InlineData("cerberus", 1, Attr.DEF, 0, 0)]
    public void A_mounts_attributes_follow_its_rarity_and_stars(string name, int stars, Attr attr, double now, double next)
    {
        hub.mountEvolves[name] = stars;
        var mount = MainBehaviour.effectiveItems[name];
        Assert.Equal((now, next), (Math.Round(mount.GetAttr(attr), 4), Math.Round(mount.GetAttr(attr, getNextLevel: true), 4)));
    }

    [Fact]
    public void A_new_mount_and_each_star_bring_what_was_shown_before()
    {
        foreach (var item in MainBehaviour.effectiveItems.Values)
        {
            var promised = Values(item.ShownAttr);
            hub.Recieve(item.name, 1);
            Assert.Equal(promised, Values(attr => item.GetAttr(attr)));
            while (item.Stars < EffectiveItem.MostStars)
            {
                promised = Values(attr => item.GetAttr(attr, getNextLevel: true));
                hub.SetFragments(item.rarity, MainBehaviour.FragmentToEvolve(item.rarity));
                hub.Evolve(item);
                Assert.Equal(promised, Values(attr => item.GetAttr(attr)));
            }

            static float[] Values(Func<Attr, float> read) =>
                [read(Attr.CP), read(Attr.ATK), read(Attr.ATK_SPEED), read(Attr.ENEMIES_SPAWN_SPEED)];
        }
    }

    [Fact]
    public void Another_players_mount_counts_by_the_stars_in_his_record()
    {
        hub.mountEvolves["shark"] = 3;
        hub.wingEvolves["ice_wings"] = 3;
        var (shark, wings) = (MainBehaviour.effectiveItems["shark"], MainBehaviour.effectiveItems["ice_wings"]);
        Assert.Equal(
            (3.75f, 11700, 0.5f),
            (
                shark.GetAttr(Attr.ONLINE_DAMAGE, new Dictionary<string, int> { ["shark"] = 1 }),
                shark.GetAttr(Attr.REBIRTH_SIMULATION, new Dictionary<string, int> { ["shark"] = 1 }),
                wings.GetAttr(Attr.ONLINE_DAMAGE, new Dictionary<string, int> { ["ice_wings"] = 2 })
            )
        );
    }

    [Fact]
    public void A_mount_with_three_stars_cannot_evolve()
    {
        var hen = MainBehaviour.effectiveItems["pecopeco"];
        Assert.False(hen.CanEvolve());
        hub.SetFragments(Rarity.NORMAL, 300);
        Assert.True(hen.CanEvolve());
        hub.mountEvolves["pecopeco"] = 3;
        Assert.False(hen.CanEvolve());
    }

    [Fact]
    public void A_land_that_counts_heroes_or_evolved_buildings_pays_from_the_moment_they_are_there()
    {
        hub.allBuyedLandUpgrades["t_gerais_000000150"] = LandUpgrade.Steps;
        hub.allBuyedLandUpgrades["t_construcao_0020"] = LandUpgrade.Steps;
        hub.AddBuilding(hub.Buildings["javali"], 1000, fromLoad: false, recalculate: true);
        var before = hub.rubiesPerSecond;
        hub.AddHero(hub.Heroes["mendigo"], 1, fromLoad: false, recalculate: true);
        Assert.InRange(hub.rubiesPerSecond, before + 1, before * 100);

        before = hub.rubiesPerSecond;
        Assert.True(hub.TryEvolve(hub.Buildings["javali"]));
        Assert.InRange(hub.rubiesPerSecond, before * 6, before * 1000);

        // One step on the map, and a legend, whose land multiplies all damage
        before = hub.rubiesPerSecond;
        hub.horns = 1_000_000;
        hub.allBuyedLandUpgrades["t_construcao_07"] = 1;
        Assert.True(hub.Reconquest(MainBehaviour.landUpgrades["t_construcao_07"]));
        Assert.InRange(hub.rubiesPerSecond, before + 1, before * 100);

        hub.allBuyedLandUpgrades["t_gerais_000000126"] = LandUpgrade.Steps;
        hub.GiveHero("meruem");
        var power = hub.CombatPower;
        hub.UpdateCombatPower();
        Assert.Equal(power, hub.CombatPower);
    }
}
