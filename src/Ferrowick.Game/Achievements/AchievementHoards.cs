namespace Ferrowick;

/// <summary>What a chain of achievements counts grows in its pictures: from one ruby to a cart of them, a hill and a planet.</summary>
static class AchievementHoards
{
    static readonly string[] rubies =
    [
        "ruby",
        "double-ruby",
        "rubies",
        "ruby-bucket",
        "ruby-barrow",
        "ruby-cart",
        "ruby-chest",
        "ruby-hill",
        "ruby-castle",
        "ruby-moon",
        "ruby-planet",
        "mega-ruby",
    ];

    /// <summary>The pictures of a chain, from small to large.</summary>
    /// <param name="one">that of its first goal, where no hoard of its own is drawn</param>
    public static string[] Of(AchievementTrigger counted, string one) =>
        counted switch
        {
            AchievementTrigger.TOTAL_RUBIES => [.. rubies.Select(icon => "Icons/" + icon)],
            AchievementTrigger.RUBIES_PRODUCTION => [.. rubies.Select(icon => $"pair {icon} clock")],
            AchievementTrigger.GET_COIN =>
            [
                "Icons/coin",
                "several 2 Icons/coin",
                "Icons/coins",
                "Icons/coins-pile",
                "Icons/coins-cart",
                "Icons/coins-chest",
            ],
            AchievementTrigger.GET_TEAR =>
            [
                "Icons/tear",
                "several 2 Icons/tear",
                "several 3 Icons/tear",
                "Icons/tear-bucket",
                "item prop.tub",
                "item prop.spring",
            ],
            _ => [one, "several 2 " + one, "several 3 " + one, "several 5 " + one],
        };

    /// <summary>Each picture stands for more goals than the one before: of ten goals and four pictures, 1, 2, 3 and 4.</summary>
    /// <param name="place">of a goal in its chain, from 1</param>
    public static string At(int place, int goals, string[] pictures)
    {
        var all = pictures.Length * (pictures.Length + 1);
        return pictures.Where((_, i) => place * all <= goals * (i + 1) * (i + 2)).First();
    }
}
