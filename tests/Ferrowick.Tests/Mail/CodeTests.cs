/*
 * Redeems codes through the options screen against a simulated cloud, where a code is a record
 * under 000-Codes whose text names the reward. Confirm hands the code over, Play lets the cloud's
 * answer arrive, and only then are gold, warnings and records checked.
 */
namespace Ferrowick.Tests.Mail;

public sealed class CodeTests
{
    static InputField Confirm(GameFixture game, string code)
    {
        // Enter comes first, since the screen and its static instance are those of the player
        // entered last.
        game.Enter();
        OptionsScreenManager.Show();
        var field = new InputField("RedeemField", "", Lettering.Body) { Value = code };
        OptionsScreenManager.instance!.CheckCode(field);
        return field;
    }

    [Fact]
    public void Of_two_players_with_one_code_exactly_one_gets_it_also_if_he_closes_the_options()
    {
        using var cloud = new CloudFixture(kept: false);
        GameFixture[] players = [cloud.Join(), cloud.Join()];
        cloud.Records.Set("000-Codes/SOUP", "gold x 100");
        foreach (var player in players)
        {
            Confirm(player, " SOUP ");
            OptionsScreenManager.instance!.Destroy();
        }
        cloud.Play(0.2f);
        // Either player may win, so the amounts are sorted before they are compared.
        Assert.Equal([0, 100], players.Select(player => player.Ask(() => (int)Hub.gold)).Order());
        Assert.False(cloud.Records.Get("000-Codes/SOUP").Exists);
    }

    [Fact]
    public void Six_wrong_codes_lock_the_field_for_five_minutes()
    {
        using var game = new GameFixture();
        game.Records.Set("000-Codes/SOUP", "gold x 100");
        List<string> warnings = [];
        Hub.Calls.Warning += warnings.Add;
        foreach (var code in (string[])["soup", "SOUP/", "../000-Codes", " ", "SO\u0001UP", "X", "SOUP"])
        {
            var field = Confirm(game, code);
            game.Play(0.1f);
            Assert.Equal("", field.Value);
        }
        // The seventh code is right, but six failures already stand against it.
        Assert.Equal([.. Enumerable.Repeat("wrong_code", 6), "too_many_times"], warnings);

        game.World.TimeScale = 1000;
        // 0.32 seconds at scale 1000 make 320, just past the 300 of the lock.
        game.Play(0.32f);
        game.World.TimeScale = 1;
        var before = Hub.gold;
        Confirm(game, "SOUP");
        game.Play(0.1f);
        Assert.Equal(before + 100, Hub.gold);
    }
}
