namespace Ferrowick.Tests.Skills;

public class Look
{
    [Fact]
    public void Pictures()
    {
        foreach (var wide in new[] { true, false })
        {
            using var game = new GameFixture(wide);
            game.Picture($"/tmp/boosts/new-{wide}.png");
            Hub.UnlockSkills(50);
            Hub.doubleRubyTime = 10000;
            game.Play(0.3f);
            game.Picture($"/tmp/boosts/ready-{wide}.png");
            game.Click("BERSERK");
            game.Play(8);
            Hub.skillControllers[1].CooldownToUseAgain = 200;
            game.Play(0.1f);
            game.Picture($"/tmp/boosts/work-{wide}.png");
            game.Click("DoubleAttack");
            game.Play(2);
            game.Picture($"/tmp/boosts/video-{wide}.png");
            game.Play(3);
            Hub.Recieve("Hair_26", 1);
            Hub.Recieve("mimic", 1);
            game.Play(0.8f);
            game.Picture($"/tmp/boosts/win-{wide}.png");
        }
    }
}
