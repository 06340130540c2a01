using System.Diagnostics;
using System.Globalization;

namespace Ferrowick;

/// <summary>What a one-time code gives. Its value is a list such as "gold x 100;hero x zoro": a type, a filler and an amount.</summary>
public static class RedeemCode
{
    /// <summary>Marks the example among the operators' codes.</summary>
    const string Example = "your_code";

    static readonly string[] onlyOnce = ["secret_order_acess", "golden_d_dice", "unlock_menus"];

    // csharpier-ignore
    static readonly string[] counted =
    [
        "gold", "coin", "total_gold", "rubi", "lagrima", "total_lagrima", "fragment_n", "fragment_r", "fragment_sr", "fragment_ur", "iap_level",
    ];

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
            case var _ when counted.Contains(type):
                Hub.GiveGoods(type, BigInteger.Parse(Argument(), CultureInfo.InvariantCulture));
                break;
            case var _ when onlyOnce.Contains(type):
                Hub.GiveGoods(type, 1);
                break;
            case "hero":
                var hero = Argument().ToLowerInvariant();
                Hub.GiveHero(Hub.Heroes.ContainsKey(hero) ? hero : throw new FormatException($"There is no hero {hero}."));
                break;
            case "achievement":
                Hub.GiveAchievement(Argument());
                break;
            case "max_reached_day":
                Hub.MaxReachedDay = int.Parse(Argument(), CultureInfo.InvariantCulture);
                break;
            case "save":
                SaveGameManager.instance!.RecoverySave(Argument());
                break;
        }

        string Argument() => words.ElementAtOrDefault(2) ?? throw new FormatException($"{type} lacks its third word.");
    }
}
