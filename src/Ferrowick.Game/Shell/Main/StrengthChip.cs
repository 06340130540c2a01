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
    const float NumberX = 62;
    const float NumberRight = 16;
    const float NumberWidth = ChipWidth - NumberX - NumberRight;
    const float NumberHeight = 44;
    const float IconLeft = 14;
    const float RuleMargin = 18;
    const float AlertOverlap = 24;

    static readonly SKColor RuleColour = new(0x5B, 0x4C, 0x86);

    public readonly Image cpAlert;

    public StrengthChip()
        : base("PowerButton", "Kit/chip")
    {
        Travel = 2;
        Children =
        [
            new Image("PowerIcon", "Icons/power") { Place = new(IconLeft, 9, 40, 40) },
            new Reading<int>("Power", Lettering.Chip, () => Hub.CombatPower, power => power.ToString(CultureInfo.InvariantCulture))
            {
                Place = new(NumberX, 6, NumberWidth, NumberHeight),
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
            cpAlert = new Image("Alert", "Kit/badge") { Place = new(ChipWidth - AlertOverlap, -8, 34, 34), Active = false },
        ];
    }
}
