using System.Globalization;
using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>A reward as the world boss shows it. The game never grants it: it comes in a letter.</summary>
public sealed record BossReward(Item Item, int Quantity)
{
    public string QuantityText => Quantity < 1 ? "" : $"{Quantity}";

    /// <summary>Reads "item;quantity". Null when that is no reward that this game knows.</summary>
    public static BossReward? Parse(string text) =>
        text.Split(';') is [var name, var amount]
        && MainBehaviour.items.TryGetValue(name, out var item)
        && int.TryParse(amount, CultureInfo.InvariantCulture, out var quantity)
            ? new(item, quantity)
            : null;
}

/// <summary>
/// A world boss as an operator has written him down. What is missing or malformed is left out, and he comes all the same.
/// </summary>
public sealed class GlobalBossSettings
{
    static readonly string[] Scenarios = ["fair", "night", "road"];

    public GlobalBossSettings(string key, Node record)
    {
        uniqueName = key;
        localizedName = record["name"].ToString();
        rewards1_10 = Tier(record["rewards1_10"]);
        rewards11_100 = Tier(record["rewards11_100"]);
        rewards101 = Tier(record["rewards101"]);
        dialogues = Lines(record["dialogues"]);
        dialoguesDying = Lines(record["dialoguesDying"]);
        scenario = Scenarios.FirstOrDefault(known => known == record["scenario"].Text, Scenarios[0]);
        var extras = record["topExtraRewards"];
        topExtraRewars = [.. Enumerable.Range(1, GlobalBossManager.Podium).Select(place => BossReward.Parse($"{extras[$"{place}"]}"))];
    }

    /// <summary>His key in the room, which also names his picture and his music.</summary>
    public string uniqueName { get; }

    /// <summary>His name in each language, joined by ";".</summary>
    public string localizedName { get; }
    public IReadOnlyList<BossReward> rewards1_10 { get; }
    public IReadOnlyList<BossReward> rewards11_100 { get; }
    public IReadOnlyList<BossReward> rewards101 { get; }
    public IReadOnlyList<string> dialogues { get; }

    /// <summary>What he says in the last fifth of the fight.</summary>
    public IReadOnlyList<string> dialoguesDying { get; }
    public string scenario { get; }

    /// <summary>What each place on the podium gets besides, if anything. The record names the place, as it does for the letters.</summary>
    public IReadOnlyList<BossReward?> topExtraRewars { get; }

    public string PicturePath => $"Bosses/{uniqueName}.png";
    public string MusicPath => $"Bosses/{uniqueName}.ogg";
    public string Background => $"Images/UI/ScenaryBackgrounds/{scenario}";

    /// <summary>His name in capitals, in the player's language.</summary>
    public string ShownName =>
        (Translate(localizedName) is { Length: > 0 } name ? ForeignText.Name(name) : World.Current.Texts["world_boss"]).ToUpper(
            World.Current.Texts.Culture
        );

    /// <summary>The player's part of "English;Portuguese;Spanish", or the English one where his is missing. Tags are taken out.</summary>
    public static string Translate(string text)
    {
        var parts = text.Split(';');
        var words = parts.ElementAtOrDefault(MainBehaviour.LanguageIndex()) is { Length: > 0 } own ? own : parts[0];
        return ForeignText.Line(words).Replace("<", "").Replace(">", "");
    }

    static List<BossReward> Tier(Node tier) =>
        [.. new[] { "reward1", "reward2" }.Select(key => BossReward.Parse(tier[key].ToString())).OfType<BossReward>()];

    static List<string> Lines(Node lines) => [.. lines.Children.Select(line => line.ToString()).Where(line => line.Length > 0)];
}
