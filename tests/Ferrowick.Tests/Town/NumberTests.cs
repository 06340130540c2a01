/*
 * Fixes the written form of amounts and the results of bonus formulas by exact examples. The
 * formatters are static but follow the language of the hub, so the tests build one without a
 * screen and switch its language between calls. The last two tests compare whole numbers only:
 * percentages are cast to int, and BigDecimal products turn into BigInteger.
 */
namespace Ferrowick.Tests;

public class NumberTests
{
    readonly MainBehaviour hub = new World().AddHubWithoutScreen();

    /// <summary>
    /// Beyond the named steps a letter stands for 216 zeros, so 2e219 is 2.00K (a), and 2e432 moves
    /// on to (A). 999999 keeps its K though it rounds to 1000.00.
    /// </summary>
    [Theory]
    [InlineData("999", "999", "999", "999", "999", "999")]
    [InlineData("-5000", "-5000", "-5000", "-5000", "-5000", "-5000")]
    [InlineData("1000", "1.00K", "1.00K", "1.00 Thousand (K)", "1.00 Mil (K)", "1.00 Mil (K)")]
    [InlineData("1234567", "1.23M", "1.23M", "1.23 Million (M)", "1.23 Milhão (M)", "1.23 Millón (M)")]
    [InlineData("999999", "1000.00K", "1000.00K", "1000.00 Thousand (K)", "1000.00 Mil (K)", "1000.00 Mil (K)")]
    [InlineData("1000000000", "1.00B", "1.00MM", "1.00 Billion (B)", "1.00 Bilhão (B)", "1.00 Mil Millones (MM)")]
    [InlineData("1000000000000", "1.00T", "1.00B", "1.00 Trillion (T)", "1.00 Trilhão (T)", "1.00 Billón (B)")]
    [InlineData("999999999999999", "1.00Qa", "1.00Q", "1.00 Quadrillion (Qa)", "1.00 Quatrilhão (Qa)", "1.00 Cuatrillón (Q)")]
    [InlineData("1e24", "1.00Sp", "1.00Sp", "1.00 Septillion (Sp)", "1.00 Septilhão (Sp)", "1.00 Septillón (Sp)")]
    [InlineData("1e216", "1.00 (a)", "1.00 (a)", "1.00 (a)", "1.00 (a)", "1.00 (a)")]
    [InlineData("2e219", "2.00K (a)", "2.00K (a)", "2.00 Thousand (K) (a)", "2.00 Mil (K) (a)", "2.00 Mil (K) (a)")]
    [InlineData("2e432", "2.00 (A)", "2.00 (A)", "2.00 (A)", "2.00 (A)", "2.00 (A)")]
    [InlineData("2e648", "2.00 (b)", "2.00 (b)", "2.00 (b)", "2.00 (b)", "2.00 (b)")]
    public void Numbers_get_the_short_and_full_suffixes_of_each_language(
        string number,
        string brief,
        string briefSpanish,
        string english,
        string portuguese,
        string spanish
    )
    {
        // BigInteger.Parse takes no exponent by default, so "2e219" is split into 2 and 219 zeros,
        // while a number without an e is parsed whole.
        var value = number.Split('e') is [var digits, var zeros]
            ? BigInteger.Parse(digits) * BigInteger.Pow(10, int.Parse(zeros))
            : BigInteger.Parse(number);
        string In(SystemLanguage language, bool resume)
        {
            // One hub serves all languages, so this also shows that no cached text survives the switch.
            hub.language = language;
            return MainBehaviour.FormatNumber(value, resume, useCache: true);
        }
        // Korean expects the English form and is asked right after Spanish: at 1000000000 the text
        // has to go back from 1.00MM to 1.00B.
        Assert.Equal(
            (brief, brief, briefSpanish, brief),
            (
                In(SystemLanguage.English, true),
                In(SystemLanguage.Portuguese, true),
                In(SystemLanguage.Spanish, true),
                In(SystemLanguage.Korean, true)
            )
        );
        Assert.Equal(
            (english, portuguese, spanish, english),
            (
                In(SystemLanguage.English, false),
                In(SystemLanguage.Portuguese, false),
                In(SystemLanguage.Spanish, false),
                In(SystemLanguage.Korean, false)
            )
        );
    }

    [Theory]
    [InlineData(12.5, "12.50")]
    [InlineData(1500, "1.50K")]
    public void Decimals_are_kept_below_a_thousand(double number, string text) =>
        Assert.Equal(text, MainBehaviour.FormatNumberFloat(number, true, false));

    [Fact]
    public void Bonuses_double_every_ten_steps()
    {
        // Within each ten a step adds 25 on average: 75 + 9 * 25 = 300 at 9, and 875 + 9 * 25 =
        // 1100 at 19. The jumps come at steps 10 and 20.
        Assert.Equal([75, 100, 300, 875, 1100, 2675], new[] { 0, 1, 9, 10, 19, 20 }.Select(s => (int)MainBehaviour.CalculatePercentage(s)));
        Assert.Equal(
            [100, 100, 225, 1100, 2375, 8300],
            new[] { 0, 1, 2, 9, 10, 21 }.Select(s => (int)MainBehaviour.CalculatePercentageForCoins(s))
        );
    }

    [Fact]
    public void Fractions_of_big_amounts_are_exact_and_cut_off()
    {
        // 1000001 * 1.5 is 1500001.5, and the conversion to BigInteger drops the half. The second
        // product has 41 digits, which a double could not hold exactly.
        BigInteger half = (BigDecimal)new BigInteger(1000001) * 1.5f,
            huge = (BigDecimal)BigInteger.Pow(10, 40) * 1.1f;
        Assert.Equal((1500001, 11 * BigInteger.Pow(10, 39)), (half, huge));
    }
}
