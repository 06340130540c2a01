using Ferrowick.Cloud;
using Microsoft.Data.Sqlite;
using static Ferrowick.Tests.Client;

namespace Ferrowick.Tests;

/// <summary>The cloud inside the program, and what can happen to its file and to the player's key.</summary>
public sealed class OwnCloudTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("ferrowick-cloud").FullName;
    readonly List<Client> clients = [];

    string CloudFile => Path.Combine(folder, "cloud.db");

    /// <summary>Another program at the same file.</summary>
    Client Open()
    {
        clients.Add(new(new LocalCloud(CloudFile, () => DateTime.UtcNow)));
        return clients[^1];
    }

    SqliteConnection OpenBare()
    {
        var connection = new SqliteConnection($"Data Source={CloudFile};Pooling=False");
        connection.Open();
        return connection;
    }

    public void Dispose()
    {
        clients.ForEach(client => client.Dispose());
        Directory.Delete(folder, true);
    }

    [Fact]
    public void Another_program_at_the_same_file_is_seen_and_its_records_outlive_it()
    {
        var (ann, bob) = (Open(), Open());
        var chat = $"{ann.Own}/chat";
        List<string?> lines = [];
        bob.Data.ListenForNew(new(chat) { ByChild = "at", Last = 2 }, line => lines.Add(line["text"].Text));
        bob.Get(chat);
        foreach (var (text, at) in new[] { ("first", 1), ("second", 2), ("late", 0) })
            ann.Push(chat, Map(("text", text), ("at", at)));
        bob.Cloud.Refresh();
        bob.Until(() => lines.Count == 3);
        Assert.Equal(["late", "first", "second"], lines);

        ann.Dispose();
        bob.Dispose();
        Assert.Equal(3, Open().Get(chat)!.Children.Count);
    }

    [Fact]
    public void Calls_fail_while_the_file_cannot_be_opened_and_work_again_once_it_can()
    {
        Directory.CreateDirectory(CloudFile);
        var ann = Open();
        Assert.False(ann.Set($"{ann.Own}/a", 1));
        Assert.Null(ann.Get(ann.Own));
        Assert.Equal(2, ann.Troubles.Count);

        Directory.Delete(CloudFile);
        Assert.True(ann.Set($"{ann.Own}/a", 1));
    }

    [Fact]
    public void A_call_that_times_out_before_it_begins_fails_and_is_never_done()
    {
        using var goOn = new ManualResetEventSlim();
        using var ann = new Client(new LocalCloud(CloudFile, () => DateTime.UtcNow, keep: _ => goOn.Wait()));
        ann.Cloud.Refresh();
        var usual = ann.Cloud.Patience;
        ann.Cloud.Patience = TimeSpan.FromMilliseconds(20);
        Assert.False(ann.Set(ann.Own, 1));

        ann.Cloud.Patience = usual;
        goOn.Set();
        Assert.False(ann.Get(ann.Own)!.Exists);
    }

    /// <summary>Marks the records so that nobody may write them, as the system does where the file belongs to somebody else.</summary>
    internal static void Protect(string cloudFile, bool isProtected)
    {
        const int WriteFormat = 18;
        const byte Known = 2;
        using var file = File.OpenWrite(cloudFile);
        file.Position = WriteFormat;
        file.WriteByte(isProtected ? (byte)(Known + 1) : Known);
    }

    [Fact]
    public void A_write_protected_file_is_freed_if_it_is_the_players_own_and_else_written_as_soon_as_it_is_free()
    {
        using (var ann = Open())
            Assert.True(ann.Set(ann.Own, 1));
        File.SetAttributes(CloudFile, FileAttributes.ReadOnly);
        using (var bob = Open())
            Assert.True(bob.Set(bob.Own, 2));
        Assert.False(File.GetAttributes(CloudFile).HasFlag(FileAttributes.ReadOnly));

        Protect(CloudFile, true);
        var eve = Open();
        Assert.False(eve.Set(eve.Own, 3));
        Assert.Contains(eve.Troubles, SqliteStore.IsWriteProtected);
        Protect(CloudFile, false);
        Assert.True(eve.Set(eve.Own, 3));
    }

    [Theory, InlineData(0), InlineData(5)]
    public void A_file_damaged_at_its_start_or_further_in_is_set_aside_and_a_new_one_begun(int soundPages)
    {
        const int Page = 4096;
        using (var store = new SqliteStore(CloudFile))
            new Records(store, () => default).Set(
                "000-CPList",
                Enumerable.Range(0, 2000).ToDictionary(key => $"a_{key}", key => (object?)key)
            );
        var damaged = File.ReadAllBytes(CloudFile);
        damaged.AsSpan(soundPages * Page).Fill((byte)'x');
        File.WriteAllBytes(CloudFile, damaged);

        var ann = Open();
        Assert.False(ann.Get("000-CPList")!.Exists);
        Assert.True(ann.Set(ann.Own, 1));
        Assert.Equal(1, ann.Get(ann.Own)!.Whole);
        Assert.Equal(damaged, File.ReadAllBytes(CloudFile + ".broken"));
    }

    [Fact]
    public void An_emptied_file_stops_a_server_and_is_a_new_one_to_a_player()
    {
        File.WriteAllText(CloudFile, "");
        using (var server = new SqliteStore(CloudFile) { ServesMany = true })
            Assert.Contains("is empty", Assert.Throws<SqliteException>(server.LookForChanges).Message);
        Assert.Equal(0, new FileInfo(CloudFile).Length);

        // It stays new until it holds what each of them begins with, since the first start may end at any moment.
        List<bool> begun = [];
        foreach (var key in new[] { "other", "first", "other" })
            using (var player = new SqliteStore(CloudFile) { BeginsWith = $"{Databases.Default}/first", Begun = begun.Add })
                new Records(player, () => default).Set(key, 1);
        Assert.Equal([false, false], begun);
    }

    [Fact]
    public void A_server_that_could_not_begin_its_file_can_do_so_later()
    {
        // It is in the way of the first write, as a full disk would be.
        var obstacle = Directory.CreateDirectory(CloudFile + "-journal");
        using var server = new SqliteStore(CloudFile) { ServesMany = true };
        Assert.Throws<SqliteException>(server.LookForChanges);
        obstacle.Delete();
        server.LookForChanges();
    }

    [Fact]
    public void The_file_of_an_earlier_build_is_taken_over()
    {
        using (var earlier = OpenBare())
        using (var command = earlier.CreateCommand())
        {
            command.CommandText = """
                CREATE TABLE leaf (place TEXT, path TEXT, truth INTEGER, value, PRIMARY KEY (place, path)) WITHOUT ROWID;
                INSERT INTO leaf VALUES ('default', 'a/on', 1, NULL), ('default', 'a/7', NULL, 2.5), ('Storage', 'Saves/a_1.dat', NULL, x'0102');
                """;
            command.ExecuteNonQuery();
        }
        using var store = new SqliteStore(CloudFile);
        var records = new Records(store, () => default);
        Assert.Equal((true, 2.5), (records.Get("a/on").Truth, records.Get("a")["7"].Number));
        Assert.Equal([1, 2], records.In(Databases.Files).Get("Saves/a_1.dat").Bytes);
    }

    [Theory, InlineData(""), InlineData("[1]"), InlineData("""{"privateKey":"AAAA"}"""), InlineData("""{"privateKey":7}""")]
    public void A_key_is_kept_for_its_owner_alone_and_a_damaged_one_is_set_aside(string damage)
    {
        var file = Path.Combine(folder, Identity.FileName);
        var first = Identity.Open(folder);
        Assert.Equal((first.Id, false), (Identity.Open(folder).Id, first.ReplacesDamaged));
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));

        File.WriteAllText(file, damage);
        var second = Identity.Open(folder);
        Assert.True(second.ReplacesDamaged);
        Assert.NotEqual(first.Id, second.Id);
        Assert.Equal(second.Id, Identity.Open(folder).Id);

        // A virus scanner holds the file for a moment.
        var held = new FileStream(Path.Combine(folder, Identity.FileName), FileMode.Open, FileAccess.Read, FileShare.None);
        using (new Timer(_ => held.Dispose(), null, 200, Timeout.Infinite))
            Assert.Equal(second.Id, Identity.Open(folder).Id);
        Assert.Equal(damage, File.ReadAllText(Assert.Single(Directory.GetFiles(folder, "*.broken*"))));
    }
}
