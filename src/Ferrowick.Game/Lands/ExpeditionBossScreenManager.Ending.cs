namespace Ferrowick;

/// <summary>How the fight ends: the boss falls, his victors cheer, and their hero climbs him. Or he stays.</summary>
public sealed partial class ExpeditionBossScreenManager
{
    const float ClimbSeconds = 0.6f;
    const float ClimbHeight = 130;

    /// <summary>How much larger the hero on top of the boss is than in the crowd.</summary>
    const float HeroGrows = 1.8f;

    const float GlorySize = 1900;
    const float GaugesFadeSeconds = 0.3f;

    /// <summary>
    /// How each land's boss lies, as shares of his size: how far he sinks, since his flakes or wings reach below him, and where on him there is
    /// room to stand, from the middle of his place.
    /// </summary>
    static readonly (float Sinks, Vector2 Summit)[] fallen =
    [
        (0, new(-0.11f, -0.48f)),
        (0.05f, new(-0.11f, -0.45f)),
        (0.125f, new(-0.11f, -0.46f)),
    ];

    /// <summary>In portrait he falls behind the heroes, and their heads must not hide him.</summary>
    static float FallsBehind => Wide ? 0 : 30;

    /// <summary>The point on the fallen boss where the hero stands.</summary>
    Vector2 Summit => new Vector2(boss.Place.X, boss.Place.Y - FallsBehind) + fallen[land.id].Summit * boss.Figure.size;

    /// <summary>Lying, he needs a shadow as long as he is.</summary>
    void LayDown()
    {
        const float ShadowHeight = 84;
        const float ShadowPart = 0.95f;
        const float BehindFeet = 50;
        var size = boss.Figure.size;
        var sinks = fallen[land.id].Sinks * size - FallsBehind;
        var shadow = new Image("FallenShadow", "Art/shadow")
        {
            Place = new(boss.Place.X - size * 0.4f, boss.Place.Y - FallsBehind - BehindFeet, size * ShadowPart, ShadowHeight),
        };
        stage.Add(shadow).Index = boss.Index;
        boss.Move(
            Posture.Falling,
            part =>
            {
                boss.Shift = new(0, -sinks * Ease.In(part));
                shadow.Opacity = part;
            }
        );
        gauges.Move(
            GaugesFadeSeconds,
            part =>
            {
                gauges.Opacity = 1 - part;
                gauges.Active = part < 1;
            }
        );
        foreach (var ally in allies.Values)
        {
            ally.IsReadyToStrike = false;
            ally.Figure.rest = "cheer";
        }
    }

    void Announce()
    {
        exitButton.Face = "green";
        if (fight.winBoss)
            Celebrate();
        else
        {
            // It hangs below the clock and the hint, clear of the boss.
            var middle = Wide ? new Vector2(550, 424) : new(ArenaStage.Room.X / 2, 468);
            stage.Add(new ResultRibbon("land_boss_stays", won: false, middle));
        }
    }

    void Celebrate()
    {
        var middle = ArenaStage.Room.X / 2;
        var ribbon = Wide ? 112 : 220;
        stage.Add(new Glory { Place = new(Summit.X - GlorySize / 2, Summit.Y - GlorySize / 2, GlorySize, GlorySize) }).Index = 0;
        stage.Add(new Image("Confetti", "Art/confetti") { Place = Place.At(0.5f, 0, 1920, 1080) }).Index = 1;
        stage.Add(new ResultRibbon("victory", won: true, new(middle, ribbon)));
        if (land.bossRewards.Any(reward => reward.CanClaimFromBoss(land.id)))
            ShowPresents();
        Climb(allies.FirstOrDefault(ally => ally.Key.name == "player", allies.First()).Value);
    }

    /// <summary>The hero leaps from the crowd onto the boss.</summary>
    void Climb(FighterView hero)
    {
        var way = new Vector2(Summit.X - hero.Place.X, hero.Place.Y - Summit.Y);
        hero.Index = hero.Parent!.Children.Count;
        hero.Figure.size *= HeroGrows;
        hero.Move(
            ClimbSeconds,
            part =>
            {
                hero.Shift = way * part + new Vector2(0, ClimbHeight * 4 * part * (1 - part));
                hero.Scale = new(Ease.Between(1 / HeroGrows, 1, part));
            }
        );
    }

    /// <summary>What the boss leaves behind, and where it waits.</summary>
    void ShowPresents()
    {
        const float Inset = 30;
        const float IconSide = 66;
        const float IconGap = 10;
        const float MostForQuantity = 150;
        var place = Wide ? OnLedge(510, -8, 900, 152) : OnLedge(24, 0, 1032, 160);
        var presents = stage.Add(new Image("Presents", "Kit/sign") { Place = place });
        presents.Add(new Text("Words", Lettering.Plaque with { Size = 32 }) { Key = "land_boss_gifts", Place = Across.Of(18, 40, Inset) });
        var row = presents.Add(
            new Row("Row")
            {
                Align = Align.Centre,
                Gap = 56,
                Place = Across.Of(60, IconSide, Inset),
            }
        );
        foreach (var reward in land.bossRewards)
        {
            var present = row.Add(new SceneObject(reward.itemName));
            present.Add(new Image("Icon", reward.item.imgPath) { Place = new(0, 0, IconSide, IconSide) });
            var quantity = present.Add(
                new Text("Quantity", Lettering.Button with { Align = Align.Left })
                {
                    Value = $"{reward.quantity}",
                    Place = new(IconSide + IconGap, 0, MostForQuantity, IconSide),
                }
            );
            present.Place = new(0, 0, IconSide + IconGap + quantity.Ink.X, IconSide);
        }
    }
}
