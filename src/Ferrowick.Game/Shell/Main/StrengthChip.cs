using System.Globalization;
using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// The player's combat power, and under it the damage that all his heroes deal in a second. It opens the rewards for power.
/// </summary>
public sealed class StrengthChip : Button
{
    public const float ChipWidth = 206;
    public const float ChipHeight = 100;

    /// <summary>The height of its upper line, with the combat power.</summary>
    public const float PowerHeight = 50;
    const float NumberX = 62;
    const float NumberRight = 16;
    const float NumberWidth = ChipWidth - NumberX - NumberRight;
    const float NumberHeight = 44;
    const float IconLeft = 14;

    // The upper line's parts, for whoever shows the power in its place.
    public static readonly Place PowerIconPlace = new(IconLeft, 9, 40, 40);
    public static readonly Place PowerPlace = new(NumberX, 6, NumberWidth, NumberHeight);
    const float RuleMargin = 18;
    const float AlertOverlap = 24;

    static readonly SKColor RuleColour = new(0x5B, 0x4C, 0x86);

    public readonly Dot cpAlert;

    /// <summary>The combat power. Whoever shows it in its place hides it meanwhile.</summary>
    public readonly Text power;

    public StrengthChip()
        : base("PowerButton", "Kit/chip")
    {
        Travel = 2;
        Children =
        [
            new Image("PowerIcon", "Icons/power") { Place = PowerIconPlace },
            power = new Reading<int>("Power", Lettering.Chip, () => Hub.CombatPower, power => power.ToString(CultureInfo.InvariantCulture))
            {
                Place = PowerPlace,
            },
            new Plain("Rule", RuleColour) { Place = new(RuleMargin, 49, ChipWidth - 2 * RuleMargin, 3) },
            new Image("DamageIcon", "Icons/sword") { Place = new(IconLeft, 53, 38, 38) },
            new Reading<BigInteger>(
                "TotalDamage",
                Lettering.Chip with
                {
                    Colour = Lettering.Sand,
                },
                () => Hub.totalDamagePerSecond,
                damage => MainBehaviour.FormatNumber(damage, resume: true, useCache: false)
            )
            {
                Place = new(NumberX, 50, NumberWidth, NumberHeight),
            },
            cpAlert = new Dot { Place = new(ChipWidth - AlertOverlap, -8, 34, 34) },
        ];
    }
}
