namespace Ferrowick;

/// <summary>A building and what it brings in. Its workers stand in its picture.</summary>
public sealed class BuildingItem : LevelRow<Building>
{
    const float WorkersInset = 3;
    const float RubySide = 32;
    const float RubyOutdent = 2;
    const float RubyGap = 5;

    static float PictureHeight => RowHeight - 2 * Edge;
    static float PictureWidth => PictureHeight * BuildingScene.Width / BuildingScene.Height;

    static Place WorkersPlace =>
        new(Edge + WorkersInset, Edge + WorkersInset, PictureWidth - 2 * WorkersInset, PictureHeight - 2 * WorkersInset);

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
        workers = Behind(new Workers("Characters") { Place = WorkersPlace, Clips = true });
        picture = Behind(new Image("Picture") { Place = plate.Place });
        // Late in the game nearly every building can evolve. A golden frame says so without calling.
        alertEvolve.Picture = "Kit/frame-ready";
        alertEvolve.Shift = default;
        alertEvolve.Place = plate.Place;
        var rubyLeft = Left - RubyOutdent;
        rubi = Behind(
            new Image("Rubi", "Icons/ruby") { Place = new(rubyLeft, ValuesTop + (ValuesHeight - RubySide) / 2, RubySide, RubySide) }
        );
        totalProdText = Behind(
            new Text("TotalProdText", Lettering.Value) { Place = Words(rubyLeft + RubySide + RubyGap, ValuesTop, ValuesHeight) }
        );
    }

    public override bool IsMain => reference.originalName == "anao";
    protected override int Level => reference.BuildingCount();
    protected override int Limit => Lands.CurrentExpeditionSettings.constructionLevelLimit;
    protected override string Title => "Buildings/" + reference.name;
    protected override string Offer => $"{World.Current.Texts["buy"]} ×{Hub.buyMultiplier}";
    protected override BigInteger Price => reference.GetPrice(out _);
    protected override bool MayEvolve => Hub.CanEvolve(reference);

    protected override void Buy() => Hub.TryBuyBuilding(reference);

    protected override void ShowStats() => StatsScreen.ShowStatScreen(reference);

    public override void Grow(int levels)
    {
        base.Grow(levels);
        if (!IsMain && Shown && !Hub.rebirthingConstructionSpawn)
            workers.Drop(Math.Max(0, Level - levels), Level);
    }

    /// <summary>While a task asks for this building by name, the line under its question marks says that this is the one.</summary>
    public override void CheckAlerts()
    {
        base.CheckAlerts();
        var key = reference.originalName == "javali" && Story.IsOn("quest_2_desc") ? "building_wanted" : "building_unknown";
        if (unknown.Key != key)
            unknown.Key = key;
    }

    protected override void ShowKnown(bool known)
    {
        picture.Active = known;
        plate.Active = !known;
        rubi.Active = known;
        totalProdText.Active = known;
        workers.Show(reference.name, IsMain ? 0 : Level);
        if (!known)
            return;
        picture.Picture = Title;
        var income = MainBehaviour.FormatNumber(IsMain ? Hub.ShownTapValue : reference.TotalCookiesPerSecond, true, false);
        totalProdText.Value = IsMain ? Translate("per_tap", $"+{income}") : $"+{income}/s";
    }
}
