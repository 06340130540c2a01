namespace Ferrowick.Tests.Shell;

public class DialogTests
{
    readonly List<bool> answers = [];

    void AskForRebirth() => RebirthQuestion.Show(journey: false, answers.Add);

    [Theory, InlineData(true), InlineData(false)]
    public void A_video_doubles_the_tears_and_without_one_the_plain_button_still_works(bool watched)
    {
        using var game = new GameFixture();
        Action<bool> video = _ => { };
        Videos.Play = answer => video = answer;
        Hub.LagrimaWinOnRebirth = 21;
        AskForRebirth();
        game.Play(0.4f);

        game.Click("Rebirthx2");
        game.Click("Rebirthx2");
        Assert.Empty(answers);
        video(watched);
        Assert.Equal(watched ? 42 : 21, Hub.LagrimaWinOnRebirth);
        if (!watched)
            game.Click("Rebirth");
        Assert.Equal([true], answers);
        game.Play(0.6f);
        Assert.Null(MsgScreenManager.instance);
    }

    [Fact]
    public void A_hand_that_is_still_busy_answers_no_question_that_comes_under_it()
    {
        using var game = new GameFixture(wide: false);
        AskForRebirth();
        for (var press = 0; press < 6; press++)
        {
            game.Play(0.3f);
            game.TryClick(game.Named("Rebirth"));
        }
        Assert.Equal([], answers);
        game.Play(0.5f);
        game.Click("Rebirth");
        Assert.Equal([true], answers);
    }

    [Fact]
    public void The_question_before_a_regions_boss_takes_yes_again_until_its_caller_closes_it()
    {
        using var game = new GameFixture(wide: false);
        RegionBossQuestion.Show(expeditionID: 1, answers.Add);
        game.Play(0.4f);
        game.Click("AttackBtn");
        Lands.CurrentTimeToBattleBoss = ExpeditionManager.timeToBattleBoss - 192;
        game.Play(0.1f);
        Assert.Equal("Portal opens in 3:12", ((Text)game.Named("TimerArea")).Value);
        game.Click("AttackBtn");
        Assert.Equal([true, true], answers);
        Assert.Equal(Lands.expeditions[1].bossLife, Hub.expeditionBossLife[1]);
        MsgScreenManager.instance!.Hide();
        game.Play(0.6f);
        Assert.Null(MsgScreenManager.instance);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_tap_beside_a_question_says_no_where_that_is_allowed(bool allowed)
    {
        using var game = new GameFixture();
        if (allowed)
            AskForRebirth();
        else
            Question.Show("rebirth", "rebirth_msg", "no", "yes", answers.Add);
        game.Play(0.4f);
        game.World.Input.Move(20, 500);
        game.World.Input.Press();
        game.Play(0.05f);
        game.World.Input.Release();
        game.Play(0.05f);
        Assert.Equal(allowed ? [false] : [], answers);
        if (allowed)
            return;
        game.Click("NoButton");
        Assert.Equal([false], answers);
    }

    [Fact]
    public void A_question_takes_no_answer_during_a_comic_and_does_not_open_during_a_rebirth()
    {
        using var game = new GameFixture();
        AskForRebirth();
        game.Play(0.4f);
        Hub.ComicShown = true;
        game.Click("Rebirth");
        MsgScreenManager.instance!.Hide();
        game.Play(0.6f);
        Assert.Empty(answers);
        Hub.ComicShown = false;
        game.Click("Close");
        game.Play(0.6f);
        Assert.Equal([false], answers);

        Hub.rebirthing = true;
        AskForRebirth();
        Assert.Null(MsgScreenManager.instance);
    }
}
