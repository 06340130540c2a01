namespace Ferrowick;

/// <summary>
/// What hangs in the sky over the town: two rows with counters and buttons, and below them the task, the effects and the offers.
/// In a high window the sky grows, and all of this keeps to the upper edge.
/// </summary>
public sealed class CityThings : Canvas
{
    const float Margin = 24;

    // The first row: three counters, and four round buttons at the right.
    const int Counters = 3;
    const float CountersTop = 28;
    const float CounterGap = 10;
    const float GapAfterCounters = 12;
    const int RoundButtons = 4;
    const float RoundsTop = 20;
    const float Round = 84;
    const float RoundGap = 8;

    // The second row, and what hangs over the street.
    const float SecondRow = 112;
    const float WavesMargin = 250;
    const float WavesHeight = 52;
    const float OffersMargin = 16;
    const float OffersTop = 174;
    const float EffectsTop = 214;
    const float QuestTop = 220;
    const float RoofHeight = 216;

    /// <summary>How far the roof reaches to each side, which is enough for the widest window.</summary>
    const float RoofOverhang = 2000;

    public readonly Counter coins,
        lagrimas,
        horns;
    public readonly RoundButton halloweenObj,
        inviteButton,
        achievementsButton,
        optionsButton;
    public readonly StrengthChip strength;
    public readonly WaveBar waves;
    public readonly RankChip standing;
    readonly ActiveEffectsController effects;

    // Covers what is left of the street while the lists are expanded.
    readonly SceneObject roof;
    readonly SceneObject[] overStreet;

    static float BlockWidth => TopView.BlockWidth;

    /// <summary>The width of the street that the line with the offers leaves free.</summary>
    public static float BesideOffers => BlockWidth - OffersMargin - OfferLine.LineWidth;

    /// <summary>The lower edge of the strip of active effects.</summary>
    public float EffectsEnd => EffectsTop + effects.Depth;

    public CityThings()
        : base("CityThings")
    {
        var roundsLeft = BlockWidth - Margin - RoundButtons * Round - (RoundButtons - 1) * RoundGap;
        var counterWidth = Arrangement.Share(roundsLeft - GapAfterCounters - Margin, Counters, CounterGap);
        Place = Place.Fill;
        overStreet =
        [
            new QuestBar { Place = new(Margin, QuestTop, QuestBar.BarWidth, QuestBar.BarHeight) },
            effects = new ActiveEffectsController { Place = Place.At(0.5f, 0, 0, 0, 0, EffectsTop) },
            new OfferLine("stolen_treasure", mustFold: () => WaveBar.Boss != null)
            {
                Place = new(BesideOffers, OffersTop, OfferLine.LineWidth, OfferLine.LineHeight),
            },
        ];
        Children =
        [
            roof = new Plain("Roof", Lettering.Earth)
            {
                Place = new(-RoofOverhang, 0, BlockWidth + 2 * RoofOverhang, RoofHeight),
                Opacity = 0,
            },
            coins = new Counter("Coins", "Icons/coin", () => Hub.gold) { Place = TopLeft(0) },
            lagrimas = new Counter("Tears", "Icons/tear", () => Hub.lagrima) { Place = TopLeft(1) },
            horns = new Counter("Horns", "Icons/horn", () => Hub.horns) { Place = TopLeft(2) },
            halloweenObj = new RoundButton("Feast", "Icons/pumpkin", Round) { Place = TopRight(0) },
            inviteButton = new RoundButton("Invitations", "Icons/postbox-shut", Round) { Place = TopRight(1) },
            achievementsButton = new RoundButton("Achievements", "Icons/trophy", Round) { Place = TopRight(2) },
            optionsButton = new RoundButton("Options", "Icons/gear", Round) { Place = TopRight(3) },
            strength = new StrengthChip { Place = new(Margin, SecondRow, StrengthChip.ChipWidth, StrengthChip.ChipHeight) },
            waves = new WaveBar { Place = new(WavesMargin, SecondRow, BlockWidth - 2 * WavesMargin, WavesHeight) },
            .. overStreet,
            standing = new RankChip
            {
                Place = new(BlockWidth - Margin - RankChip.ChipWidth, SecondRow, RankChip.ChipWidth, RankChip.ChipHeight),
            },
        ];

        Place TopLeft(int place) => new(Margin + place * (counterWidth + CounterGap), CountersTop, counterWidth, Counter.CounterHeight);

        Place TopRight(int place) => new(roundsLeft + place * (Round + RoundGap), RoundsTop, Round, Round);
    }

    /// <summary>The street goes under the two rows, and what hangs over it fades.</summary>
    /// <param name="part">how far that has got, from 0 to 1</param>
    public void CoverStreet(float part)
    {
        roof.Opacity = part;
        foreach (var thing in overStreet)
        {
            thing.Opacity = 1 - part;
            thing.Touchable = part == 0;
        }
    }

    protected override void OnFrame()
    {
        strength.cpAlert.Active = Hub.HasCPRewardToClaim;
        TopView.Open(achievementsButton, Hub.unlockedAchievementsList);
        horns.Active = Battle.ShowsHorns;
        waves.Active = !Battle.battleLocked || Hub.fastAdvancing;
    }
}
