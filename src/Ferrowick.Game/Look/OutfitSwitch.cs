namespace Ferrowick;

/// <summary>
/// Who dresses the player's fighter: his level or he himself. Each of the two outfits is shown on him, and the worn one is golden.
/// </summary>
sealed class OutfitSwitch : Row
{
    public const float SwitchHeight = 112;

    readonly OutfitCard ofLevel,
        ofChoice;

    /// <param name="choose">puts the chosen outfit on, or that of the level</param>
    public OutfitSwitch(Action<bool> choose)
        : base("Outfits")
    {
        Shares = true;
        Gap = 14;
        Children =
        [
            ofLevel = new("OutfitOfLevel", "outfit_of_level") { Does = () => choose(false) },
            ofChoice = new("ApplyLook", "apply_look") { Does = () => choose(true) },
        ];
    }

    public void Refresh()
    {
        var onFoot = Hub.OwnLook with { mount = "" };
        ofLevel.Show(onFoot with { armor = PlayerLook.OfStage, weapon = PlayerLook.OfStage }, isWorn: !Hub.applyLook);
        ofChoice.Show(onFoot with { armor = Hub.armor, weapon = Hub.weapon }, isWorn: Hub.applyLook);
    }
}

/// <summary>One of the two outfits: the fighter in it, whose choice it is, and a tick while he wears it.</summary>
sealed class OutfitCard : Button
{
    const float Rim = 8;
    const float FigureSide = OutfitSwitch.SwitchHeight - 2 * Rim;

    /// <summary>His canvas is empty at both sides, so it begins a little outside the card.</summary>
    const float FigureBleed = 10;
    const float TextMargin = 20;
    const float TickSide = 42;
    const float TickOverhang = 13;

    readonly Image figure,
        tick;

    public OutfitCard(string name, string title)
        : base(name, "Kit/cell")
    {
        Travel = 4;
        Children =
        [
            figure = new Image("Figure") { Place = new(Rim - FigureBleed, Rim - 2, FigureSide, FigureSide) },
            new Text("Name", Lettering.Heading with { Size = 30, Wrap = true })
            {
                Key = title,
                Place = Place.Inside(Rim + FigureSide, Rim, TextMargin, Rim + 4),
            },
            tick = new Image("Worn", "Icons/check") { Place = Place.At(1, 0, TickSide, TickSide, TickOverhang, -TickOverhang) },
        ];
    }

    public void Show(PlayerLook look, bool isWorn)
    {
        figure.Picture = "figure " + look.Recipe();
        tick.Active = isWorn;
        Picture = isWorn ? "Kit/cell-active" : "Kit/cell";
    }
}
