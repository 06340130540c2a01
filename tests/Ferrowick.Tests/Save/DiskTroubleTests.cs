namespace Ferrowick.Tests;

/// <summary>A disk that refuses saves, and a data folder that is removed. The player must be warned before he loses anything.</summary>
public sealed class DiskTroubleTests : IDisposable
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    readonly GameFixture game = new();

    string InFolder(string name) => Path.Combine(game.Device.Folder!, name);

    /// <summary>A folder in the place of the next save makes every save fail, on every system.</summary>
    void BlockSaving() => Directory.CreateDirectory(InFolder("save.next.dat"));

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_start_warns_of_a_disk_that_takes_no_save()
    {
        game.Restart(meanwhile: BlockSaving);
        RestartTests.Tells("save_locked");
    }

    [Fact]
    public void A_save_that_another_program_holds_up_for_a_moment_is_written_without_a_word()
    {
        BlockSaving();
        Hub.gold = 7;
        using var scanner = new Timer(_ => Directory.Delete(InFolder("save.next.dat")), null, dueTime: 200, period: Timeout.Infinite);

        game.World.Left!();
        game.Play(0.5f);

        Assert.Null(MsgScreenManager.instance);
        Assert.Equal(7, new SaveStore(game.Device.Folder!).Read()!.gold);
    }

    /// <summary>
    /// As they are after a copy from a read-only disc. On Windows nothing could take their place. Two are left over from a power cut.
    /// </summary>
    [Fact]
    public void Files_that_are_marked_as_read_only_are_written_all_the_same()
    {
        KeepAll();
        KeepAll();
        foreach (var unfinished in new[] { "save.next.dat", "preferences.json.new" })
            File.WriteAllText(InFolder(unfinished), "half a fi");
        string[] files = [.. Directory.GetFiles(game.Device.Folder!, "save*"), .. Directory.GetFiles(game.Device.Folder!, "preferences*")];
        Assert.Equal(6, files.Length);
        foreach (var file in files)
            File.SetAttributes(file, FileAttributes.ReadOnly);

        KeepAll();

        Assert.DoesNotContain(files, file => File.Exists(file) && File.GetAttributes(file).HasFlag(FileAttributes.ReadOnly));

        void KeepAll()
        {
            game.Device.Preferences.Set("last choice", game.Device.Preferences.Get("last choice", 0) + 1);
            game.Device.Preferences.Save();
            Assert.Null(game.Device.Preferences.Trouble);
            Assert.True(SaveGameManager.instance!.SaveAndWait());
        }
    }

    [Fact]
    public void Preferences_that_another_program_holds_up_for_a_moment_are_written_before_the_game_closes()
    {
        game.Device.Preferences.Set("last choice", 7);
        Directory.CreateDirectory(InFolder("preferences.json.new"));
        using var scanner = new Timer(_ => Directory.Delete(InFolder("preferences.json.new")), null, 200, Timeout.Infinite);

        game.Device.Preferences.Save();

        Assert.Equal(7, new Preferences(InFolder("preferences.json")).Get("last choice", 0));
    }

    [Fact]
    public void Preferences_that_the_disk_has_refused_are_written_once_it_takes_them()
    {
        game.Device.Preferences.Save();
        game.Device.Preferences.Set("last choice", 7);
        var obstacle = Directory.CreateDirectory(InFolder("preferences.json.new"));
        game.Device.Preferences.Save();
        obstacle.Delete();
        game.Device.Preferences.Save();
        Assert.Equal(7, new Preferences(InFolder("preferences.json")).Get("last choice", 0));
    }

    [Fact]
    public void What_another_program_holds_for_a_moment_while_the_game_starts_is_read_all_the_same()
    {
        Hub.gold = 7;
        game.World.Left!();

        using (HoldBriefly("save.dat"))
            Assert.Equal(7, new SaveStore(game.Device.Folder!).Read()?.gold);
        using (HoldBriefly("preferences.json"))
            Assert.Equal(1, new Preferences(InFolder("preferences.json")).Get(HQScreenManager.Seen, 0));

        Timer HoldBriefly(string name)
        {
            var held = File.Open(InFolder(name), FileMode.Open, FileAccess.Read, FileShare.None);
            return new(_ => held.Dispose(), null, dueTime: 200, period: Timeout.Infinite);
        }
    }

    [Fact]
    public void The_layout_stays_while_the_game_cannot_be_saved()
    {
        BlockSaving();
        game.Click("Options");
        game.Play(0.4f);

        game.Click("Portrait");
        game.Play(1);

        Assert.False(game.World.Again);
        Assert.Equal(0, game.Device.Preferences.Get(Game.Layout, 0));
    }

    [Theory, InlineData("YesButton", false), InlineData("NoButton", true)]
    public void Closing_asks_first_when_the_save_fails(string answer, bool closes)
    {
        Assert.True(game.World.TryClose());
        BlockSaving();

        Assert.False(game.World.TryClose());
        game.Play(0.5f);
        RestartTests.Tells("close_unsaved");
        game.World.Input.KeyDown(Key.Escape);
        game.Play(0.1f);
        Assert.False(game.World.Over);
        game.Click(answer);

        Assert.Equal(closes, game.World.Over);
    }

    [Fact]
    public void Closing_a_second_time_is_an_answer_and_ends_as_a_failure()
    {
        BlockSaving();
        Assert.False(game.World.TryClose());
        Assert.False(game.World.TryClose()); // the other half of a double click
        game.Device.Now = () => DateTime.Now.AddSeconds(1);
        Assert.True(game.World.TryClose());
        game.World.Closing!();
        Assert.NotNull(game.World.ClosingTrouble);
    }

    [Fact]
    public void The_figure_cache_is_emptied_when_a_save_fails()
    {
        var device = new Device(InFolder("another player")) { FreeBytes = _ => 0 };
        var figures = Directory.CreateDirectory(Path.Combine(device.Folder!, "figures")).FullName;
        File.WriteAllText(Path.Combine(figures, "whole.sheet4"), "");
        File.WriteAllText(Path.Combine(figures, "half.sheet4.4711"), "");
        File.WriteAllText(Path.Combine(figures, "of an older format.sheet"), "");

        using var world = Game.Open(device);
        Assert.True(SpinWait.SpinUntil(() => StepUntilSaving(world), Patience));
        Figures.instance!.Get("Dwarf", 64);
        Assert.True(SpinWait.SpinUntil(() => Figures.instance.Waiting == 0, Patience));
        Assert.True(SaveGameManager.instance!.SaveAndWait());
        Assert.Equal(["whole.sheet4"], Directory.GetFiles(figures).Select(Path.GetFileName));

        Directory.CreateDirectory(Path.Combine(device.Folder!, "save.next.dat"));
        world.Closing!();
        Assert.Empty(Directory.GetFiles(figures));
        World.Current = game.World;

        static bool StepUntilSaving(World world)
        {
            world.Step(0);
            return Hub.isSecureToSave;
        }
    }

    [Fact]
    public void Only_a_held_lock_turns_a_second_program_away_also_after_the_folder_was_removed()
    {
        var folder = InFolder("locked");
        using (var first = FolderLock.Take(folder))
        {
            Assert.NotNull(first);
            Assert.Null(FolderLock.Take(folder));
            if (!OperatingSystem.IsWindows())
            {
                Directory.Move(folder, InFolder("removed"));
                Assert.True(SpinWait.SpinUntil(() => File.Exists(Path.Combine(folder, "open")), Patience));
            }
        }

        // Copied from a read-only disc, it could be held by nobody, and two programs would play on one save.
        File.SetAttributes(Path.Combine(folder, "open"), FileAttributes.ReadOnly);
        using (var next = FolderLock.Take(folder))
            Assert.NotNull(next);
        Assert.False(File.GetAttributes(Path.Combine(folder, "open")).HasFlag(FileAttributes.ReadOnly));

        // A lock file that is there and cannot be opened, as on a disk that has become read-only
        if (OperatingSystem.IsWindows())
            return;
        File.Delete(Path.Combine(folder, "open"));
        File.CreateSymbolicLink(Path.Combine(folder, "open"), "open");
        using var unwritable = FolderLock.Take(folder);
        Assert.NotNull(unwritable);
    }

    [Fact]
    public void Preferences_and_identity_come_back_into_a_folder_that_was_removed()
    {
        game.Play(1.1f);
        game.Device.Preferences.Save();
        var id = game.Id;
        File.Delete(InFolder("preferences.json"));
        File.Delete(InFolder("identity.json"));

        game.Play(1.1f);

        Assert.True(SpinWait.SpinUntil(() => File.Exists(InFolder("preferences.json")), Patience));
        Assert.Equal(1, new Preferences(InFolder("preferences.json")).Get(HQScreenManager.Seen, 0));
        Assert.Equal(id, Ferrowick.Cloud.Identity.Open(game.Device.Folder!).Id);
    }
}
