using SkiaSharp;
using static Ferrowick.Staging;

namespace Ferrowick;

/// <summary>
/// The region with its best player is at the left, and three shelves of its rewards are at the right. In portrait they are stacked.
/// </summary>
public sealed partial class ExpeditionInfoScreenManager
{
    const float Top = 80;
    const float BottomMargin = 52;
    const float Gap = 14;
    const float ColumnGap = 34;
    const float ViewHeight = 560;
    const float TravelHeight = 118;
    const float ShelfWidth = 920;
    const float ShelfHeight = 280;
    const float GoalHeight = 232;
    const float ColumnHeight = 2 * (ShelfHeight + Gap) + GoalHeight;
    const float DifferencesTop = Top + ViewHeight + Gap;
    const float AboveTravel = 4;
    const float DifferencesHeight = ColumnHeight - ViewHeight - TravelHeight - Gap - AboveTravel;
    const float DifferenceGap = 5;
    const float RankingSide = 106;

    /// <summary>On a shelf, the cells or the bar begin here. Its picture stands before them.</summary>
    const float ShelfContentLeft = 200;
    static readonly SKColor BadInk = new(0xC2, 0x1F, 0x3F);
    static readonly SKColor BadGround = new(0xFF, 0xD2, 0xD2);
    static readonly SKColor GoodGround = new(0xD5, 0xEC, 0xB4);

    static float ViewWidth => Wide ? 720 : ShelfWidth;
    static float BoardWidth => (Wide ? ViewWidth + ColumnGap : 0) + ShelfWidth + 2 * Margin;
    static float Bottom => Top + (Wide ? ColumnHeight : 2 * ColumnHeight + Gap);

    ExpeditionInfoScreenManager(Expedition region)
        : base("ExpeditionInfoScreenManager", "Misc/" + region.name, BoardWidth, Bottom + BottomMargin)
    {
        this.region = region;
        AddView();
        AddDifferences();
        AddDayRewards();
        AddBossRewards();

        var goal = AddShelf("HeroToWin", Translate("land_hero_goal"), 2, GoalHeight);
        goal.Add(new HeroFrame("Portrait") { Place = new(26, 70, 148, 148) }).Show(Hub.Heroes[region.heroesToWin]);
        goal.Add(Caption("Heroes/" + region.heroesToWin, Lettering.Heading with { Size = 38 }, new(204, 82, 440, 52)));
        enemiesKilledText = new Text("EnemiesKilledText", Lettering.Small with { Size = 30, Rim = 3.3f });
        enemiesKilledSlider = goal.Add(Gauge("EnemiesKilled", "gold", enemiesKilledText, new(ShelfContentLeft, 144, 450, 52)));
        enemiesKilledText.Attach(new Pulse<BigInteger>(() => region.KilledEnemies, ShowKills));
        claimHeroBtn = goal.Add(
            new PushButton("ClaimHero", "grey", Lettering.Main, "claim") { Place = Place.At(1, 0, 224, 112, -20, 88), Clicked = ClaimHero }
        );
        claimHeroAlert = claimHeroBtn.Add(AlertDot());
        claimHeroCheck = goal.Add(Decor("Icons/check", 738, 94, 100));

        var travel = new Place(Margin, Bottom - TravelHeight, ViewWidth, TravelHeight);
        if (region.id == Lands.CurrentExpedition)
            board.Add(
                new Image("Here", "Kit/panel-inset")
                {
                    Place = travel,
                    Children =
                    [
                        Caption("youre_in_this_expedition", Lettering.Heading with { Size = 42, Align = Align.Centre }, Place.Inside(16)),
                    ],
                }
            );
        else
            board.Add(new PushButton("Travel", "green", Lettering.Title, "land_travel") { Place = travel, Clicked = Travel });
    }

    void AddView() =>
        board.Add(
            Framed(
                "View",
                new(Margin, Top, ViewWidth, ViewHeight),
                Country(region.id, ViewHeight, Wide ? 210 : 110),
                new BestPlayerPlinth(region.id, ViewWidth / 2),
                Tag("Icons/crown", Translate("land_best_player"), 26, 26, 280),
                new RoundButton("Leaderboard", "Icons/podium", RankingSide, "land_ranking")
                {
                    Place = Place.At(1, 0, RankingSide, RankingSide, -50, 28),
                    Opens = () => LeaderboardManager.Show(region.id, isDayPontuation: true),
                }
            )
        );

    /// <summary>The rows share the room below the view.</summary>
    void AddDifferences()
    {
        var rows = Differences(region).ToList();
        if (rows.Count == 0)
        {
            var remark = Lettering.Remark with { Size = 30, Align = Align.Centre, Wrap = true };
            board.Add(Caption("land_plain", remark, new(Margin, DifferencesTop, ViewWidth, DifferencesHeight - Gap)));
            return;
        }
        var list = board.Add(new Column("Differences") { Place = new(Margin, DifferencesTop, ViewWidth, 0), Gap = DifferenceGap });
        var height = DifferencesHeight / Math.Max(2, rows.Count) - DifferenceGap;
        foreach (var (icon, text, good) in rows)
        {
            var row = list.Add(new Slab("Difference", good ? GoodGround : BadGround) { Place = new(0, 0, 0, height) });
            var style = Lettering.RowName with { Size = Math.Min(30, 0.72f * height), Colour = good ? Lettering.Better : BadInk };
            row.Add(Decor(icon, 18, 0.1f * height, 0.8f * height));
            row.Add(Words(text, style, Across.Between(74, 20, 0, height)));
        }
    }

    void AddDayRewards()
    {
        var shelf = AddShelf("Days", Translate("land_day_rewards"), 0, ShelfHeight);
        shelf.Add(Decor("Icons/sun", 28, 94, 144));
        var cells = shelf.Add(Cells());
        foreach (var reward in region.dayRewards)
            cells.Add(
                new CPRewardItem(
                    $"Day{reward.dayToReach}",
                    $"{Translate("day_2")} {reward.dayToReach}",
                    reward.item,
                    reward.quantity,
                    reward.priority
                )
                {
                    CanClaim = () => reward.CanClaim(region.id),
                    Claimed = () => reward.Claimed(region.id),
                    Claim = () => reward.Claim(region.id),
                    Locked = "land_day_locked",
                }
            );
    }

    void AddBossRewards()
    {
        var shelf = AddShelf("Boss", Translate("expedition_boss_defeat_reward", region.bossRank), 1, ShelfHeight);
        shelf.Add(Decor(region.BossDefeated ? "Art/portal-closed" : "Art/portal", 16, 72, 168, 189));
        if (!region.BossDefeated)
            shelf.Add(new Standing(region.bossName, 100, 256, 160));
        var cells = shelf.Add(Cells());
        foreach (var reward in region.bossRewards)
            cells.Add(
                new CPRewardItem($"Boss_{reward.itemName}", "", reward.item, reward.quantity, reward.priority)
                {
                    CanClaim = () => reward.CanClaimFromBoss(region.id),
                    Claimed = () => reward.ClaimedFromBoss(region.id),
                    Claim = () => reward.ClaimFromBoss(region.id),
                    Locked = "boss_not_defeated",
                }
            );
    }

    Image AddShelf(string name, string heading, int row, float height)
    {
        var x = Wide ? Margin + ViewWidth + ColumnGap : Margin;
        var y = (Wide ? Top : Top + ColumnHeight - TravelHeight) + row * (ShelfHeight + Gap);
        var shelf = board.Add(new Image(name, "Kit/panel-inset") { Place = new(x, y, ShelfWidth, height) });
        shelf.Add(Decor("Kit/row-header", 0, 0, ShelfWidth, 60));
        shelf.Add(Words(heading, Lettering.Small with { Size = 31, Align = Align.Left }, Across.Of(0, 56, margin: 24)));
        return shelf;
    }

    static Grid Cells() => new("Cells", columns: 4, cellWidth: 160, cellHeight: 190) { Place = new(ShelfContentLeft, 74, 0, 0), Gap = 20 };
}
