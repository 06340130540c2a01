/*
 * Builds a large save, opens a game on it, fills the town and times saving and loading. Beside the
 * work of the game it times GZipStream on the same unpacked bytes, which shows how much of the
 * cost is packing and disk alone. Short, repeatable work goes through Measure.Line, while whole
 * saves go through Rarely, which lets the disk finish between two calls. The temporary folder
 * holds the save and the comparison file and is deleted at the end.
 */
using System.Diagnostics;
using System.IO.Compression;

namespace Ferrowick.Bench;

/// <summary>The save of a late game, against nothing but packing and writing the same bytes. A frame has 11 ms.</summary>
static class Saving
{
    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("saving").FullName;
        try
        {
            var store = new SaveStore(folder);
            // The save must be in the folder before the game opens there, since the game starts
            // from it.
            store.Write(SaveFormat.Pack(LateGame()));
            var world = Game.Open(new(folder));
            // The town is filled and saved only after the game reports that saving is allowed.
            while (!Hub.isSecureToSave)
                world.Step(1 / 60f);
            foreach (var building in Hub.Buildings.Values.ToList())
                Hub.LoadBuilding(building, 4000);
            foreach (var hero in Hub.Heroes.Values.ToList())
                Hub.LoadHero(hero, 4000);

            var saves = SaveGameManager.instance!;
            saves.Save(uploadToCloud: false);
            var file = SaveFormat.Pack(saves.saveFile);
            // The packed save is unpacked again to get the bare bytes that the comparisons below
            // pack.
            var plain = new MemoryStream();
            new GZipStream(new MemoryStream(file), CompressionMode.Decompress).CopyTo(plain);
            Console.WriteLine($"A late save: {plain.Length:N0} bytes, packed {file.Length:N0}");

            var zipped = Path.Combine(folder, "plain.gz");
            Measure.Line("save: take everything from the game", saves.saveFile.Init);
            Measure.Line(
                "save: write the record, against packing its bytes",
                () => SaveFormat.Pack(saves.saveFile),
                () => Zip(plain, new MemoryStream())
            );
            // WaitForDisk runs as the rest, outside the measured time, so only what holds up the
            // calling thread is counted.
            Rarely("save: all that the main thread does", () => saves.Save(uploadToCloud: false), () => saves.WaitForDisk());
            // Zip closes the file before it returns, so here the writing is inside the measured
            // time and no rest is needed.
            Rarely("the same bytes into a packed file", () => Zip(plain, File.Create(zipped)), () => { });
            Measure.Line(
                "start: read the record, against unpacking its bytes",
                () => store.Read(),
                () => new GZipStream(File.OpenRead(Path.Combine(folder, "save.dat")), CompressionMode.Decompress).CopyTo(Stream.Null)
            );
            // Closed before the folder is deleted beneath it.
            saves.Close();
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }

    /// <summary>Times each call alone, with a rest after it: a real save comes every half minute and finds the disk idle.</summary>
    static void Rarely(string what, Action work, Action rest)
    {
        // An odd number of rounds has one middle value: after sorting, index 101 / 2 = 50.
        var times = new double[101];
        foreach (ref var time in times.AsSpan())
        {
            var watch = Stopwatch.StartNew();
            work();
            // Read before the rest, and stored through the ref straight into the array.
            time = watch.Elapsed.TotalMicroseconds;
            rest();
        }
        Array.Sort(times);
        Console.WriteLine($"{what, -60} {times[times.Length / 2], 10:0.0} µs");
    }

    static void Zip(MemoryStream plain, Stream to)
    {
        // The inner stream is disposed first, so the end of the packed data still reaches the
        // target before that closes. GetBuffer gives the array without a copy, but it may be
        // longer than the content, hence the explicit length.
        using (to)
        using (var zip = new GZipStream(to, CompressionLevel.Fastest))
            zip.Write(plain.GetBuffer(), 0, (int)plain.Length);
    }

    /// <summary>What years of play leave behind, in the save: lists as long as they can become.</summary>
    static SaveFile LateGame()
    {
        var now = new DateTime(2025, 3, 5);
        // Names("Hair", 3) gives Hair_1, Hair_2 and Hair_3. Equal families give equal names, so
        // the letters read and the letters claimed are the same 300.
        List<string> Names(string family, int count) => [.. Enumerable.Range(1, count).Select(i => $"{family}_{i}")];
        return new()
        {
            playtime = 1e7f,
            completedAchievements = Names("achievement", 600),
            finishedDialogues = Names("dialogue", 150),
            finishedQuests = Names("quest", 150),
            readLetters = Names("letter", 300),
            claimedLetters = Names("letter", 300),
            buyedHairs = Names("Hair", 60),
            buyedArmors = Names("armor", 60),
            buyedWeapons = Names("weapon", 60),
            bordas = Names("borda", 60),
            titles = Names("title", 60),
            backgrounds = Names("background", 30),
            claimedSeasonRewards = Names("reward", 500),
            allBuyedIap = [.. Enumerable.Range(1, 300).Select(i => new BuyedIap { iapName = $"pack_{i}", buyedDate = now.AddDays(-i) })],
            pvpHistorics =
            [
                .. Enumerable
                    .Range(1, 500)
                    .Select(i => new PVPHistoric
                    {
                        uid = $"a_{i}",
                        name = $"Player {i}",
                        duelDate = now.AddHours(-i),
                        exp = i,
                    }),
            ],
            claimedExpeditionSimpleRewards = Enumerable.Range(0, 3).ToDictionary(land => land, _ => Enumerable.Range(1, 500).ToList()),
            petSettings = Names("Pet", 38).ToDictionary(name => name, _ => (50, 0)),
            landUpgrades = Names("t_anao", 124).ToDictionary(name => name, _ => 3),
        };
    }
}
