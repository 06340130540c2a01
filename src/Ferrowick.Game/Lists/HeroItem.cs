namespace Ferrowick;

/// <summary>A hero: how hard and how often he hits, his level, and what the next levels cost. Until he is hired nobody knows who he is.</summary>
public sealed class HeroItem : ListRow
{
    static float Avatar => RowHeight - 2 * Edge + 4;
    static float Left => Edge + Avatar + Gap;

    public readonly Alert alertEvolve;
    readonly HeroFrame avatar;
    readonly Image atkSpeedImg;
    readonly SceneObject strengths;
    readonly Text atkText, atkSpeedText, titleText, unknown;
    readonly LevelBar buyProgressBar;
    (int, int, int, float) costOf = (-1, 0, 0, 0);

    public HeroItem(Hero hero) : base(hero.name, MainScreens.HEROIS)
    {
        reference = hero;
        (nameText.Style, nameText.Place) = (NameStyle, Words(Left, 12, 42));
        Add(avatar = new HeroFrame("Avatar") { Place = new(Edge - 2, Edge - 2, Avatar, Avatar) });
        Add(strengths = new SceneObject("Strengths")
        {
            Place = Words(Left, 52, 36),
            Children =
            [
                new Image("AtkImg", "Icons/sword") { Place = new(0, 1, 34, 34) },
                atkText = new Text("AtkText", Type.Value with { Colour = Type.Brown }) { Place = new(38, 0, 124, 36) },
                atkSpeedImg = new Image("AtkSpeedImg", "Icons/speed"),
                atkSpeedText = new Text("AtkSpeedText", Type.Value with { Colour = Type.Brown }),
            ],
        });
        Add(titleText = new Text("TitleText", Type.Remark) { Active = IsMain });
        Add(unknown = new Text("Unknown", UnknownStyle) { Key = "hero_unknown", Place = Words(Left, 58, 50) });
        Add(buyProgressBar = new LevelBar("BuyProgressBar") { Place = Words(Left, RowHeight - 48, 34) });
        Add(alertEvolve = new Alert("AlertEvolve", MainScreens.HEROIS) { Place = new(Edge + Avatar - 26, 0, 36, 36) });
        alert.Index = alertEvolve.Index = Children.Count;
    }

    /// <summary>The form that the player has now.</summary>
    public Hero reference { get; private set; }

    public bool IsMain => reference.name == "player";
    static int Limit => Lands.CurrentExpeditionSettings.heroesLevelLimit;

    public void Build(Hero hero)
    {
        if (reference != hero) (reference, costOf) = (hero, default);
        Stale = true;
    }

    protected override void Buy() => Hub.TryBuyHero(reference);
    protected override void ShowStats() => StatsScreen.Show(reference);

    protected override void UpdateLayout()
    {
        var (level, texts) = (reference.HeroCount(), World.Current.Texts);
        var known = IsMain || level > 0;
        Picture = !known ? "Kit/row-locked" : level >= Limit ? "Kit/row-maxed" : "Kit/row";
        nameText.Value = known ? texts["Heroes/" + reference.originalName] : "????";
        avatar.Show(known ? reference : null);
        (unknown.Active, strengths.Active, buyProgressBar.Active) = (!known, known, known);
        if (level >= Limit) buyButton.ShowMax();
        else buyButton.Show($"{texts[known ? "train" : "hire"]} ×{(level == 0 ? 1 : Hub.buyMultiplier)}", MainBehaviour.FormatNumber(Cost, true, false));
        if (!known) return;
        atkText.Value = MainBehaviour.FormatNumber(reference.GetTotalStrenght * Hub.TotalRebirthExtraDamage * Hub.StoreExtraDamage, true, false);
        atkSpeedText.Value = MainBehaviour.FormatNumberFloat(1 / reference.TotalAtkSpeed, true, false) + "/s";
        var next = atkText.Place.X + atkText.Ink.X + Gap;
        (atkSpeedImg.Place, atkSpeedText.Place) = (new(next, 1, 34, 34), new(next + 38, 0, 90, 36));
        buyProgressBar.Show(level, Limit);
        if (!IsMain) return;
        titleText.Value = texts[LookTables.playerEvolutions[Hub.evolution_id].evolutionName];
        var after = nameText.Ink.X + Gap;
        titleText.Place = Words(Left + after, 16, 36);
    }

    protected override bool Payable => Hub.rubiesCount >= Cost;

    /// <summary>Computed anew only when something in it has changed.</summary>
    BigInteger Cost
    {
        get
        {
            var of = (reference.HeroCount(), Hub.buyMultiplier, Limit, Hub.TotalRebirthExtraPriceReduction);
            if (costOf != of) (costOf, field) = (of, reference.GetPrice(out _));
            return field;
        }
    }

    public override void CheckAlerts()
    {
        var level = reference.HeroCount();
        alert.Active = level == 0 && Payable;
        alertEvolve.Active = !IsMain && level > 0 && !reference.IsMaxStar() && reference.CanEvolve();
    }
}
