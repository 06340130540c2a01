namespace Ferrowick;

/// <summary>The land itself at the left, what it gives at the right; standing, one below the other.</summary>
public sealed partial class ExpeditionInfoScreenManager
{
    const float Gap = 14,
        Heading = 44,
        CellHeight = 178,
        Line = 56,
        Plain = 96,
        Button = 114,
        Hero = 184,
        Top = 84;
    const int Cells = 4;

    static float Left => Wide ? 640 : 880;
    static float Right => Wide ? 698 : 880;
    static float RightHeight => 2 * (Heading + CellHeight + Gap) + Hero;
    static float LeftHeight => Wide ? RightHeight : 640;

    /// <summary>The less there is to tell, the more there is to see.</summary>
    static float View(int differences) => LeftHeight - Button - 2 * Gap - (differences > 0 ? differences * Line : Plain);

    static float Across => Wide ? Left + Right + 42 + 2 * Margin : Left + 2 * Margin;
    static float Down => Top + RightHeight + (Wide ? 0 : LeftHeight + Gap) + 60;

    ExpeditionInfoScreenManager(Expedition land)
        : base("ExpeditionInfoScreenManager", "Misc/" + land.name, Across, Down)
    {
        this.land = land;
        var here = land.id == Lands.CurrentExpedition;
        var differences = Differences(land).ToList();
        var view = View(differences.Count);
        var texts = World.Current.Texts;
        var rank = texts["expedition_boss_defeat_reward"].Replace("value", $"{land.bossRank}");
        var hero = Hub.Heroes[land.heroesToWin];
        HeroFrame portrait;
        Content =
        [
            new SceneObject("Land")
            {
                Place = new(Margin, Top, Left, LeftHeight),
                Children =
                [
                    new LandView("Background", land.id, here)
                    {
                        Place = new(0, 0, Left, view),
                        Children =
                        [
                            new BestPlayerPlate(land.id) { Place = new(24, 24, BestPlayerPlate.PlateWidth, BestPlayerPlate.PlateHeight) },
                            new RoundButton("Leaderboard", "Icons/podium", 84, "land_ranking")
                            {
                                Place = new(Left - 128, 24, 84, 84),
                                Opens = () => LeaderboardManager.Show(land.id, isDayPontuation: true),
                            },
                        ],
                    },
                    new Text("Plain", Type.Remark with { Size = 30, Align = Align.Centre, Wrap = true })
                    {
                        Key = "land_plain",
                        Active = differences.Count == 0,
                        Place = new(20, view + Gap, Left - 40, Plain),
                    },
                    .. differences.Select(
                        (row, i) =>
                            new Image("Difference", "Kit/panel-inset")
                            {
                                Place = new(0, view + Gap + i * Line, Left, Line - 6),
                                Children =
                                [
                                    new Image("Icon", row.Icon) { Place = new(14, 4, 42, 42) },
                                    new Text("Text", Type.RowName with { Size = 27, Colour = row.Good ? Type.Better : Type.Brown })
                                    {
                                        Value = row.Text,
                                        Place = new(72, 3, Left - 92, 42),
                                    },
                                ],
                            }
                    ),
                    new PushButton("Travel", "green", Type.Main, "land_travel")
                    {
                        Active = !here,
                        Clicked = Travel,
                        Place = new(0, LeftHeight - Button, Left, Button),
                    },
                    new Text("Here", Type.Heading with { Align = Align.Centre })
                    {
                        Active = here,
                        Key = "youre_in_this_expedition",
                        Place = new(0, LeftHeight - Button, Left, Button),
                    },
                ],
            },
            new SceneObject("Rewards")
            {
                Place = new(Wide ? Margin + Left + 42 : Margin, Wide ? Top : Top + LeftHeight + Gap, Right, RightHeight),
                Children =
                [
                    new Text("Days", Type.Heading) { Key = "land_day_rewards", Place = new(4, 0, Right - 8, Heading - 4) },
                    .. land.dayRewards.Select(
                        (reward, i) =>
                            new CPRewardItem(
                                $"Day{reward.dayToReach}",
                                $"{texts["day_2"]} {reward.dayToReach}",
                                reward.item,
                                reward.quantity,
                                reward.priority
                            )
                            {
                                CanClaim = () => reward.CanClaim(land.id),
                                Claimed = () => reward.Claimed(land.id),
                                Claim = () => reward.Claim(land.id),
                                Locked = "land_day_locked",
                                Place = Cell(i, Heading),
                            }
                    ),
                    new Text("Boss", Type.Heading) { Value = rank, Place = new(4, Heading + CellHeight + Gap, Right - 8, Heading - 4) },
                    .. land.bossRewards.Select(
                        (reward, i) =>
                            new CPRewardItem($"Boss_{reward.itemName}", "", reward.item, reward.quantity, reward.priority)
                            {
                                CanClaim = () => reward.CanClaimFromBoss(land.id),
                                Claimed = () => reward.ClaimedFromBoss(land.id),
                                Claim = () => reward.ClaimFromBoss(land.id),
                                Locked = "boss_not_defeated",
                                Place = Cell(i, 2 * Heading + CellHeight + Gap),
                            }
                    ),
                    new Image("HeroToWin", "Kit/panel-inset")
                    {
                        Place = new(0, RightHeight - Hero, Right, Hero),
                        Children =
                        [
                            portrait = new HeroFrame("Portrait") { Place = new(18, 14, 150, 150) },
                            new Text("Name", Type.Heading with { Size = 34 })
                            {
                                Key = "Heroes/" + land.heroesToWin,
                                Place = new(186, 14, Right - 430, 44),
                            },
                            new Text("Goal", Type.Remark with { Size = 26 })
                            {
                                Key = "land_hero_goal",
                                Place = new(186, 58, Right - 430, 36),
                            },
                            enemiesKilledSlider = new Slider("EnemiesKilled", "Kit/bar-track", "Kit/bar-fill-ruby", 6)
                            {
                                Place = new(186, 108, Right - 430, 44),
                                Children = [enemiesKilledText = new Text("EnemiesKilledText", Type.Progress) { Place = Place.Fill }],
                            },
                            claimHeroBtn = new PushButton("ClaimHero", "grey", Type.Button, "claim")
                            {
                                Clicked = ClaimHero,
                                Place = new(Right - 226, 40, 206, 104),
                                Children = [claimHeroAlert = new Image("Alert", "Kit/badge") { Place = Place.At(1, 0, 40, 40, 8, -10) }],
                            },
                            claimHeroCheck = new Image("Check", "Icons/check") { Place = new(Right - 170, 40, 100, 100) },
                        ],
                    },
                ],
            },
        ];
        portrait.Show(hero);
    }

    static Place Cell(int i, float y)
    {
        var width = (Right - (Cells - 1) * Gap) / Cells;
        return new(i * (width + Gap), y, width, CellHeight);
    }
}
