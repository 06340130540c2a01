namespace Ferrowick;

/// <summary>A building and what it brings in. New workers rain into its picture.</summary>
public sealed class BuildingItem : LevelRow<Building>
{
    static float PictureHeight => RowHeight - 2 * Edge;
    static float PictureWidth => PictureHeight * BuildingScene.Width / BuildingScene.Height;

    readonly Image picture,
        plate,
        rubi;
    readonly Text totalProdText;
    readonly Workers workers;

    public BuildingItem(Building building)
        : base(building, building.originalName, MainScreens.RUBI, Edge + PictureWidth, "building_unknown")
    {
        plate = Behind(
            new Image("Locked", "Kit/card-unknown")
            {
                Place = new(Edge, Edge, PictureWidth, PictureHeight),
                Children = [new Image("Lock", "Kit/lock") { Place = Place.At(0.5f, 0.5f, 60, 60) }],
            }
        );
        workers = Behind(new Workers("Characters") { Place = new(Edge + 3, Edge + 3, PictureWidth - 6, PictureHeight - 6), Clips = true });
        picture = Behind(new Image("Picture") { Place = plate.Place });
        rubi = Behind(new Image("Rubi", "Icons/ruby") { Place = new(Left - 2, 54, 32, 32) });
        totalProdText = Behind(new Text("TotalProdText", Type.Value) { Place = Words(Left + 35, 52, 36) });
    }

    public override bool IsMain => reference.originalName == "anao";
    protected override int Level => reference.BuildingCount();
    protected override int Limit => Lands.CurrentExpeditionSettings.constructionLevelLimit;
    protected override string Title => "Buildings/" + reference.name;
    protected override string Offer => $"{World.Current.Texts["buy"]} ×{Hub.buyMultiplier}";
    protected override BigInteger Price => reference.GetPrice(out _);
    protected override bool MayEvolve => reference.evolveLvl > 0 && Level >= reference.evolveLvl && reference.FitEvolveSpecialCondition();

    protected override void Buy() => Hub.TryBuyBuilding(reference);

    protected override void ShowStats() => StatsScreen.ShowStatScreen(reference);

    public override void Grow(int levels)
    {
        base.Grow(levels);
        if (IsMain || !Running || !InView || Hub.Sleeping)
            return;
        workers.Rain(reference.name, levels);
        if (Level > 1)
            Hub.Calls.Sound("quando_cai_um_personagem_de_uma_construcao_opcao1");
    }

    protected override void ShowKnown(bool known)
    {
        picture.Active = known;
        plate.Active = !known;
        rubi.Active = known;
        totalProdText.Active = known;
        if (!known)
            return;
        picture.Picture = Title;
        totalProdText.Value =
            "+"
            + (
                IsMain
                    ? MainBehaviour.FormatNumber(Hub.DwarfHitValue(), true, false)
                    : MainBehaviour.FormatNumber(reference.TotalCookiesPerSecond, true, false) + "/s"
            );
    }
}
