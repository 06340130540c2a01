namespace Ferrowick;

/// <summary>A hero, how hard he hits and how often. The player's own fighter wears his look and his title.</summary>
public sealed class HeroItem : LevelRow<Hero>
{
    const float AvatarOverhang = 2;
    static float IconSide => MainCanvas.Wide ? 30 : 34;
    static float IconTop => (ValuesHeight - IconSide) / 2;
    const float IconGap = 4;
    const float NarrowGap = 8;
    const float NarrowestTitle = 100;
    const float WidestSpeed = 90;

    static float AvatarSide => RowHeight - 2 * (Edge - AvatarOverhang);

    readonly HeroFrame avatar;
    readonly Image atkSpeedImg;
    readonly SceneObject strengths;
    readonly Text atkText,
        atkSpeedText,
        titleText;

    /// <summary>Damage and speed share a short line in landscape.</summary>
    static TextStyle StrengthStyle => Lettering.Value with { Colour = Lettering.Brown, Size = MainCanvas.Wide ? 25 : Lettering.Value.Size };

    public HeroItem(Hero hero)
        : base(hero, hero.name, MainScreens.HEROIS, Edge + AvatarSide, "hero_unknown")
    {
        avatar = Behind(new HeroFrame("Avatar") { Place = new(Edge - AvatarOverhang, Edge - AvatarOverhang, AvatarSide, AvatarSide) });
        titleText = Behind(new Text("TitleText", Lettering.Remark) { Active = IsMain });
        strengths = Behind(
            new SceneObject("Strengths")
            {
                Place = Words(Left, ValuesTop, ValuesHeight),
                Children =
                [
                    new Image("AtkImg", "Icons/sword") { Place = new(0, IconTop, IconSide, IconSide) },
                    atkText = new Text("AtkText", StrengthStyle) { Place = new(IconSide + IconGap, 0, 0, ValuesHeight) },
                    atkSpeedImg = new Image("AtkSpeedImg", "Icons/speed"),
                    atkSpeedText = new Text("AtkSpeedText", StrengthStyle),
                ],
            }
        );

        // His own row has something new for him to wear or ride. The other rows ask for a price.
        alertEvolve.Quiet = !IsMain;
        alertEvolve.Waits = IsMain;
    }

    public override bool IsMain => reference.name == "player";
    protected override int Level => reference.HeroCount();
    protected override int Limit => Lands.CurrentExpeditionSettings.heroesLevelLimit;
    protected override string Title => "Heroes/" + reference.originalName;
    protected override string Called => IsMain ? Hub.ShownName : base.Called;
    protected override string Offer =>
        Level == 0 ? $"{World.Current.Texts["hire"]} ×1" : $"{World.Current.Texts["train"]} ×{Hub.buyMultiplier}";
    protected override BigInteger Price => reference.GetPrice(out _);
    protected override bool MayEvolve =>
        IsMain ? Hub.OffersLook || Hub.OffersRide : Level > 0 && !reference.IsMaxStar() && reference.CanEvolve();

    protected override SceneObject Face => avatar;

    protected override void Buy() => Hub.TryBuyHero(reference);

    protected override void ShowStats() => StatsScreen.ShowStatScreen(reference);

    protected override void ShowKnown(bool known)
    {
        avatar.Show(known ? reference : null);
        strengths.Active = known;
        if (!known)
            return;
        ShowStrengths();
        if (!IsMain)
            return;
        titleText.Value = World.Current.Texts[LookTables.playerEvolutions[Hub.evolution_id].evolutionName];
        titleText.Place = Words(nameText.Place.X + nameText.Ink.X + Gap, 16, 36);
        // A long name leaves no room for the title.
        titleText.Active = titleText.Width >= NarrowestTitle;
    }

    /// <summary>The damage and, right behind it, the speed. A long damage is set narrower, so that both end before the button.</summary>
    void ShowStrengths()
    {
        atkText.Value = MainBehaviour.FormatNumber(reference.ShownDamage, true, false);
        atkSpeedText.Value = MainBehaviour.FormatNumberFloat(1 / reference.TotalAtkSpeed, true, false) + "/s";
        atkSpeedText.Place = new(0, 0, WidestSpeed, ValuesHeight);
        var speedWidth = atkSpeedText.Ink.X + 1;
        var gap = MainCanvas.Wide ? NarrowGap : Gap;
        var roomForDamage = strengths.Width - 2 * (IconSide + IconGap) - gap - speedWidth;
        atkText.Place = atkText.Place with { Width = roomForDamage };
        var next = atkText.Place.X + atkText.Ink.X + gap;
        atkSpeedImg.Place = new(next, IconTop, IconSide, IconSide);
        atkSpeedText.Place = new(next + IconSide + IconGap, 0, speedWidth, ValuesHeight);
    }
}
