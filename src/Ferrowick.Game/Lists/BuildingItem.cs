namespace Ferrowick;

/// <summary>A building: what it brings in, its level, and what the next levels cost. Until the first is bought nobody knows what it will be.</summary>
public sealed class BuildingItem : ListRow
{
    static float PictureHeight => RowHeight - 2 * Edge;
    static float PictureWidth => PictureHeight * BuildingScene.Width / BuildingScene.Height;
    static float Left => Edge + PictureWidth + Gap;

    public readonly Alert alertEvolve;
    readonly Image picture, plate, rubi;
    readonly Text totalProdText, unknown;
    readonly Workers workers;
    readonly LevelBar buyProgressBar;
    (int, int, int, float) costOf = (-1, 0, 0, 0);

    public BuildingItem(Building building) : base(building.originalName, MainScreens.RUBI)
    {
        reference = building;
        (nameText.Style, nameText.Place) = (NameStyle, Words(Left, 12, 42));
        Add(picture = new Image("Picture") { Place = new(Edge, Edge, PictureWidth, PictureHeight) });
        Add(workers = new Workers("Characters") { Place = new(Edge + 3, Edge + 3, PictureWidth - 6, PictureHeight - 6), Clips = true });
        Add(plate = new Image("Locked", "Kit/card-unknown") { Place = picture.Place, Children = [new Image("Lock", "Kit/lock") { Place = Place.At(0.5f, 0.5f, 60, 60) }] });
        Add(rubi = new Image("Rubi", "Icons/ruby") { Place = new(Left - 2, 54, 32, 32) });
        Add(totalProdText = new Text("TotalProdText", Type.Value) { Place = Words(Left + 35, 52, 36) });
        Add(unknown = new Text("Unknown", UnknownStyle) { Key = "building_unknown", Place = Words(Left, 58, 50) });
        Add(buyProgressBar = new LevelBar("BuyProgressBar") { Place = Words(Left, RowHeight - 48, 34) });
        Add(alertEvolve = new Alert("AlertEvolve", MainScreens.RUBI) { Place = new(Edge + PictureWidth - 28, 0, 36, 36) });
        alert.Index = alertEvolve.Index = Children.Count;
    }

    /// <summary>The form that the player has now.</summary>
    public Building reference { get; private set; }

    bool IsMain => reference.originalName == "anao";
    static int Limit => Lands.CurrentExpeditionSettings.constructionLevelLimit;

    public void Build(Building building)
    {
        if (reference != building) (reference, costOf) = (building, default);
        Stale = true;
    }

    protected override void Buy() => Hub.TryBuyBuilding(reference);
    protected override void ShowStats() => StatsScreen.Show(reference);

    public override void Grow(int levels)
    {
        base.Grow(levels);
        if (IsMain || !Running || !InView || Hub.Sleeping) return;
        workers.Rain(reference.name, levels);
        if (reference.BuildingCount() > 1) Hub.Calls.Sound("quando_cai_um_personagem_de_uma_construcao_opcao1");
    }

    protected override void UpdateLayout()
    {
        var level = reference.BuildingCount();
        var known = IsMain || level > 0;
        Picture = !known ? "Kit/row-locked" : level >= Limit ? "Kit/row-maxed" : "Kit/row";
        picture.Picture = "Buildings/" + reference.name;
        nameText.Value = known ? World.Current.Texts["Buildings/" + reference.name] : "????";
        (picture.Active, plate.Active, unknown.Active) = (known, !known, !known);
        rubi.Active = totalProdText.Active = buyProgressBar.Active = known;
        if (level >= Limit) buyButton.ShowMax();
        else buyButton.Show($"{World.Current.Texts["buy"]} ×{Hub.buyMultiplier}", MainBehaviour.FormatNumber(Cost, true, false));
        if (!known) return;
        totalProdText.Value = "+" + (IsMain ? MainBehaviour.FormatNumber(Hub.DwarfHitValue(), true, false) : MainBehaviour.FormatNumber(reference.TotalCookiesPerSecond, true, false) + "/s");
        buyProgressBar.Show(level, Limit);
    }

    protected override bool Payable => Hub.rubiesCount >= Cost;

    /// <summary>Computed anew only when something in it has changed.</summary>
    BigInteger Cost
    {
        get
        {
            var of = (reference.BuildingCount(), Hub.buyMultiplier, Limit, Hub.TotalRebirthExtraPriceReduction);
            if (costOf != of) (costOf, field) = (of, reference.GetPrice(out _));
            return field;
        }
    }

    public override void CheckAlerts()
    {
        var level = reference.BuildingCount();
        alert.Active = level == 0 && Payable;
        alertEvolve.Active = reference.evolveLvl > 0 && level >= reference.evolveLvl && reference.FitEvolveSpecialCondition();
    }
}
