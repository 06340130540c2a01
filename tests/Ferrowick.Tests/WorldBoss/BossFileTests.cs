/*
 * Checks how a boss's files and rewards reach the player when they are in order, absent or
 * damaged. The boss tests run a joined game through BossFixture, while the prize and download
 * tests use a plain GameFixture or call StorageFile directly. Loading depends on other threads, so
 * results are polled with Await, which steps the game until the condition holds.
 */
using Ferrowick.Cloud;
using static Ferrowick.Tests.BossFixture;

namespace Ferrowick.Tests;

public class BossFileTests
{
    /// <summary>
    /// The picture is empty until loading has settled on something, so reading it earlier would
    /// give an empty string instead of the picture or its substitute.
    /// </summary>
    static string PictureOf(GameFixture game)
    {
        var image = (StorageImage)game.Named("BossImage");
        Await(game, () => image.Picture.Length > 0);
        return image.Picture;
    }

    [Fact]
    public void A_boss_comes_with_his_picture_and_his_music()
    {
        using var boss = new BossFixture();
        var game = boss.Player();
        boss.Open(game);
        Assert.Contains("cabbage", PictureOf(game));

        var music = (AudioSFX)game.Named("StandbyMusic");
        Await(game, () => music.Clip is not null);
        music.Clip!.Make();
        // One sample above 32767 / 50 = 655 is enough to prove that the clip holds sound and not
        // silence.
        Assert.Contains(PackingTests.Unpacked(music.Clip.Takes![0]), sample => sample > short.MaxValue / 50);
    }

    [Theory]
    [InlineData("../../outside", null)]
    [InlineData("broken", new byte[] { 0x89, 0x50, 0x4E, 0x47, 1, 2, 3 })]
    public void A_boss_without_picture_music_lines_or_known_rewards_still_comes_and_is_fought(string key, byte[]? file)
    {
        using var boss = new BossFixture();
        // The key must be replaced before the player joins, because the fixture has already
        // announced "cabbage" and the game would take that boss.
        boss.Records.Set(BossRoom.CurrentSelectedBoss, key);
        // One reward names an unknown item and the other has a quantity that is not a number;
        // neither may stop the loot screen or the fight.
        boss.Records.Set($"{BossRoom.Bosses}/broken/rewards1_10/reward1", "no_such_item;3");
        boss.Records.Set($"{BossRoom.Bosses}/broken/rewards1_10/reward2", "gold;many");
        boss.Records.In(Databases.Files).Set("Bosses/broken.png", file);
        boss.Records.In(Databases.Files).Set("Bosses/broken.ogg", file);
        var game = boss.Player();
        boss.Join(game);
        Assert.Equal("Art/boss-unknown", PictureOf(game));
        game.Click("Loot");
        game.Play(0.5f);
        WorldBossLoot.instance!.Close();

        boss.GoTo(0);
        Assert.True(boss.Cloud.Until(() => Fight.fightingBoss, within: 18));
    }

    [Fact]
    public void An_extra_prize_is_shown_at_the_place_that_gets_it()
    {
        using var game = new GameFixture();
        game.Records.Update(new Dictionary<string, object?> { ["boss/topExtraRewards/1"] = "", ["boss/topExtraRewards/3"] = "gold;5" });
        var prizes = new GlobalBossSettings("boss", game.Records.Get("boss")).topExtraRewars;
        // Places count from 1 and the list from 0: place 1 is blank and place 2 absent, so both
        // give null, and place 3 gives 5 at index 2.
        Assert.Equal([null, null, 5], prizes.Select(prize => prize?.Quantity));
    }

    [Fact]
    public void A_file_is_downloaded_once_and_a_damaged_copy_is_replaced()
    {
        using var game = new GameFixture();
        var cache = Path.Combine(game.Device.Folder!, "cache");
        var files = game.Records.In(Databases.Files);
        var copy = StorageFile.CopyOf("Bosses/a.png", cache);

        files.Set("Bosses/a.png", new byte[] { 0 });
        // The reader turns a leading 0 into null, so nothing is delivered and no copy may remain,
        // or the next load would find it.
        Assert.Null(Load());
        Assert.False(File.Exists(copy));

        files.Set("Bosses/a.png", new byte[] { 1 });
        Assert.Equal([1], Load());
        files.Set("Bosses/a.png", new byte[] { 2 });
        // Storage now holds 2, so getting 1 proves that the copy was used.
        Assert.Equal([1], Load());
        File.WriteAllBytes(copy, [0]);
        // The damaged copy is rejected by the reader, which forces a new download and brings the
        // 2.
        Assert.Equal([2], Load());

        // A file that begins with 0 stands for a damaged one.
        byte[]? Load()
        {
            byte[]? loaded = null;
            var routine = game.World.Start(
                StorageFile.Load("Bosses/a.png", cache, bytes => bytes[0] == 0 ? null : bytes, bytes => loaded = bytes)
            );
            // Waits for the routine and not for the bytes, since a failed load leaves them null.
            Await(game, () => routine.Ended);
            return loaded;
        }
    }

    [Theory]
    [InlineData("Bosses/../../save.dat")]
    [InlineData(@"Bosses/..\..\save.dat")]
    [InlineData("Bosses/C:save.dat")]
    public void The_copy_of_a_file_stays_in_its_folder(string path)
    {
        var cache = Path.GetFullPath("cache");
        var copy = Path.GetFullPath(StorageFile.CopyOf(path, cache));
        Assert.Equal(Path.Combine(cache, "Storage"), Path.GetDirectoryName(copy));
        // Where a backslash is no path separator, the folder check alone would pass with one left
        // in the name.
        Assert.DoesNotContain(Path.GetFileName(copy), sign => sign is '\\' or ':');
    }
}
