namespace Ferrowick;

/// <summary>What each place is paid: the extras of the first three on show in the hall, and a row for each tier of places.</summary>
public sealed class WorldBossLoot : Popup<WorldBossLoot>
{
    const float Side = 56;
    const float ShowcaseHeight = 330;
    const float RowGap = 10;

    WorldBossLoot(GlobalBossSettings boss)
        : base("WorldBossLoot", "boss_loot", 888, 964)
    {
        Content =
        [
            Showcase(boss),
            new Image("Frame", "Kit/frame-picture") { Place = Across.Of(70, ShowcaseHeight, Side) },
            new Image("Caption", "Kit/chip")
            {
                Place = Place.At(0.5f, 0, 460, 54, 0, 46 + ShowcaseHeight),
                Children =
                [
                    new Text("Text", Type.Chip with { Align = Align.Centre }) { Key = "boss_loot_extra", Place = Across.Of(0, 54, 24) },
                ],
            },
            Tier(0, "#1–10", boss.rewards1_10),
            Tier(1, "#11–100", boss.rewards11_100),
            Tier(2, "#101+", boss.rewards101),
        ];
    }

    protected override string ClosingSound => "mochila_fechando";

    public static void Show(GlobalBossSettings boss)
    {
        if (instance is null)
            Open(new WorldBossLoot(boss), "mochila_abrindo");
    }

    static LootBossItem Tier(int tier, string places, IReadOnlyList<BossReward> rewards) =>
        new(tier, places, rewards)
        {
            Place = Across.Of(116 + ShowcaseHeight + tier * (LootBossItem.RowHeight + RowGap), LootBossItem.RowHeight, Side),
        };

    static SceneObject Showcase(GlobalBossSettings boss)
    {
        var showcase = new SceneObject("Showcase")
        {
            Place = Across.Of(78, ShowcaseHeight - 16, Side + 8),
            Clips = true,
            Children = [new Arena("Art/arena-hall", horizon: 270, size: 0.56f)],
        };
        // The winner's step comes last, so that it is drawn over its neighbours.
        foreach (var (place, x) in new[] { (2, -220), (3, 220), (1, 0) })
        {
            var top = 120 + 20 * place;
            var size = 140 - 12 * place;
            var extra = boss.topExtraRewars.ElementAtOrDefault(place - 1);
            showcase.Add(
                new Image("Light", "Kit/glow")
                {
                    Place = Place.At(0.5f, 0, size + 50, size + 50, x, top - size - 14),
                    Active = extra != null,
                }
            );
            showcase.Add(
                new Image("Step", $"Kit/plinth-{place}")
                {
                    Place = Place.At(0.5f, 0, 220, 240, x, top),
                    Children =
                    [
                        PlayerCard.Rosette(place, new(10, 30, 80, 80)),
                        new Text("ExtraTopRewardQuantity", Type.Main) { Value = extra?.QuantityText ?? "", Place = new(86, 54, 100, 52) },
                    ],
                }
            );
            showcase.Add(
                new Image("ExtraTopRewardImg", extra?.Item.bigPath ?? "") { Place = Place.At(0.5f, 0, size, size, x, top - size + 12) }
            );
        }
        return showcase;
    }
}

/// <summary>The pair of rewards of one tier of places. Pressing it only clicks.</summary>
public sealed class LootBossItem : Button
{
    public const float RowHeight = 146;
    const float CellWidth = 214;
    const float CellGap = 10;

    /// <param name="tier">0 is the best</param>
    public LootBossItem(int tier, string places, IReadOnlyList<BossReward> rewards)
        : base("LootBossItem", tier == 0 ? "Kit/row-maxed" : "Kit/row")
    {
        Travel = 0;
        Pressed = () => Hub.Calls.Sound(Sfx.Press);
        Add(new Text("Places", Type.Heading with { Size = 48 }) { Value = places, Place = new(30, 20, 270, 60) });
        Add(new Text("Remark", Type.Remark with { Size = 26 }) { Key = $"boss_loot_tier_{tier + 1}", Place = new(30, 80, 270, 36) });
        foreach (var (i, reward) in rewards.Index())
            Add(
                new Image("Reward", $"Kit/slot-{4 - tier}")
                {
                    Place = Place.At(1, 0, CellWidth, 112, -18 - (rewards.Count - 1 - i) * (CellWidth + CellGap), 14),
                    Children =
                    [
                        new Image("Picture", reward.Item.bigPath) { Place = new(14, 12, 86, 86) },
                        new Text("Quantity", Type.Main) { Value = reward.QuantityText, Place = new(100, 0, CellWidth - 112, 108) },
                    ],
                }
            );
    }
}
