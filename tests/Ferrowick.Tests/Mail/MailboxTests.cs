/*
 * Follows letters from their arrival to the payment of their gifts, with the cloud line dropped,
 * silent or failing at chosen moments. Letters to all lie under 000-MailBox and personal ones
 * under 000-MailBoxIndividual by player id. The tests write them there, claim them and compare the
 * game's state, its save on disk and the cloud records. What holds after a Restart must have come
 * from the save or the cloud. Rescue letters carry a save reward, which replaces the running game
 * with a stored copy.
 */
using Ferrowick.Cloud;
using static Ferrowick.Tests.Mail.Post;

namespace Ferrowick.Tests.Mail;

public sealed class MailboxTests : IDisposable
{
    readonly GameFixture game = new();

    public MailboxTests() => Hub.language = SystemLanguage.English;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Without_a_letter_the_post_office_stays_shut_and_says_whether_the_cloud_has_none_or_does_not_answer()
    {
        // The line is cut before the restart, so this start has had no answer about letters at
        // all, which is a different case from the answer that there are none.
        game.Line.Drop();
        game.Restart();
        StaysShut("letters_no_answer");

        game.Line.Restore();
        Assert.True(game.Until(() => MailBox.KnowsAll, within: 5));
        StaysShut("no_letters_found");

        // KnowsAll was reached above, yet with the line down again the reason given is the missing
        // answer, not the empty mailbox.
        game.Line.Drop();
        StaysShut("letters_no_answer");

        // The options are closed at the end, with a second for them to go, because the next call
        // opens them again by a click.
        void StaysShut(string reason)
        {
            game.OpenPostOffice();
            Assert.Null(MailboxScreenManager.instance);
            Assert.Equal(game.World.Texts[reason], game.Reads("WarningText"));
            OptionsScreenManager.instance!.Close();
            game.Play(1);
        }
    }

    [Fact]
    public void Letters_in_the_own_language_come_first_then_personal_ones_and_the_badges_stay_until_all_gifts_are_claimed()
    {
        // Of the five letters to all, only fair and news are listed for English. The one for KOR,
        // the one with an empty uid and the one without a date drop out, which with the personal
        // letter makes three pages.
        var incomplete = ToAll("torn");
        incomplete.Remove("date");
        game.Records.Set(
            "000-MailBox",
            new Dictionary<string, object?>
            {
                ["a EN-US"] = ToAll("fair", "gold;5"),
                ["a KOR"] = ToAll("fair", "gold;5"),
                ["b EN-US"] = ToAll("news"),
                ["c EN-US"] = ToAll(""),
                ["d EN-US"] = incomplete,
            }
        );
        game.Send("yours");
        var optionsDot = game.Named("Options").Find("Alert")!;
        Assert.True(game.Until(() => optionsDot.Active, within: 6));

        game.OpenPostOffice();
        Assert.Equal(("About fair", "1/3"), (game.Reads("LetterTitle"), game.Reads("PageCount")));
        Assert.True(game.Named("Previous").Find("Alert")!.Active);
        // Paging wraps around: Previous on page 1 of 3 leads to page 3, and Next from there to
        // page 1.
        game.Click("Previous");
        Assert.Equal(("A test letter", "3/3"), (game.Reads("LetterTitle"), game.Reads("PageCount")));
        Assert.Equal(game.World.Texts["developer_generic_desc"], game.Reads("LetterDesc"));
        game.Click("Pages/Next");
        game.Click("Pages/Next");
        Assert.Equal("2/3", game.Reads("PageCount"));
        Assert.False(MailboxScreenManager.instance!.Find("Base/RewardArea")!.Active);

        // All are read, but one still holds a gift.
        Assert.True(game.Named("Previous").Find("Alert")!.Active && game.Named("MailCard").Find("Alert")!.Active);
        game.Click("Previous");
        // The gift is on the page now shown, so no dot has to point to it.
        Assert.False(game.Named("Previous").Find("Alert")!.Active);
        game.Restart();
        Assert.Equal(["fair", "news", "yours"], MailBox.ReadLetters.Order());
        Assert.True(game.Until(MailBox.HasLetter, within: 3));

        // Each visit begins with the first letter, and the dots lead to the one that still holds a gift.
        MailBox.ClaimedLetters.Add("fair");
        // The letters left unclaimed, news and yours, hold no gift, so they do not count here
        // although they are still listed.
        Assert.False(MailBox.HasLetter());
        game.Send("zebra", "horn;1");
        game.OpenPostOffice();
        Assert.Equal("1/4", game.Reads("PageCount"));
        Assert.True(game.Named("Previous").Find("Alert")!.Active);
    }

    [Fact]
    public void A_good_reward_between_bad_ones_is_paid_once_and_the_bad_ones_are_reported()
    {
        game.Send("gift", "moon;2", "horn;40", "gold;many");
        game.ClaimFirstLetter();

        Assert.Equal((40, 0), ((int)Hub.horns, (int)Hub.gold));
        Assert.Equal(2, game.World.Below<MsgScreenManager>().Count());
        Assert.True(MailboxScreenManager.instance!.closing && OptionsScreenManager.instance!.closing);
        game.Play(0.6f);
        Assert.False(game.Records.Get($"000-MailBoxIndividual/{game.Id}").Exists);
        var name = FirebaseManager.instance!.GetUserName;
        // One record per user name holds the report, so of moon;2 and gold;many the later one is
        // found.
        Assert.Equal($"{game.Id} - gold;many", game.Records.Get($"000-MailBoxRewardError/{name}").Text);
        Assert.Equal(game.Id, game.Records.Get($"000-Users/{name}").Text);

        // The emptied record leaves the letter listed, as claimed.
        MailboxScreenManager.Show();
        Assert.False(MailboxScreenManager.instance!.Find("Base/RewardArea/Claim")!.Active);
        Assert.True(MailboxScreenManager.instance.Find("Base/RewardArea/Claimed")!.Active);
    }

    [Fact]
    public void A_program_killed_during_a_claim_finds_the_whole_letter_or_all_of_its_gifts()
    {
        // The slot and the fruit each ask for a save of their own, and the egg's screen marks the middle of the claim.
        game.Records.Set("000-MailBox/gift EN-US", ToAll("gift", "pet_slot_3", "devil_fruit;1", "divine_egg", "horn;40"));
        Assert.True(game.Until(MailBox.HasLetter, within: 3));
        // A save from before the claim has to be on disk, as the handler below reads one in the
        // middle of it.
        SaveGameManager.instance!.SaveAndWait();
        List<SaveFile> during = [];
        Hub.Calls.Won += (_, _, _) =>
        {
            // A save that was asked for may still be on its way to the disk; waiting for it makes
            // sure that a half-claimed state would be seen.
            SaveGameManager.instance.WaitForDisk();
            during.Add(game.OnDisk());
        };
        MailboxScreenManager.Show();
        ((Button)game.Named("RewardArea/Claim")).Click();

        Assert.Equal(2, during.Count);
        Assert.All(during, save => Assert.False(save.claimedLetters.Contains("gift") || save.unlockPetSlot3));
        // No time is played after the click, so the claim itself has to bring letter, slot and
        // horns to the disk.
        var after = game.OnDisk();
        Assert.Equal((true, true, "40"), (after.claimedLetters.Contains("gift"), after.unlockPetSlot3, after.totalHorns));
    }

    [Fact]
    public void A_letter_puts_a_stored_copy_in_the_place_of_the_game()
    {
        // The copy's playtime of 1 is far below the 5000 of the running game, so it can win only
        // because the letter names it, not by being the longer game.
        game.Records.In(Databases.Files).Set($"Saves/{game.Id}_old.dat", SaveFormat.Pack(new() { playtime = 1, totalHorns = "77" }));
        Hub.playtime = 5000;
        game.Send("rescue", $"save;{game.Id}_old");
        game.ClaimFirstLetter();
        Assert.Equal(0, game.World.TimeScale);
        Assert.True(game.Until(() => game.World.Again, within: 2));

        game.Restart();
        Assert.Equal(77, (int)Hub.horns);
        Assert.False(game.Records.Get($"000-MailBoxIndividual/{game.Id}").Exists);
    }

    [Fact]
    public void A_rescue_letter_is_used_up_only_when_the_restored_game_is_safe_and_that_game_stays()
    {
        game.Records.In(Databases.Files).Set($"Saves/{game.Id}_old.dat", SaveFormat.Pack(new() { playtime = 1, totalHorns = "77" }));
        Hub.playtime = 5000;
        // The cloud now holds the game with playtime 5000, which must not win over the restored
        // one with playtime 1 at a later start.
        SaveGameManager.instance!.Save(uploadToCloud: true, forceUpload: true);
        game.Send("rescue", $"save;{game.Id}_old", "gold;5");
        game.Send("rescue-2", $"save;{game.Id}_old");

        // The copy cannot be fetched, so the letter can be claimed again.
        game.Line.Silent = true;
        game.ClaimFirstLetter();
        Assert.True(game.Until(() => MsgScreenManager.instance is not null, within: 40));
        RestartTests.Tells("recover_save_silent");
        MsgScreenManager.instance!.Yes();
        game.Line.Silent = false;
        game.Play(1);

        // The copy comes, but the line breaks before it is the newest one in the cloud.
        game.Line.Fails = call => call.Writes.Count > 0;
        game.ClaimFirstLetter();
        Assert.True(game.Until(() => game.World.Again, within: 20));
        game.Restart();
        // The 5 gold are not there yet, because the letter stays unclaimed until the restored game
        // is in the cloud.
        Assert.Equal((77, 0), ((int)Hub.horns, (int)Hub.gold));
        game.Line.Fails = _ => false;
        game.Restart();
        Assert.Equal(77, (int)Hub.horns);

        // The letter's other gift is paid to the restored game.
        Assert.True(game.Until(MailBox.HasLetter, within: 3));
        game.ClaimFirstLetter();
        game.Play(1);
        // World.Again stays false: the save reward is not carried out a second time, and only the
        // gold is paid.
        Assert.Equal((77, 5, false), ((int)Hub.horns, (int)Hub.gold, game.World.Again));
        Assert.Equal(["rescue-2"], game.Records.Get($"000-MailBoxIndividual/{game.Id}").Children.Select(letter => letter.Key));
        var newest = SaveFormat.Unpack(game.Records.In(Databases.Files).Get($"Saves/{game.Id}.dat").Bytes!);
        Assert.Equal("77", newest.totalHorns);
    }

    [Fact]
    public void A_rescue_letter_that_could_not_be_removed_yet_does_not_come_back()
    {
        game.Records.In(Databases.Files).Set($"Saves/{game.Id}_old.dat", SaveFormat.Pack(new() { playtime = 1, totalHorns = "77" }));
        game.Send("rescue", $"save;{game.Id}_old");
        // Only a write to the letter's own record fails, so the copy is fetched and stored as
        // usual and just the removal stays open.
        game.Line.Fails = call => call.Writes.Any(write => write.Path.EndsWith("/rescue"));
        game.ClaimFirstLetter();
        Assert.True(game.Until(() => game.World.Again, within: 20));
        game.Restart();
        game.Play(2);
        // The record is still in the cloud, but the restored game does not list the letter again.
        Assert.Empty(MailBox.IndividualLetters);

        game.Line.Fails = _ => false;
        Assert.True(game.Until(() => !game.Records.Get($"000-MailBoxIndividual/{game.Id}").Exists, within: 5));
    }

    [Fact]
    public void A_letter_that_was_claimed_while_the_line_was_cut_is_removed_when_it_is_back()
    {
        game.Send("gift", "horn;40");
        game.Line.Drop();
        game.ClaimFirstLetter();
        game.Restart();
        Assert.Equal(40, (int)Hub.horns);
        Assert.True(game.Records.Get($"000-MailBoxIndividual/{game.Id}/gift").Exists);

        game.Line.Restore();
        Assert.True(game.Until(() => !game.Records.Get($"000-MailBoxIndividual/{game.Id}").Exists, within: 5));
        Assert.Equal(40, (int)Hub.horns);
    }

    /// <summary>
    /// The names stand for a file that does not exist, three bytes that are no save, a valid save
    /// whose name lacks the player's id, and a valid one that the cloud does not send.
    /// </summary>
    [Theory]
    [InlineData("{0}_missing", false)]
    [InlineData("{0}_junk", false)]
    [InlineData("a_1", false)]
    [InlineData("{0}_good", true)]
    public void A_recovery_that_fails_leaves_the_old_save_and_a_game_that_runs(string name, bool cloudIsSilent)
    {
        var files = game.Records.In(Databases.Files);
        var good = SaveFormat.Pack(new() { playtime = 1, totalHorns = "77" });
        files.Set($"Saves/{game.Id}_junk.dat", new byte[] { 1, 2, 3 });
        files.Set($"Saves/{game.Id}_good.dat", good);
        files.Set("Saves/a_1.dat", good);
        Hub.horns = 5;
        SaveGameManager.instance!.SaveAndWait();
        game.Play(0.5f);

        game.Line.Silent = cloudIsSilent;
        SaveGameManager.instance.RecoverySave(string.Format(name, game.Id));
        // The first three cases are settled within 0.1 seconds, while a silent cloud has to be
        // waited out, here with 35 steps of one second.
        if (cloudIsSilent)
            for (var second = 0; second < 35; second++)
                game.World.Step(1);
        else
            game.Play(0.1f);
        game.Line.Silent = false;

        Assert.NotNull(MsgScreenManager.instance);
        Assert.Equal((false, 1f, "5"), (game.World.Again, game.World.TimeScale, game.OnDisk().totalHorns));
        // A recovery locks saving, so a save that succeeds shows that the lock is off again.
        Assert.True(SaveGameManager.instance.SaveAndWait());
    }
}
