using System.Globalization;
using Ferrowick.Cloud;
using Sums = System.Collections.Generic.OrderedDictionary<string, double>;

namespace Ferrowick;

/// <summary>What the players spent today, by platform and origin, in dollars wherever a rate is known.</summary>
public sealed partial class ConsoleScreenManager
{
    // Records are what players' programs say. One absurd record must not push the other figures off their line.
    const int LongestCurrency = 8;
    const double LargestAmount = 1e12;

    /// <summary>Some devices set a blank after each separator of a date, and their records stand under such a key.</summary>
    static readonly string[] dayKeyForms = ["dd-MM-yyyy", "dd- MM- yyyy"];

    // Amounts by currency, before conversion.
    readonly Sums purchasesAndroid = [];
    readonly Sums purchasesAndroidOrganic = [];
    readonly Sums purchasesAndroidPaid = [];
    readonly Sums purchasesAndroidInvited = [];
    readonly Sums purchasesGalaxy = [];
    readonly Sums purchasesIOS = [];
    readonly Sums purchasesUnkown = [];

    /// <summary>Whether the takings are being counted.</summary>
    public bool Counting
    {
        get;
        private set
        {
            field = value;
            updateButton.Interactable = !value;
            updateButton.Face = value ? "grey" : "green";
        }
    }

    (Sums Sums, Text Line)[] DashboardLines =>
        [
            (purchasesAndroid, androidText),
            (purchasesAndroidOrganic, organicText),
            (purchasesAndroidPaid, paidText),
            (purchasesAndroidInvited, invitedText),
            (purchasesGalaxy, galaxyText),
            (purchasesIOS, iosText),
            (purchasesUnkown, unknownText),
        ];

    public void UpdatePurchases()
    {
        if (Gate == ConsoleGate.Open && !Counting)
            Start(_UpdatePurchases());
    }

    /// <summary>It always ends: the cloud and the rate service each give up on a question after a while.</summary>
    IEnumerator<Wait> _UpdatePurchases()
    {
        Counting = true;
        try
        {
            foreach (var (sums, _) in DashboardLines)
                sums.Clear();
            OrderedDictionary<(string Buyer, string Currency), double> trafficToGet = [];
            foreach (var form in dayKeyForms)
                yield return Wait.For(Start(ReadDay(device.Now().ToString(form, CultureInfo.InvariantCulture), trafficToGet)));

            foreach (var ((buyer, currency), amount) in trafficToGet)
            {
                UserTrafficOriginState? origin = null;
                UserTrafficOrigin(buyer, answer => origin = answer);
                yield return Wait.Until(() => origin != null);
                Add(SumsOf(origin!.Value), currency, amount);
            }
            yield return Wait.For(Start(ShowInDollars()));
        }
        finally
        {
            Counting = false;
        }
    }

    IEnumerator<Wait> ReadDay(string dayKey, OrderedDictionary<(string Buyer, string Currency), double> trafficToGet)
    {
        var processing = true;
        database.GetPages(
            $"Events/Day/{dayKey}/Purchases",
            buyers =>
            {
                if (buyers is null)
                    settings.Log($"The purchases of {dayKey} could not be read.");
                foreach (var buyer in buyers ?? [])
                    Count(buyer, trafficToGet);
                processing = buyers is { Count: > 0 };
            }
        );
        yield return Wait.Until(() => !processing);
    }

    void Count(Node buyer, OrderedDictionary<(string Buyer, string Currency), double> trafficToGet)
    {
        var platform = UserOrigin(buyer.Key);
        foreach (var record in buyer.Children)
        {
            if (ReadPurchase(record.ToString()) is not var (currency, amount))
                continue;
            Add(SumsOf(platform), currency, amount);
            if (platform == UserOS.ANDROID)
                Add(trafficToGet, (buyer.Key, currency), amount);
        }
    }

    /// <summary>Reads "pack | currency|amount". The amount has a point or a comma, whichever the buyer's device wrote.</summary>
    static (string Currency, double Amount)? ReadPurchase(string record)
    {
        if (record.Split('|', StringSplitOptions.TrimEntries) is not [_, var currency, var written, ..])
            return null;
        var isNumber = double.TryParse(written.Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out var amount);
        if (!isNumber || !(Math.Abs(amount) <= LargestAmount))
            return null;
        return (string.Concat(currency.Where(sign => !char.IsControl(sign)).Take(LongestCurrency)), amount);
    }

    /// <summary>
    /// A currency without a rate stays under its own code, on every line of this run. A line without purchases keeps its text.
    /// </summary>
    IEnumerator<Wait> ShowInDollars()
    {
        HashSet<string> withoutRate = [];
        Dictionary<Text, Sums> results = [];
        foreach (var (sums, line) in DashboardLines.Where(line => line.Sums.Count > 0))
        {
            var converted = results[line] = [];
            foreach (var (currency, amount) in sums)
            {
                void Take(bool success, double value)
                {
                    Add(converted, success ? Dollars : currency, value);
                    if (!success)
                        withoutRate.Add(currency);
                }

                if (withoutRate.Contains(currency))
                    Take(false, amount);
                else
                    yield return Wait.For(Start(ConvertCurrency(currency, Dollars, amount, Take)));
            }
        }
        foreach (var (line, converted) in results)
            line.Value = string.Join(" | ", converted.Select(sum => $"{sum.Key} {sum.Value.ToString("00.00", device.Culture)}"));
    }

    Sums SumsOf(UserOS platform) =>
        platform switch
        {
            UserOS.ANDROID => purchasesAndroid,
            UserOS.IOS => purchasesIOS,
            UserOS.GALAXY => purchasesGalaxy,
            _ => purchasesUnkown,
        };

    Sums SumsOf(UserTrafficOriginState origin) =>
        origin switch
        {
            UserTrafficOriginState.PAID => purchasesAndroidPaid,
            UserTrafficOriginState.INVITED => purchasesAndroidInvited,
            _ => purchasesAndroidOrganic,
        };

    static void Add<TKey>(OrderedDictionary<TKey, double> sums, TKey key, double amount)
        where TKey : notnull => sums[key] = sums.GetValueOrDefault(key) + amount;
}
