namespace Ferrowick.Tests;

/// <summary>Presses random buttons in a rich town. No error may occur, and a restart must restore the same state.</summary>
public class AnyPlayTests
{
    const int Presses = 500;

    [Theory, InlineData(1), InlineData(2), InlineData(3), InlineData(4)]
    public void Whatever_is_pressed_nothing_breaks_and_nothing_is_lost(int seed)
    {
        var chance = new Random(seed);
        using var game = new GameFixture(wide: seed % 2 == 0);
        game.Restart(meanwhile: () => game.Device.Now = () => new(2025, 3, 5, 12, 0, 0));
        MemberTests.Enrich();
        game.Device.Random = new(seed);
        var trail = new List<string>();
        // A rebirth and a fast advance are played to their end, because nothing is saved during them. So is a duel: leaving it has a price.
        for (var press = 0; press < Presses || Hub.rebirthing || Hub.fastAdvancing || Hub.Duelling; press++)
        {
            var buttons = game.World.Below<Button>().Where(button => button.Running).ToList();
            var button = buttons[chance.Next(buttons.Count)];
            trail.Add(button.Where);
            game.TryClick(button);
            game.Play(0.05f + chance.NextSingle());
            if (press % 250 == 249)
                game.World.Stage.Picture().Dispose(); // drawing can raise errors too
            if (game.World.Errors.Count > 0)
                Assert.Fail($"{game.World.Errors[0].Error}\nafter {string.Join("\n", trail.TakeLast(5))}");
        }
        MemberTests.AssertSameAfterRestart(game);
    }
}
