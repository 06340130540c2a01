namespace Ferrowick;

/// <summary>What each place is paid: the extras of the first three on show in the hall, and a row for each tier of places.</summary>
public sealed class WorldBossLoot : Popup<WorldBossLoot>
{
    const float CaptionHeight = 54;

    /// <summary>How much of the caption lies over the showcase's lower edge.</summary>
    const float CaptionOverlap = 24;

    WorldBossLoot(GlobalBossSettings boss)
        : base("WorldBossLoot", "boss_loot", 888)
    {
        const float partWidth = 776;
        below = 70;
        var hall = Put(new FramedScene("Hall", Showcase(boss)) { Rim = 8 }, 330, gap: 46, partWidth);
        hall.Add(
            new Image("Caption", "Kit/chip")
            {
                Place = Place.At(0.5f, 1, 460, CaptionHeight, 0, CaptionHeight - CaptionOverlap),
                Children =
                [
                    new Text("Text", Lettering.Chip with { Align = Align.Centre })
                    {
                        Key = "boss_loot_extra",
                        Place = Across.Of(0, CaptionHeight, 24),
                    },
                ],
            }
        );
        LootBossItem[] tiers = [new(0, "#1–10", boss.rewards1_10), new(1, "#11–100", boss.rewards11_100), new(2, "#101+", boss.rewards101)];
        Put(new Column("Tiers") { Gap = 10, Children = tiers }, 458, across: partWidth);
        EndParchment(Margin);
    }

    protected override string ClosingSound => "mochila_fechando";

    public static void Show(GlobalBossSettings boss)
    {
        if (instance is null)
            Open(new WorldBossLoot(boss), "mochila_abrindo");
    }

    static SceneObject Showcase(GlobalBossSettings boss)
    {
        const float StepWidth = 220;
        const float HighestStep = 140;
        const float StepDrop = 20;
        const float LargestPrize = 128;
        const float PrizeShrinks = 12;
        const float PrizeSinks = 12;
        const float LightLargerBy = 50;
        const float LightAbovePrize = 26;
        var showcase = new SceneObject("Showcase")
        {
            Place = Place.Fill,
            Children = [new Arena("Art/arena-hall", horizon: 270, size: 0.56f)],
        };
        // The winner's step comes last, so that it is drawn over its neighbours.
        foreach (var (place, x) in new[] { (2, -StepWidth), (3, StepWidth), (1, 0f) })
        {
            var top = HighestStep + StepDrop * (place - 1);
            var size = LargestPrize - PrizeShrinks * (place - 1);
            var prizeTop = top + PrizeSinks - size;
            var extra = boss.topExtraRewars[place - 1];
            showcase.Add(
                new Image("Light", "Kit/glow")
                {
                    Place = Place.At(0.5f, 0, size + LightLargerBy, size + LightLargerBy, x, prizeTop - LightAbovePrize),
                    Active = extra != null,
                }
            );
            showcase.Add(
                new Image("Step", $"Kit/plinth-{place}")
                {
                    Place = Place.At(0.5f, 0, StepWidth, 240, x, top),
                    Children =
                    [
                        PlayerCard.Rosette(place, new(10, 30, 80, 80)),
                        new Text("ExtraTopRewardQuantity", Lettering.Main)
                        {
                            Value = extra?.QuantityText ?? "",
                            Place = new(86, 54, 100, 52),
                        },
                    ],
                }
            );
            showcase.Add(new Image("ExtraTopRewardImg", extra?.Item.bigPath ?? "") { Place = Place.At(0.5f, 0, size, size, x, prizeTop) });
        }
        return showcase;
    }
}

/// <summary>The pair of rewards of one tier of places. A press only plays the button's sound.</summary>
public sealed class LootBossItem : Button
{
    const float RowHeight = 146;
    const float CellWidth = 214;
    const float CellGap = 10;
    const float CellsRight = 18;
    const float TextLeft = 30;
    const float TextWidth = 270;
    const float QuantityLeft = 100;
    const float QuantityRight = 12;

    /// <param name="tier">0 is the best</param>
    public LootBossItem(int tier, string places, IReadOnlyList<BossReward> rewards)
        : base("LootBossItem", tier == 0 ? "Kit/row-maxed" : "Kit/row")
    {
        Place = new(0, 0, 0, RowHeight);
        Travel = 0;
        Does = () => Hub.Calls.Sound(Sfx.Press);
        Add(new Text("Places", Lettering.Heading with { Size = 48 }) { Value = places, Place = new(TextLeft, 20, TextWidth, 60) });
        Add(
            new Text("Remark", Lettering.Remark with { Size = 26 })
            {
                Key = $"boss_loot_tier_{tier + 1}",
                Place = new(TextLeft, 80, TextWidth, 36),
            }
        );
        foreach (var (i, reward) in rewards.Index())
            Add(
                new Image("Reward", $"Kit/slot-{4 - tier}")
                {
                    Place = Place.At(1, 0, CellWidth, 112, -CellsRight - (rewards.Count - 1 - i) * (CellWidth + CellGap), 14),
                    Children =
                    [
                        new Image("Picture", reward.Item.bigPath) { Place = new(14, 12, 86, 86) },
                        new Text("Quantity", Lettering.Main)
                        {
                            Value = reward.QuantityText,
                            Place = new(QuantityLeft, 0, CellWidth - QuantityLeft - QuantityRight, 108),
                        },
                    ],
                }
            );
    }
}
