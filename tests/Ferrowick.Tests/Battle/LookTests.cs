/*
 * Checks that looks can be painted and that the player's recipe follows his level or his own
 * choice. A look becomes a recipe string, which the composer turns into a frame. The level bands
 * of the evolution table must also join without gap or overlap.
 */
namespace Ferrowick.Tests;

public class LookTests
{
    [Fact]
    public void Everything_that_can_be_worn_can_be_painted()
    {
        // One index feeds several slots at once; a mount index past the table falls back to "".
        // The appended look has negative, oversized and unknown values, and must still give a
        // picture.
        var looks = Enumerable
            .Range(0, LookTables.weapons.Length)
            .Select(i => new PlayerLook(i % 2, i, i, i, i, i, i, i, LookTables.mounts.Keys.ElementAtOrDefault(i) ?? ""))
            .Append(new(0, -3, 99, -1, 70, 500, -1, 9, "none of these"));
        foreach (var look in looks)
            Assert.False(Cast.Composer.Frame(look.Recipe(), Crop.Figure).IsEmpty);
        foreach (var stage in LookTables.playerEvolutions)
            Cast.Composer.Frame($"slim {stage.armor} {stage.weapon}", Crop.Figure);
    }

    [Fact]
    public void The_players_clothes_follow_his_level_until_he_switches_his_own_look_on()
    {
        var hub = new World().AddHubWithoutScreen();
        hub.PossibilityCheck();
        var first = hub.OwnRecipe;
        hub.AddHero(hub.heroesList[0], 9, fromLoad: false, recalculate: false);
        Assert.Equal((1, false), (hub.evolution_id, first == hub.OwnRecipe));
        hub.armor = 12;
        Assert.DoesNotContain("plate:ruby", hub.OwnRecipe);
        hub.applyLook = true;
        Assert.Contains("plate:ruby", hub.OwnRecipe);
        for (var i = 1; i < LookTables.playerEvolutions.Length; i++)
            Assert.Equal(LookTables.playerEvolutions[i - 1].reachLevelMax + 1, LookTables.playerEvolutions[i].reachLevelMin);
    }
}
