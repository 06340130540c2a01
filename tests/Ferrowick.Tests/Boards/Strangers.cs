using Ferrowick.Cloud;

namespace Ferrowick.Tests;

/// <summary>Other players, written straight into a cloud.</summary>
static class Strangers
{
    public const string FamePlaces = "000-TopAllPos/000-TopAllPos";
    public const string DayPlaces = "000-DayRankAllPos/000-DayRankAllPos";

    public static string Id(int place) => $"a_{place}";

    /// <summary>A game that has come far enough for the boards and the log.</summary>
    public static SaveFile Veteran(string name = "Marigold", int medal = 0) =>
        new()
        {
            playerName = name,
            alreadyChooseName = true,
            day = 60,
            maxReachedDay = 60,
            maxReachedDayExpeditions = new() { [0] = 60 },
            iapLevel = medal,
            iapExp = ((int[])[0, 4, 14, 29, 100, 500, 1000, 2000, 5000])[medal],
        };

    /// <summary>Players 1 to <paramref name="count"/>, in this order on the fame board and on the forest's board of days.</summary>
    public static void FillBoards(Records records, int count) =>
        records.Together(() =>
        {
            foreach (var place in Enumerable.Range(1, count))
            {
                records.Set($"000-Social/{Id(place)}", Record(place));
                records.In(Databases.Main).Set($"000-TopAll/{Id(place)}", 1_000_000 / place);
                records.In(Databases.Main).Set($"{FamePlaces}/{Id(place)}", place);
                records.In(Databases.Forest).Set($"000-DayRankAll/{Id(place)}", 900 - place);
                records.In(Databases.Forest).Set($"{DayPlaces}/{Id(place)}", place);
            }
        });

    public static Dictionary<string, object?> Record(int number) =>
        new()
        {
            ["Name"] = $"Stranger {number}",
            ["SocialName"] = $"account{number}",
            ["MaxDay"] = 100,
            ["MaxDayForest"] = 20,
            ["MaxDaySnow"] = 3,
            ["Rebirth"] = 7,
            ["Heroes"] = 12,
            ["IapLevel"] = number % 9,
            ["TotalDamage"] = 4200,
            ["Borda"] = LookTables.borders[(number - 1) % 4].name,
            ["SkinData"] = new Dictionary<string, object?>
            {
                ["Hair"] = number * 5 % 26,
                ["HairColor"] = number % 6,
                ["SkinColor"] = number % 8,
                ["Evolution"] = number * 2 % 15,
                ["Genre"] = number % 2,
            },
        };

    public static void Say(Records records, string chat, string user, object? message) =>
        records.Push(
            chat,
            new Dictionary<string, object?>
            {
                ["user"] = user,
                ["message"] = message,
                ["timestamp"] = ServerTime.Stamp,
            }
        );

    /// <summary>All the words that can be read in a part of the screen.</summary>
    public static string[] Words(SceneObject part) => [.. part.Below<Text>().Where(text => text.Running).Select(text => text.Value)];
}
