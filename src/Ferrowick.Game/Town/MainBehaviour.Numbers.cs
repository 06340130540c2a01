using System.Globalization;

namespace Ferrowick;

/// <summary>How numbers of any size are written: 999, 1.00K, 12.34 Million (M).</summary>
public sealed partial class MainBehaviour
{
    const int CacheLimit = 200;

    readonly Dictionary<(BigInteger, bool), string> texts = [];
    readonly Dictionary<(double, bool), string> floatTexts = [];
    readonly Dictionary<int, BigInteger> thousands = [];

    /// <summary>
    /// The language that the player has chosen. It is saved, so his choice counts again where <see cref="language"/> can follow it.
    /// </summary>
    public SystemLanguage ChosenLanguage { get; private set; } = SystemLanguage.English;

    /// <summary>The language that he reads: the chosen one, or English on a machine without its letters.</summary>
    public SystemLanguage language
    {
        get => CanBeRead(ChosenLanguage) ? ChosenLanguage : SystemLanguage.English;
        set
        {
            ChosenLanguage = Enum.IsDefined(value) ? value : SystemLanguage.English;
            // The cached texts are in the old language, and "1.00B" is a thousand times more in Spanish than in English.
            texts.Clear();
            floatTexts.Clear();
            World.Current.Texts.Language = language switch
            {
                SystemLanguage.Korean => Language.Ko,
                SystemLanguage.Portuguese => Language.Pt,
                SystemLanguage.Spanish => Language.Es,
                _ => Language.En,
            };
            Calls.AllRows();
        }
    }

    public static bool CanBeRead(SystemLanguage language) => language != SystemLanguage.Korean || Fonts.KoreanMissing is null;

    /// <summary>The column of this language in texts that hold one for each.</summary>
    public static int LanguageIndex() =>
        Hub.language switch
        {
            SystemLanguage.Portuguese => 1,
            SystemLanguage.Spanish => 2,
            _ => 0,
        };

    /// <summary>A number with all its digits, such as a price or a goal: "12,000". It is written the same in every language.</summary>
    public static string InFull(BigInteger number) => number.ToString("N0", CultureInfo.InvariantCulture);

    /// <param name="resume">true for the short suffix ("M"), false for the full name ("Million (M)")</param>
    /// <param name="useCache">true for numbers that are written again and again</param>
    public static string FormatNumber(BigInteger number, bool resume, bool useCache)
    {
        if (number < 1000)
            return number.ToString(CultureInfo.InvariantCulture);
        return useCache ? Cached(Hub.texts, number, resume, Write) : Write(number, resume);

        static string Write(BigInteger number, bool resume)
        {
            var power = (int)BigInteger.Log(number, 1000);

            // The logarithm of a power of a thousand can come out a hair too low, which would write "1.00Sp" as "1000.00Sx".
            if (number >= PowerOfThousand(power + 1))
                power++;
            var (whole, thousandths) = Math.DivRem((long)(number / PowerOfThousand(power - 1)), 1000);
            return Text(whole + thousandths / 1000.0, power, resume);
        }
    }

    public static string FormatNumberFloat(double number, bool resume, bool useCache)
    {
        if (number < 1000)
            return number.ToString("0.00", CultureInfo.InvariantCulture);
        return useCache ? Cached(Hub.floatTexts, number, resume, Write) : Write(number, resume);

        static string Write(double number, bool resume)
        {
            var power = (int)(Math.Log(number) / Math.Log(1000));
            return Text(number / Math.Pow(1000, power), power, resume);
        }
    }

    static string Text(double value, int power, bool resume)
    {
        var row = Suffixes.Rows[power % Suffixes.Rows.Length];
        var (name, brief) = LanguageIndex() switch
        {
            1 => (row.Portuguese, row.Short),
            2 => (row.Spanish, row.ShortSpanish),
            _ => (row.English, row.Short),
        };
        var suffix = resume || name == "" ? brief : $" {name} ({brief})";
        return string.Create(CultureInfo.InvariantCulture, $"{value:0.00}{suffix}{CycleMark(power / Suffixes.Rows.Length)}");
    }

    /// <summary>After the last suffix the table starts over, and each further cycle is marked (a), (A), (b), (B) and so on.</summary>
    static string CycleMark(int cycle) => cycle == 0 ? "" : $" ({(char)((cycle % 2 == 1 ? 'a' : 'A') + (cycle - 1) / 2)})";

    static BigInteger PowerOfThousand(int power)
    {
        var thousands = Hub.thousands;
        if (thousands.TryGetValue(power, out var known))
            return known;
        if (thousands.Count >= CacheLimit)
            thousands.Clear();
        return thousands[power] = BigInteger.Pow(1000, power);
    }

    static string Cached<T>(Dictionary<(T, bool), string> texts, T number, bool resume, Func<T, bool, string> write)
    {
        if (texts.TryGetValue((number, resume), out var text))
            return text;
        if (texts.Count >= CacheLimit)
            texts.Clear();
        return texts[(number, resume)] = write(number, resume);
    }
}
