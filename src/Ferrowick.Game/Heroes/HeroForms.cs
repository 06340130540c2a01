namespace Ferrowick;

/// <summary>Makes the records of all heroes with 0 to 3 stars. The records change during play, so each hub makes its own.</summary>
static class HeroForms
{
    /// <summary>A picture's name begins with four digits and an underscore, as in "0006_mimic".</summary>
    const int NumberLength = 5;
    const string Nothing = "Images/UI/empty";

    /// <summary>These heroes have pictures and descriptions of their own with two and with three stars.</summary>
    static readonly string[] NewLooks = ["anjo", "juggermon", "mimic", "gon", "saton", "reidemonio", "sabedoria"];

    public static Dictionary<string, Hero> Make(int stars) => HeroTable.Rows.ToDictionary(row => row.Key, row => Make(row, stars));

    static Hero Make(HeroTable.Row row, int stars)
    {
        // The player's own fighter has no pictures here: he is drawn from the look that the player chose.
        var key = row.Key;
        var player = row.Key == "player";
        var avatar = row.Avatar ?? $"0006_{key}";
        var top = row.Top ?? $"0005_{key}";
        var battle = row.Battle ?? key;
        var text = row.Text ?? key;
        var full = key;
        if (stars >= 2 && NewLooks.Contains(key))
        {
            battle = text = full = $"{key}{stars}";
            avatar = avatar[..NumberLength] + full;
            top = top[..NumberLength] + full;
        }
        else if (stars == 1 && key == "deuscosmos")
            full = "deuscosmico";

        return new()
        {
            name = key,
            originalName = stars == 0 ? key : $"{key}{stars}",
            stars = stars,
            rarity = row.Rarity,
            locked = row.Locked,
            initialCost = stars == 0 || key == "lenhador" || (key, stars) == ("anjo", 1) ? BigInteger.Parse(row.Cost) : 0,
            strenght = ForStars(stars, row.Strenght),
            atkSpeed = ForStars(stars, row.AtkSpeed),
            criticalChance = ForStars(stars, row.CriticalChance),
            criticalPower = ForStars(stars, row.CriticalPower),
            heroPath = player ? Nothing : $"Images/UI/Avatars/ICONES_HEROIS_{avatar}",
            heroTopPath = player ? Nothing : $"Assets/AddressableAssets/HeroArts/herois_contornobranco_layout_{top}.png",
            chatPath = player ? Nothing : $"Images/BattleCharacters/{battle}",
            evolutionPath = player ? "" : $"Images/HistoryContent/{full}",
            heroDesc = $"{text}_desc",
        };
    }

    static T ForStars<T>(int stars, T[] values) => values[Math.Min(stars, values.Length - 1)];
}
