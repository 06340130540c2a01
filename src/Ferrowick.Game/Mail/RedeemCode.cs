using System.Diagnostics;
using System.Globalization;

namespace Ferrowick;

/// <summary>What a one-time code gives. Its value is a list such as "gold x 100;hero x zoro": a type, a filler and an amount.</summary>
public static class RedeemCode
{
    /// <summary>Marks the example among the operators' codes.</summary>
    const string Example = "your_code";
    const int FlyingIcons = 20;

    static readonly Dictionary<string, Rarity> fragments = new()
    {
        ["fragment_n"] = Rarity.NORMAL,
        ["fragment_r"] = Rarity.RARO,
        ["fragment_sr"] = Rarity.SUPER_RARO,
        ["fragment_ur"] = Rarity.ULTRA_RARO,
    };

    /// <summary>A malformed entry ends the list. What came before it stays, and the next regular save keeps it.</summary>
    public static void ProcessCode(string code)
    {
        if (code.Contains(Example))
            return;
        try
        {
            foreach (var entry in code.Split(';', StringSplitOptions.RemoveEmptyEntries))
            {
                Trace.TraceInformation($"values[i]: {entry}");
                Grant(entry.Split(' '));
            }
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            Trace.TraceError(error.Message);
            return;
        }
        SaveGameManager.instance?.Save(uploadToCloud: true);
    }

    /// <summary>A type that is not known is passed over.</summary>
    static void Grant(string[] words)
    {
        var type = words[0];
        switch (type)
        {
            case "gold" or "coin":
                Hub.Recieve("gold", IntAmount());
                break;
            case "total_gold" or "total_lagrima" or "iap_level":
                Hub.Recieve(type, IntAmount());
                break;
            case "rubi":
                Hub.AddRubies(BigAmount(), showEffect: true);
                break;
            case "lagrima":
                Hub.lagrima += BigAmount();
                Hub.totalLagrima += BigAmount();
                Hub.Calls.WinEffect("lagrima", FlyingIcons);
                break;
            case "hero":
                var hero = Argument().ToLowerInvariant();
                Hub.GiveHero(Hub.Heroes.ContainsKey(hero) ? hero : throw new FormatException($"There is no hero {hero}."));
                break;
            case "secret_order_acess" or "golden_d_dice":
                Hub.Recieve(type, 1);
                break;
            case "unlock_menus":
                Hub.UnlockMenus();
                break;
            case "achievement":
                Hub.GiveAchievement(Argument());
                break;
            case "max_reached_day":
                Hub.MaxReachedDay = IntAmount();
                break;
            case "save":
                SaveGameManager.instance!.RecoverySave(Argument());
                break;
            case var _ when fragments.TryGetValue(type, out var rarity):
                Hub.AddFragments(rarity, IntAmount(), showWinEffect: false, delayedEffect: false);
                break;
        }

        string Argument() => words.ElementAtOrDefault(2) ?? throw new FormatException($"{type} lacks its third word.");
        int IntAmount() => int.Parse(Argument(), CultureInfo.InvariantCulture);
        BigInteger BigAmount() => BigInteger.Parse(Argument(), CultureInfo.InvariantCulture);
    }
}
