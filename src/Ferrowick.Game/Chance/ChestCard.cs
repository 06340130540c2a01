/*
 * Builds one card whose parts are laid out once and then filled from a ChestPrize. The constructor
 * makes the parts, Fill writes the hero's figures into them and picks between his description and
 * the fragment bar, and CountTo then moves that bar with sound. Fill has to come before CountTo,
 * since it sets the goal that the bar is measured against. Both end in ShowFragments, which keeps
 * the bar, its number and the arrow in step.
 */
using System.Globalization;

namespace Ferrowick;

/// <summary>
/// The card of the hero who has come out of a chest: what he can do, and then either who he is or, if the player had him already, the
/// fragments that he brings.
/// </summary>
sealed class ChestCard : Image
{
    public const float CardWidth = 690;
    public const float CardHeight = 640;
    const float Padding = 36;
    const float RowWidth = CardWidth - 2 * Padding;

    /// <summary>
    /// The order matters: Zip pairs each line with the text at the same index in facts, and Fill
    /// writes facts[0] to facts[3] by number.
    /// </summary>
    static readonly (string Icon, string Key)[] factLines =
    [
        ("sword", "chest_damage"),
        ("speed", "chest_speed"),
        ("bolt", "chest_critical"),
        ("star", "chest_chance"),
    ];

    readonly Image rarityStuds;
    readonly Text rarityName;
    readonly Text[] facts;
    readonly Text note;
    readonly Text heroDesc;

    readonly SceneObject fragments;
    readonly Image heroFragmentImage;
    readonly Text heroFragmentWon;
    readonly Text heroFragmentText;
    readonly Slider heroFragmentSlider;
    readonly EvolveArrow arrowImage;
    /// <summary>
    /// The count now on the bar. CountTo compares with it to skip a repeated count, and the
    /// slider's Pulse reads it through its lambda.
    /// </summary>
    int shownFragments;

    /// <summary>What the next star of this rarity costs. A legendary hero has none to gain: 0, and his bar is always full.</summary>
    int neededFragments;

    public ChestCard()
        : base("CharInfoArea", "Kit/panel")
    {
        facts = [.. factLines.Select(_ => new Text("Value", Lettering.RowName with { Size = 34, Align = Align.Right }))];
        heroFragmentText = new Text("Text", Lettering.Progress) { Place = Place.Fill };
        Children =
        [
            rarityStuds = new Image("Rarity") { Place = new(44, 44, 172, 36) },
            rarityName = new Text("RarityName", Lettering.Heading with { Size = 46 }) { Place = new(232, 32, 410, 60) },
            new Column("Facts")
            {
                Place = new(Padding, 108, RowWidth, 0),
                Gap = 8,
                Children = [.. factLines.Zip(facts, Row)],
            },
            note = new Text("Note", Lettering.Remark with { Size = 27 }) { Place = new(44, 462, 600, 40) },
            heroDesc = new Text("HeroDesc", Lettering.Remark with { Size = 30, Colour = Lettering.Brown, Wrap = true })
            {
                Place = new(44, 506, 600, 100),
            },
            fragments = new Image("Fragments", "Kit/panel-inset")
            {
                Place = new(Padding, 510, RowWidth, 96),
                Children =
                [
                    heroFragmentImage = new Image("FragmentIcon") { Place = new(16, 16, 64, 64) },
                    heroFragmentWon = new Text("FragmentWon", Lettering.Value with { Size = 42 }) { Place = new(92, 18, 110, 60) },
                    heroFragmentSlider = new Slider("FragmentSlider", "Kit/bar-track", "Kit/bar-fill-blue", 6)
                    {
                        Place = new(206, 26, 320, 44),
                        Children = [heroFragmentText],
                        Components = [new Pulse<int>(() => shownFragments)],
                    },
                    arrowImage = new EvolveArrow { Place = new(540, 18, 60, 60) },
                ],
            },
        ];
    }

    /// <summary>
    /// Takes a text made beforehand into the row, so that Fill can still reach it through facts.
    /// The text ends at 390 + 200 = 590 of the row's 618.
    /// </summary>
    static Image Row((string Icon, string Key) line, Text value)
    {
        value.Place = new(390, 14, 200, 48);
        return new("Row", "Kit/row")
        {
            Place = new(0, 0, RowWidth, 80),
            Children =
            [
                new Image("Icon", $"Icons/{line.Icon}") { Place = new(20, 13, 50, 50) },
                new Text("Name", Lettering.Remark with { Size = 30, Colour = Lettering.Brown })
                {
                    Key = line.Key,
                    Place = new(86, 14, 300, 48),
                },
                value,
            ],
        };
    }

    public void Fill(ChestPrize prize)
    {
        var hero = prize.hero;
        rarityStuds.Picture = hero.rarity.Studs();
        rarityName.Key = hero.rarity.Key();
        facts[0].Value = MainBehaviour.FormatNumber(hero.ShownDamage, true, false);
        // The inverse turns TotalAtkSpeed into a rate: 0.5 becomes 2 a second.
        facts[1].Value = MainBehaviour.FormatNumberFloat(1 / hero.TotalAtkSpeed, true, false) + "/s";
        // The invariant culture keeps a point as the decimal sign in every language, and 0.##
        // drops trailing zeros: 2.50 gives "2.5x".
        facts[2].Value = string.Create(CultureInfo.InvariantCulture, $"{hero.TrueCriticalPower:0.##}x");
        facts[3].Value = string.Create(CultureInfo.InvariantCulture, $"{hero.TrueCriticalChance:0.##}%");
        // The fragments and the description overlap on the card, starting at 510 and 506, so
        // exactly one of them is active.
        fragments.Active = !prize.isNew;
        heroDesc.Active = prize.isNew;
        heroDesc.Key = $"Heroes/{hero.heroDesc}";
        note.Key = prize.isNew ? "chest_new" : "chest_again";
        heroFragmentImage.Picture = (hero.rarity == Rarity.LENDARIO ? Rarity.ULTRA_RARO : hero.rarity).Fragment();
        heroFragmentWon.Value = $"+{prize.won}";
        // Set before ShowFragments, which compares the count with it. That call bypasses CountTo,
        // so the starting count appears without a tick.
        neededFragments = MainBehaviour.FragmentToEvolve(hero.rarity);
        ShowFragments(prize.had);
    }

    /// <summary>One step of the bar with its tick, and a chime for the step that fills it.</summary>
    public void CountTo(int count)
    {
        if (count == shownFragments)
            return;
        // Read before ShowFragments overwrites it. With 20 needed, the step from 19 to 20 chimes,
        // while the one from 20 to 21 only ticks.
        var wasFull = arrowImage.Full;
        ShowFragments(count);
        Hub.Calls.Sound("count");
        if (arrowImage.Full && !wasFull)
            Hub.Calls.Sound(Sfx.LevelUp);
    }

    /// <summary>
    /// With 20 needed, a count of 25 leaves the bar at 20 while the text says "25/20". With 0
    /// needed, any count from 0 up is full: Max becomes 1 so that the bar still has a range, Value
    /// follows it, and the text is the bare count.
    /// </summary>
    void ShowFragments(int count)
    {
        shownFragments = count;
        var full = count >= neededFragments;
        heroFragmentSlider.Max = Math.Max(1, neededFragments);
        heroFragmentSlider.Value = full ? heroFragmentSlider.Max : count;
        heroFragmentSlider.Fill = full ? "Kit/bar-fill-green" : "Kit/bar-fill-blue";
        heroFragmentText.Value = neededFragments > 0 ? $"{count}/{neededFragments}" : $"{count}";
        arrowImage.Full = full;
    }
}
