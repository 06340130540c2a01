using Ferrowick.Cloud;

namespace Ferrowick.Tests;

/// <summary>Copies of the save are uploaded automatically, never replace a longer game unasked, and can restore a lost save.</summary>
public sealed class SaveCopyTests : IDisposable
{
    readonly GameFixture game = new();
    DateTime now = new(2026, 3, 4, 12, 0, 0);

    static FirebaseManager Cloud => FirebaseManager.instance!;
    static SaveGameManager Saves => SaveGameManager.instance!;

    public SaveCopyTests() => game.Device.Now = () => now;

    public void Dispose() => game.Dispose();

    /// <summary>Saves with this many horns, which mark the copy, and answers whether it was uploaded.</summary>
    bool Save(int horns, bool force = false, bool manual = false)
    {
        bool? copied = null;
        Hub.horns = horns;
        Saves.Save(uploadToCloud: true, force, done => copied = done, manual);
        Assert.True(game.Until(() => copied != null, 1));
        return copied!.Value;
    }

    /// <summary>The horns in the copy whose name has this suffix, or -1 when there is no such copy.</summary>
    int? Horns(string suffix)
    {
        int? horns = null;
        Cloud.LoadFromPath(Cloud.GetUserID + suffix, bytes => horns = bytes == null ? -1 : int.Parse(SaveFormat.Unpack(bytes).totalHorns));
        game.Until(() => horns != null, 1);
        return horns;
    }

    [Fact]
    public void A_copy_is_uploaded_once_a_minute_and_a_backup_every_three_days()
    {
        Assert.True(Save(1));
        now = now.AddSeconds(40);
        Assert.False(Save(2));
        Assert.True(Save(3, force: true));
        Assert.Equal((3, 1, -1), (Horns(""), Horns("_backup"), Horns("_manualbackup")));
        now = now.AddDays(3);
        Assert.True(Save(4, manual: true));
        Assert.Equal((4, 4, 4), (Horns(""), Horns("_backup"), Horns("_manualbackup")));

        game.Device.SignedIn = () => false;
        Assert.False(Save(5, force: true));
        game.Device.SignedIn = () => true;
        Assert.Equal(4, Horns(""));
    }

    [Fact]
    public void A_clock_that_was_ahead_once_does_not_hold_up_the_backup()
    {
        now = now.AddYears(1);
        Assert.True(Save(1));
        now = now.AddYears(-1);
        Assert.True(Save(2));
        Assert.Equal(2, Horns("_backup"));
    }

    [Fact]
    public void A_server_gets_a_backup_also_from_a_player_who_has_just_made_one_at_home()
    {
        Assert.True(Save(1));
        game.Restart(() => game.Device.Server = "https://play.example");
        Assert.True(Save(2, force: true));
        Assert.Equal(2, Horns("_backup"));
    }

    [Fact]
    public void Closing_finishes_the_upload()
    {
        Assert.True(Save(1));
        Hub.horns = 2;
        game.Restart();
        Assert.Equal(2, Horns(""));
    }

    [Fact]
    public void A_save_that_gives_way_to_a_longer_copy_is_kept_and_the_player_is_told()
    {
        Hub.playtime = 5000;
        Assert.True(Save(7));
        var (folder, shorter) = (game.Device.Folder!, SaveFormat.Pack(new() { playtime = 100, gold = 3 }));

        game.Restart(meanwhile: () => File.WriteAllBytes(Path.Combine(folder, "save.dat"), shorter));
        RestartTests.Tells("save_passed_over");
        game.Restart();

        Assert.Equal(7, Hub.horns);
        Assert.Equal(shorter, File.ReadAllBytes(Assert.Single(Directory.GetFiles(folder, "save.broken.*"))));
    }

    [Fact]
    public void A_longer_game_in_the_cloud_can_be_restored_and_is_overwritten_only_on_request()
    {
        Hub.playtime = 5000;
        Assert.True(Save(7));
        Hub.playtime = 10;
        Assert.False(Save(1, force: true));
        Assert.Equal(7, Horns(""));
        MsgScreenManager.instance!.No();
        MsgScreenManager.instance!.Yes();
        Assert.True(game.Until(() => game.World.Again, 1));
        game.Restart();
        Assert.Equal((7, true), ((int)Hub.horns, Hub.playtime >= 5000));

        Hub.playtime = 10;
        Assert.False(Save(2, force: true));
        MsgScreenManager.instance!.Yes();
        MsgScreenManager.instance!.Yes();
        game.Play(0.2f);
        Assert.Equal(2, Horns(""));
    }

    [Fact]
    public void The_question_about_a_longer_game_waits_until_a_prize_has_been_looked_at()
    {
        Hub.playtime = 5000;
        Assert.True(Save(7));
        Hub.playtime = 10;
        WinScreenManager.Show("Icons/gift", "new_wing", "");
        Assert.False(Save(1, force: true));
        Assert.Null(MsgScreenManager.instance);

        game.Play(0.5f);
        game.Click("CloseButton");
        game.Play(1);
        Assert.False(Save(1, force: true));
        RestartTests.Tells("has_playtime_with_more_time_desc");
    }

    [Theory, InlineData(5600, false), InlineData(5300, false), InlineData(5600, true)]
    public void A_game_that_was_left_open_does_not_replace_what_the_player_has_done_meanwhile_on_another_machine(
        int playedThere,
        bool openedOffline
    )
    {
        Hub.playtime = 5000;
        Assert.True(Save(1));
        Hub.playtime = 5400;
        Assert.True(Save(1, force: true));
        game.Play(0.1f);
        if (openedOffline)
        {
            game.Line.Drop();
            Hub.playtime = 9000;
            game.Restart();
        }
        game.Records.In(Databases.MultiplayerSettings).Set($"LastSavePlaytime/{game.Id}", playedThere);
        game.Line.Restore();
        game.Play(2);
        Hub.playtime = 9000;
        Assert.False(Save(1, force: true));
        RestartTests.Tells("has_playtime_with_more_time_desc");
        game.Restart();
        Assert.False(Save(1));
    }

    /// <summary>The clock can also have been set back meanwhile, as it is in autumn.</summary>
    [Theory, InlineData(0, 5), InlineData(1, 5), InlineData(0, -0.5)]
    public void A_hidden_game_does_not_replace_it_either_when_it_is_shown_again(int answersHeard, double hoursLater)
    {
        Hub.playtime = 5000;
        Assert.True(Save(1));
        game.Play(0.1f);
        now = now.AddMinutes(2);
        Hub.playtime = 5120;
        Saves.Save(uploadToCloud: true);
        for (var answer = 0; answer < answersHeard; answer++)
            game.Step(0);
        game.World.Left!();
        SpinWait.SpinUntil(() => !Cloud.Busy);

        now = now.AddHours(hoursLater);
        game.Records.In(Databases.Files).Set($"Saves/{game.Id}.dat", SaveFormat.Pack(new() { playtime = 5600, totalHorns = "7" }));
        game.Records.In(Databases.MultiplayerSettings).Set($"LastSavePlaytime/{game.Id}", 5599.5);
        game.ComeBack(5 * 3600);
        game.Play(0.5f);
        Hub.playtime = 9000;
        Assert.False(Save(1, force: true));
        Assert.Equal(7, Horns(""));
    }

    [Fact]
    public void Who_hides_his_game_every_minute_has_copies_too()
    {
        Assert.True(Save(1));
        now = now.AddMinutes(2);
        Hub.horns = 2;
        game.World.Left!();
        now = now.AddMinutes(1);
        game.ComeBack(60);
        game.Play(0.5f);
        Assert.Equal(2, Horns(""));

        now = now.AddMinutes(2);
        game.World.Left!();
        now = now.AddMinutes(2);
        Hub.horns = 3;
        Saves.Save(uploadToCloud: true);
        game.ComeBack(120);
        game.Play(0.5f);
        Assert.Equal(3, Horns(""));
    }

    [Fact]
    public void Who_hides_his_game_while_it_saves_is_told_that_the_copy_has_arrived()
    {
        bool? copied = null;
        Saves.Save(uploadToCloud: true, forceUpload: true, done => copied = done);
        SpinWait.SpinUntil(() => !Cloud.Busy);
        game.Step(0);
        SpinWait.SpinUntil(() => !Cloud.Busy);
        now = now.AddMinutes(1);
        game.ComeBack(60);
        game.Play(0.5f);
        Assert.True(copied);
    }

    [Fact]
    public void A_copy_that_was_sent_just_before_a_crash_is_still_the_games_own()
    {
        var key = FirebaseManager.instance!.OwnPreference("OwnCopies");
        Hub.playtime = 5000;
        Assert.True(Save(1));
        var noted = game.Device.Preferences.Get(key);
        Assert.NotEmpty(noted);
        Hub.playtime = 5060;
        game.Restart(meanwhile: () => game.Device.Preferences.Set(key, noted));
        Assert.True(Save(2, force: true));
    }

    [Fact]
    public void After_a_server_has_come_back_with_yesterdays_records_the_game_replaces_its_older_copy()
    {
        List<double?> stored = [];
        foreach (var playtime in new[] { 5000, 5060, 5120 })
        {
            Hub.playtime = playtime;
            Assert.True(Save(1, force: true));
            game.Play(0.1f);
            stored.Add(game.Records.In(Databases.MultiplayerSettings).Get($"LastSavePlaytime/{game.Id}").Number);
        }
        game.Records.In(Databases.MultiplayerSettings).Set($"LastSavePlaytime/{game.Id}", stored[0]);
        Assert.True(Save(2, force: true));
    }

    [Fact]
    public void A_copy_that_another_machine_has_sent_at_the_same_play_time_is_not_taken_for_the_games_own()
    {
        var key = FirebaseManager.instance!.OwnPreference("OwnCopies");
        foreach (var playtime in new[] { 5000, 5060, 5120 })
        {
            Hub.playtime = playtime;
            Assert.True(Save(1, force: true));
        }
        game.Play(0.1f);
        var noted = game.Device.Preferences.Get(key);

        // The other machine has gone on from the first copy, and the player has chosen its game.
        game.Device.Preferences.Delete(key);
        game.Records.In(Databases.MultiplayerSettings).Set($"LastSavePlaytime/{game.Id}", 5000);
        Hub.playtime = 5060;
        Assert.True(Save(7, force: true));
        game.Play(0.1f);

        game.Device.Preferences.Set(key, noted);
        Hub.playtime = 5180;
        Assert.False(Save(1, force: true));
        Assert.Equal(7, Horns(""));
    }

    [Fact]
    public void Who_comes_from_an_older_build_is_asked_too_once_his_first_copy_has_arrived()
    {
        Hub.playtime = 5000;
        Assert.True(Save(1));
        game.Restart(meanwhile: () => game.Device.Preferences.Delete(FirebaseManager.instance!.OwnPreference("OwnCopies")));
        Hub.playtime = 5100;
        Assert.True(Save(1, force: true));
        game.Play(0.1f);
        Playtime = 5050.25;
        Hub.playtime = 9000;
        Assert.False(Save(1, force: true));
    }

    [Fact]
    public void A_copy_whose_answer_got_lost_is_still_the_games_own()
    {
        Hub.playtime = 5000;
        Assert.True(Save(1));
        game.Play(0.1f);
        game.Line.LosesAnswer = call => call.Writes.Any(write => write.Path.Contains("LastSavePlaytime"));
        Hub.playtime = 5060;
        Assert.True(Save(2, force: true));
        game.Play(0.1f);
        game.Line.LosesAnswer = _ => false;
        Hub.playtime = 5120;
        Assert.True(Save(3, force: true));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Who_began_on_a_dead_line_without_his_last_save_is_asked_before_the_copy_goes(bool anew)
    {
        var save = Path.Combine(game.Device.Folder!, "save.dat");
        Hub.playtime = 5000;
        Assert.True(Save(1));
        game.Play(0.1f);
        var older = File.ReadAllBytes(save);
        Hub.playtime = 5600;
        Assert.True(Save(7, force: true));
        game.Play(0.1f);
        game.Line.Drop();
        game.Restart(meanwhile: () =>
        {
            foreach (var file in Directory.GetFiles(game.Device.Folder!, "save*"))
                File.Delete(file);
            if (!anew)
                File.WriteAllBytes(save, older);
        });
        game.Line.Restore();
        game.Play(2);
        Hub.playtime = 9000;
        Assert.False(Save(1, force: true));
        Assert.Equal(7, Horns(""));
    }

    [Fact]
    public void Who_has_replaced_another_machines_copy_hears_of_the_next_one_too()
    {
        Hub.playtime = 5000;
        Assert.True(Save(1));
        game.Play(0.1f);
        Playtime = 5050.25;
        Hub.playtime = 9000;
        Assert.False(Save(1, force: true));
        MsgScreenManager.instance!.Yes();
        MsgScreenManager.instance!.Yes();
        game.Play(1);
        Playtime = 9050.25;
        Hub.playtime = 9100;
        Assert.False(Save(1, force: true));
        RestartTests.Tells("has_playtime_with_more_time_desc");
    }

    double Playtime
    {
        set => game.Records.In(Databases.MultiplayerSettings).Set($"LastSavePlaytime/{game.Id}", value);
    }

    [Fact]
    public void Who_finds_the_longer_copy_at_the_next_start_is_not_asked_about_it_again()
    {
        Hub.playtime = 5000;
        Assert.True(Save(7));
        Hub.playtime = 10;
        Assert.False(Save(1, force: true));
        // The other machine was closed on a slow line: its copy has arrived, but not yet the play time.
        game.Restart(meanwhile: () => game.Records.In(Databases.MultiplayerSettings).Set($"LastSavePlaytime/{game.Id}", 4000));
        Assert.Equal(7, Hub.horns);
        game.Line.Drop();
        game.Restart();
        game.Line.Restore();
        game.Play(2);
        Assert.True(Save(8, force: true));
    }

    [Theory, InlineData(true, true, 7), InlineData(false, false, 7), InlineData(false, true, 0)]
    public void Without_a_local_save_the_player_chooses_between_the_copy_and_a_new_game(bool load, bool anew, int horns)
    {
        Assert.True(Save(7));
        game.World.Closing!();
        foreach (var file in Directory.GetFiles(game.Device.Folder!, "save*.dat"))
            File.Delete(file);

        var world = Game.Open(game.Device);
        void Until(Func<bool> condition) =>
            Assert.True(
                SpinWait.SpinUntil(
                    () =>
                    {
                        world.Step(0.001f);
                        return condition();
                    },
                    10000
                )
            );
        Until(() => MsgScreenManager.instance != null);
        var question = MsgScreenManager.instance!;
        if (load)
            question.Yes();
        else
        {
            question.No();
            if (anew)
                MsgScreenManager.instance!.Yes();
            else
                MsgScreenManager.instance!.No();
        }
        Until(() => Hub.isSecureToSave);
        Assert.Equal(horns, (int)Hub.horns);
        world.Closing!();
        Assert.Empty(world.Errors);
    }

    /// <summary>The player opens the game without a save on this machine, and answers the questions.</summary>
    void RestartWithoutSave(params bool[] answers)
    {
        Array.ForEach(answers, game.AnswersAtStart.Enqueue);
        game.Restart(meanwhile: () => Array.ForEach(Directory.GetFiles(game.Device.Folder!, "save*.dat"), File.Delete));
    }

    [Fact]
    public void Others_see_the_game_that_the_player_has_begun_anew_but_not_one_that_only_lags_behind()
    {
        game.Play(1);
        Battle.Day = 90;
        Hub.playtime = 5000;
        Assert.True(Save(7));
        Hub.playtime = 10;
        Battle.Day = Lands.MaxReachedDayExpeditions[0] = 60;
        FirebaseManager.instance!.SendPlayerSocialStats();
        Assert.Equal((90, 90), Standing());
        Assert.False(Save(1, force: true));
        SleepModeScreen.Show();
        SleepModeScreen.Hide();
        Assert.Equal((90, 90), Standing());

        RestartWithoutSave(false, true);
        game.Play(1);
        Battle.Day = 70;
        Assert.False(Save(1, force: true));
        Assert.Equal((70, 70), Standing());

        (long?, long?) Standing()
        {
            game.Play(0.1f);
            return (
                game.Records.Get($"000-Social/{game.Id}/MaxDay").Whole,
                game.Records.In(Databases.Main).Get($"000-DayRankAll/{game.Id}").Whole
            );
        }
    }

    [Fact]
    public void A_new_game_beside_a_longer_copy_stays_and_replaces_it_only_on_request()
    {
        Hub.playtime = 5000;
        Assert.True(Save(7));
        RestartWithoutSave(false, true);
        Assert.Equal(0, Hub.horns);

        // The old game stays in the cloud even when the new one has been played longer.
        Assert.False(Save(1));
        game.Restart();
        Assert.Equal((1, 7), ((int)Hub.horns, Horns("")!.Value));
        Assert.False(Save(1, force: true));
        RestartTests.Tells("other_game_in_cloud_desc");

        // With a mistyped server he plays on in his own cloud, and is still the one who has chosen.
        game.Restart(meanwhile: () => game.Device.Server = "htp://play.example");
        Assert.Equal(1, Hub.horns);
        game.Restart(meanwhile: () => game.Device.Server = null);
        Hub.playtime = 6000;
        Assert.False(Save(2, force: true));
        RestartTests.Tells("other_game_in_cloud_desc");
        game.Restart();
        Assert.Equal((2, 7), ((int)Hub.horns, Horns("")!.Value));

        // He agrees while the line is down, and a later upload makes up for it.
        Hub.playtime = 100;
        Assert.False(Save(3, force: true));
        game.Line.Drop();
        MsgScreenManager.instance!.Yes();
        MsgScreenManager.instance!.Yes();
        game.Restart();
        game.Line.Restore();
        game.Play(2);
        Assert.True(Save(4, force: true));
        game.Restart();
        Assert.Equal((4, 4, true), ((int)Hub.horns, Horns("")!.Value, Hub.playtime < 1000));
    }

    [Theory]
    [InlineData(0.8)]
    [InlineData(4)]
    public void On_a_slow_line_a_player_without_a_save_is_still_asked_for_his_game(double delay)
    {
        Hub.playtime = 5000;
        Assert.True(Save(7));
        game.Line.Delay = delay;

        // On a new machine the comic is still to come. While it plays, no question could be answered.
        game.Device.Preferences.Delete(HQScreenManager.Seen);
        RestartWithoutSave(true);
        Assert.Equal(7, Hub.horns);
    }

    [Fact]
    public void A_silent_cloud_does_not_keep_the_game_shut()
    {
        game.Line.Silent = true;
        RestartWithoutSave();
        Assert.Equal(0, Hub.horns);
    }

    [Fact]
    public void Restoring_a_file_that_is_no_save_changes_nothing_and_says_so()
    {
        Assert.True(Save(7));
        game.Records.In(Ferrowick.Cloud.Databases.Files).Set($"Saves/{game.Id}_other.dat", new byte[] { 1, 2, 3 });
        Saves.RecoverySave($"../{game.Id}_other"); // The dots and the slash are removed from the name.
        game.Play(0.1f);
        Assert.Equal((false, false, 7), (game.World.Again, Saves.lockSave, Horns("")));
        Assert.NotNull(MsgScreenManager.instance);
    }
}
