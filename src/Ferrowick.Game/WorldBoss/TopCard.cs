namespace Ferrowick;

/// <summary>
/// A step of the podium, with its player on top and his facts on its face. The facts keep to its foot, so that they stand in line on all
/// three steps. An empty place is the bare plinth.
/// </summary>
public sealed class TopCard : Image
{
    const float Edge = 42;
    const float FactsHeight = 316;
    const float BelowFacts = 48;
    const float CountHeight = 42;
    const float CountCaptionMargin = 60;
    const float ChipHeight = 62;
    const float ExtraTextWidth = 84;
    const float ExtraTextHeight = 62;
    const float LargestRosette = 124;
    const float RosetteShrinks = 22;

    /// <summary>The second and the third are drawn at this share of the winner's size.</summary>
    const float RunnerUpSize = 0.9f;

    const float RiseSeconds = 0.35f;

    readonly int place;
    readonly BossReward? extra;
    readonly float delay;
    readonly Spinner spinner;
    readonly SceneObject area;
    readonly Animator animator;
    BossLeader? shown;

    /// <param name="delay">seconds until it rises</param>
    public TopCard(int place, BossReward? extra, float delay)
        : base($"Top{place}", $"Kit/plinth-{place}")
    {
        this.place = place;
        this.extra = extra;
        this.delay = delay;
        var rosette = (LargestRosette - RosetteShrinks * (place - 1)) * Spread * Spread;
        Pivot = new(0.5f, 0);
        Scale = new(1, 0);
        Children =
        [
            spinner = new Spinner { Place = Place.At(0.5f, 0.55f, 90, 90), Active = false },
            area = new SceneObject("BG") { Place = Place.Fill },
            PlayerCard.Rosette(place, Place.At(0.5f, 0, rosette, rosette, 0, 14)),
        ];
        animator = Attach(new Animator { Unscaled = true, ["Rise"] = new(RiseSeconds, t => Scale = new(1, Ease.Back(t))) });
    }

    /// <summary>In portrait the cards are higher, and their lines stand further apart.</summary>
    static float Spread => MainCanvas.Wide ? 1 : 1.12f;

    protected override void OnCreated() => After(World.Current.Real, delay, () => animator.Play("Rise"));

    /// <summary>Reads the leader's record, unless the card shows him already.</summary>
    public void BuildTopPlayer(BossLeader? leader)
    {
        if (leader == shown)
            return;
        shown = leader;
        area.Clear();
        spinner.Active = leader is not null;
        if (leader is null)
            return;
        FirebaseManager.instance!.PegarInformacoesDoPlayer(
            leader.Uid,
            this,
            player =>
            {
                if (Destroyed || leader != shown)
                    return;
                spinner.Active = false;
                if (player is not null)
                    Show(player, leader.Damage);
            }
        );
    }

    void Show(SocialPlayer player, BigInteger damage)
    {
        area.Clear();
        var figure = new FighterFigure(player.Recipe(canBeMounted: false))
        {
            size = (MainCanvas.Wide ? 284 : 380) * (place == 1 ? 1 : RunnerUpSize),
            rest = "cheer",
            facesLeft = place == 3,
        };
        area.Add(new FighterView("Figure", figure) { Unscaled = true, Place = Place.At(0.5f, 0, 0, 0, 0, 12) }).Play(Act.CharacterStart);

        area.Add(
            new Text("PName", Lettering.Heading with { Size = 38, Align = Align.Centre, Markup = false })
            {
                Value = player.ShownName,
                Place = Line(8, 46),
            }
        );
        if (LookTables.playerEvolutions.ElementAtOrDefault(player.evolution) is { } evolution)
            area.Add(
                new Text("PClass", Lettering.Remark with { Align = Align.Centre }) { Key = evolution.evolutionName, Place = Line(52, 30) }
            );
        var dealt = new Text("Quantity", Lettering.Counter with { Size = 38, Align = Align.Centre }) { Value = ArenaStage.Short(damage) };
        area.Add(new Chip("Dealt Damage", "Icons/sword", dealt, ChipHeight) { Place = Line(90, ChipHeight) });
        area.Add(Count("Hero Number", "Icons/helmet", "boss_card_heroes", player.heroesCount, 158));
        area.Add(Count("Legendary Heroes", "Icons/rarity-legendary", "boss_card_legendary", player.legendaries, 202));
        if (extra is not null)
            area.Add(RewardArea(extra));
    }

    static Place Line(float y, float height) =>
        new(Edge, -BelowFacts - (FactsHeight - y) * Spread, -2 * Edge, height) { Anchors = new(0, 1, 1, 1) };

    static SceneObject Count(string name, string icon, string key, int number, float y) =>
        new(name)
        {
            Place = Line(y, CountHeight),
            Children =
            [
                new Image("Icon", icon) { Place = new(8, 0, CountHeight, CountHeight) },
                new Text("Caption", Lettering.Remark with { Size = 26 })
                {
                    Key = key,
                    Place = Across.Between(CountCaptionMargin, CountCaptionMargin, 0, CountHeight),
                },
                new Text("Quantity", Lettering.Heading with { Align = Align.Right })
                {
                    Value = $"{number}",
                    Place = Across.Of(0, CountHeight, 12),
                },
            ],
        };

    static Image RewardArea(BossReward reward) =>
        new("RewardArea", "Kit/row-maxed")
        {
            Place = Line(250, 68),
            Children =
            [
                new Text("Caption", Lettering.Step with { Align = Align.Left })
                {
                    Key = "boss_card_extra",
                    Place = new(20, 0, ExtraTextWidth, ExtraTextHeight),
                },
                new Image("Picture", reward.Item.bigPath) { Place = Place.At(1, 0, 60, 60, -94, 0) },
                new Text("Quantity", Lettering.Price)
                {
                    Value = reward.QuantityText,
                    Place = Place.At(1, 0, ExtraTextWidth, ExtraTextHeight, -10),
                },
            ],
        };
}
