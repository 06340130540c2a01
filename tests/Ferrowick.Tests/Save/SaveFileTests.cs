using System.Formats.Nrbf;
using System.IO.Compression;
using System.Text;

namespace Ferrowick.Tests;

public class SaveFileTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("save").FullName;
    readonly SaveStore store;

    public SaveFileTests() => store = new(folder);

    public void Dispose() => Directory.Delete(folder, true);

    string InFolder(string name) => Path.Combine(folder, name);

    static byte[] Unzip(byte[] bytes)
    {
        var plain = new MemoryStream();
        new GZipStream(new MemoryStream(bytes), CompressionMode.Decompress).CopyTo(plain);
        return plain.ToArray();
    }

    static byte[] Zip(byte[] plain)
    {
        var bytes = new MemoryStream();
        using (var zip = new GZipStream(bytes, CompressionLevel.Fastest))
            zip.Write(plain);
        return bytes.ToArray();
    }

    [Fact]
    public void Every_member_survives_writing_reading_and_copying()
    {
        var file = Rich.Save();
        file.playerName = "lone surrogate \ud83d";
        file.pvpHistorics.Add(file.pvpHistorics[0]);
        store.Write(SaveFormat.Pack(file));
        var back = store.Read()!;
        Assert.Equal("lone surrogate \ufffd", back.playerName);
        Assert.Same(back.pvpHistorics[0], back.pvpHistorics[^1]); // one duel listed twice is still one
        file.playerName = back.playerName;
        Assert.Equal(Rich.Lines(file), Rich.Lines(back));

        var copy = new SaveFile();
        copy.PopulateWithOtherSave(back);
        Assert.Equal(default, copy.championTreasure5);
        copy.championTreasure5 = back.championTreasure5;
        Assert.Equal(Rich.Lines(file), Rich.Lines(copy));
        Assert.Same(back.titles, copy.titles);
    }

    /// <summary>An older file lacks what has been added since. Here two members have names that nobody knows.</summary>
    [Fact]
    public void What_an_older_file_lacks_has_the_value_of_a_new_record()
    {
        var plain = Encoding.Latin1.GetString(
            Unzip(
                SaveFormat.Pack(
                    new()
                    {
                        sfxState = false,
                        bgmState = false,
                        titles = ["Baker"],
                    }
                )
            )
        );
        var older = SaveFormat.Unpack(Zip(Encoding.Latin1.GetBytes(plain.Replace("sfxState", "sfxOlder").Replace("titles", "titlez"))));
        Assert.Equal((true, false, null), (older.sfxState, older.bgmState, older.titles));
        older.Renew();
        Assert.Equal([], older.titles);
    }

    /// <summary>
    /// The file was written by .NET's own formatter from an early record: no lands, no wing stars, and big numbers as text.
    /// </summary>
    [Fact]
    public void A_file_of_the_first_builds_opens()
    {
        var bytes = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "Save", "first-builds.dat"));
        var file = SaveFormat.Unpack(bytes);
        var names = NrbfDecoder.DecodeClassRecord(new MemoryStream(Unzip(bytes))).MemberNames.ToList();
        var ours = NrbfDecoder.DecodeClassRecord(new MemoryStream(Unzip(SaveFormat.Pack(file)))).MemberNames.ToList();
        Assert.Equal(typeof(SaveFile).GetFields().Select(field => field.Name).Order(), ours.Order());
        Assert.Empty(names.Except(ours));

        file.Renew();
        Assert.Equal(
            (11, "Berta", 37, "1", 5000),
            (file.day, file.playerName, file.expeditionRebirths["street_kingdom_expedition"], file.trueGenre, file.rubisBI)
        );
        Assert.Equal((BigInteger.Parse("123456789012345678901234567890"), ""), (file.b_dayLife, file.dayLife));
        Assert.Equal([("anao", 40), ("padre", 12)], file.buildings.Select(b => (b.Key, b.Value)));
        Assert.Equal(100000, file.rebirthUpgradesExpeditions[0]["rebirth_up_1"]);
        Assert.Null(file.wingEvolves);
    }

    public static TheoryData<string, Action<SaveFile>, Func<SaveFile, object?>, object?> OlderForms =>
        new()
        {
            { "rubies as text", f => f.rubis = "-12", f => (f.rubis, f.rubisBI), ("", (BigInteger)(-12)) },
            {
                "a text that is no number",
                f => (f.touchCount, f.b_touchCount) = ("many", 7),
                f => (f.touchCount, f.b_touchCount),
                ("many", (BigInteger)7)
            },
            { "tears as an int", f => f.lagrimaWinOnRebirth = 250, f => f.lagrimaWinOnRebirthBig, (BigInteger)250 },
            {
                "tears in both forms",
                f => (f.lagrimaWinOnRebirth, f.lagrimaWinOnRebirthBig) = (250, 3),
                f => f.lagrimaWinOnRebirthBig,
                (BigInteger)3
            },
            {
                "rebirths before the lands",
                f => (f.totalRebirths, f.expeditionRebirths) = (37, null!),
                f => (f.totalRebirths, string.Join(",", f.expeditionRebirths.Values)),
                (-1, "37,0,0")
            },
            {
                "rebirths of today",
                f => (f.totalRebirths, f.expeditionRebirths) = (-1, new() { ["forest_expedition"] = 4 }),
                f => f.expeditionRebirths["forest_expedition"],
                4
            },
            {
                "upgrades before the lands",
                f => (f.currentExpedition, f.rebirthUpgrades["a"], f.rebirthUpgradesExpeditions) = (1, 250000, null!),
                f => f.rebirthUpgradesExpeditions[1]["a"],
                100000
            },
            {
                "upgrades of today",
                f => f.rebirthUpgradesExpeditions[0] = new() { ["a"] = 250000 },
                f => f.rebirthUpgradesExpeditions[0]["a"],
                250000
            },
            { "one gender for two", f => (f.genre, f.trueGenre) = (1, null!), f => f.trueGenre, "1" },
            { "both genders", f => (f.genre, f.trueGenre) = (0, "1"), f => f.trueGenre, "1" },
            {
                "kills before the lands",
                f => (f.killedEnemies, f.killedEnemiesExpedition) = ("99", null!),
                f => f.killedEnemiesExpedition[0],
                "99"
            },
            { "bosses not met", f => f.expeditionBossLife = null!, f => f.expeditionBossLife[0], "1000000000000000" },
            {
                "missing lists",
                f => (f.titles, f.title, f.upgrades, f.bagItems) = (null!, null!, null!, null!),
                f => (f.titles.Count, f.title, f.upgrades.Count, f.bagItems.Count),
                (0, "", 0, 0)
            },
            { "wings without stars", f => f.wingEvolves = null!, f => f.wingEvolves, null },
            {
                "stars out of range",
                f => (f.mountEvolves["a"], f.mountEvolves["b"]) = (5, -2),
                f => (f.mountEvolves["a"], f.mountEvolves["b"]),
                (3, 0)
            },
            { "owned twice", f => f.bordas.AddRange(["b", "a", "b"]), f => string.Join(",", f.bordas), "b,a" },
            { "no incubators", f => f.eggSlots = null!, f => (f.eggSlots.Count, f.eggSlots[1], f.eggSlots[10]), (10, true, false) },
            {
                "no armors, no weapons",
                _ => { },
                f => (f.buyedArmors.Count, f.buyedArmors[^1], f.buyedWeapons.Count),
                (14, "armor_13", 15)
            },
            { "the first cube", f => f.petSettings["Cube"] = (10, 2), f => f.petSettings["Cube"], (50, 2) },
            {
                "hiding packs",
                f => f.allBuyedIap.AddRange([new() { iapName = "hiding_1" }, new() { iapName = "gold" }, new()]),
                f => (f.reprocessHidingTreasure, f.allBuyedIap.Count),
                (true, 1)
            },
            {
                "hiding packs of later days",
                f => (f.reprocessHidingTreasure, f.allBuyedIap) = (true, [new() { iapName = "hiding_1" }]),
                f => f.allBuyedIap.Count,
                1
            },
        };

    [Theory, MemberData(nameof(OlderForms))]
    public void Members_of_older_builds_are_renewed_and_a_second_time_changes_nothing(
        string form,
        Action<SaveFile> old,
        Func<SaveFile, object?> read,
        object? expected
    )
    {
        var file = new SaveFile();
        old(file);
        file = SaveFormat.Unpack(SaveFormat.Pack(file));
        file.Renew();
        Assert.True(Equals(expected, read(file)), $"{form}: {read(file)}");
        file = SaveFormat.Unpack(SaveFormat.Pack(file));
        file.Renew();
        Assert.True(Equals(expected, read(file)), $"{form}, a second time: {read(file)}");
    }

    /// <summary>What a player's folder may hold in place of a save.</summary>
    public static TheoryData<string> BrokenFiles =>
        ["cut", "empty", "text", "another class", "a foreign list", "zeros", "zeros packed", "an array of two billion nulls"];

    [Theory, MemberData(nameof(BrokenFiles))]
    public void A_broken_file_costs_one_save_and_is_kept(string what)
    {
        var good = SaveFormat.Pack(new() { day = 1 });
        store.Write(good);
        store.Write(SaveFormat.Pack(new() { day = 2 }));
        var plain = Unzip(good);
        var broken = what switch
        {
            "cut" => good[..^40],
            "empty" => [],
            "text" => "playtime: 5"u8.ToArray(),
            "another class" => Zip(Replace(plain, "SaveFile", "LoadFile")),
            "a foreign list" => Zip(Replace(plain, "Generic.List`1", "Generic.Hack`1")),
            "zeros" => new byte[100_000_000],
            "zeros packed" => Zip(new byte[100_000_000]),
            _ => Zip([.. plain[..17], 16, 1, 0, 0, 0, 255, 255, 255, 127, 14, 255, 255, 255, 127, 11]),
        };
        File.WriteAllBytes(InFolder("save.dat"), broken);

        var next = new SaveStore(folder);
        Assert.Equal(1, next.Read()!.day);
        Assert.Single(next.Troubles);
        next.Write(SaveFormat.Pack(new() { day = 3 }));
        next.Write(SaveFormat.Pack(new() { day = 4 }));
        Assert.Equal(broken.Length, new FileInfo(Assert.Single(Directory.GetFiles(folder, "save.broken.*"))).Length);

        next = new(folder);
        Assert.Equal((4, 0), (next.Read()!.day, next.Troubles.Count));
    }

    static byte[] Replace(byte[] plain, string name, string by) =>
        Encoding.Latin1.GetBytes(Encoding.Latin1.GetString(plain).Replace(name, by));

    [Fact]
    public void A_file_cut_anywhere_is_whole_or_refused()
    {
        var whole = SaveFormat.Pack(Rich.Save());
        var lines = Rich.Lines(Rich.Save()).ToList();
        for (var length = 0; length < whole.Length; length += 10)
        {
            try
            {
                Assert.Equal(lines, Rich.Lines(SaveFormat.Unpack(whole[..length])));
            }
            catch (Exception error) when (error is not Xunit.Sdk.XunitException) { }
        }
    }

    [Fact]
    public void Two_broken_files_are_both_kept()
    {
        File.WriteAllText(InFolder("save.dat"), "one");
        File.WriteAllText(InFolder("save.before.dat"), "two");
        Assert.Null(store.Read());
        Assert.Equal(2, store.Troubles.Count);
        store.Write(SaveFormat.Pack(new() { day = 1 }));
        store.Write(SaveFormat.Pack(new() { day = 2 }));
        Assert.Equal(["one", "two"], Directory.GetFiles(folder, "save.broken.*").Select(File.ReadAllText).Order());
        Assert.Equal(2, store.Read()!.day);
    }

    /// <summary>The program ended before the new save was renamed, or, on systems that rename in two steps, between them.</summary>
    [Theory, InlineData("save.next.dat"), InlineData("save.before.dat")]
    public void A_program_that_ends_between_two_steps_loses_nothing(string left)
    {
        File.WriteAllText(InFolder("save.next.dat"), "half a sa");
        File.WriteAllBytes(InFolder(left), SaveFormat.Pack(new() { day = 5 }));
        Assert.Equal((5, 0), (store.Read()!.day, store.Troubles.Count));
        store.Write(SaveFormat.Pack(new() { day = 6 }));
        Assert.Equal(6, new SaveStore(folder).Read()!.day);
    }

    [Fact]
    public void A_game_killed_while_it_saves_finds_its_last_save() =>
        Parallel.For(
            0,
            4,
            player =>
            {
                var home = Directory.CreateDirectory(InFolder($"player {player}")).FullName;
                for (var time = 0; time < 5; time++)
                {
                    var day = Killed.After(player * 7 + time * 3, home);
                    var next = new SaveStore(home);
                    // It may have been killed between a save and its report.
                    Assert.InRange(next.Read()!.day, day, day + 1);
                    Assert.Empty(next.Troubles);
                }
            }
        );
}
