namespace Ferrowick;

/// <summary>
/// Who dresses the player's fighter: his level or he himself. Each of the two outfits is shown on him, and the worn one is golden.
/// </summary>
sealed class OutfitSwitch : Row
{
    public const float SwitchHeight = 124;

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
            ofLevel = new("OutfitOfLevel", "outfit_of_level", "outfit_of_level_note") { Does = () => choose(false) },
            ofChoice = new("ApplyLook", "apply_look", "apply_look_note") { Does = () => choose(true) },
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
    const float Rim = 10;
    const float WindowSide = OutfitSwitch.SwitchHeight - 2 * Rim - 4;
    const float TextLeft = Rim + WindowSide + 14;
    const float TextRight = 62;
    const float NameTop = 20;
    const float NameHeight = 42;
    const float NoteHeight = 36;
    const float TickSide = 50;
    const float TickRight = 12;

    /// <summary>The figure is larger than its window, which cuts off the empty canvas around him.</summary>
    const float FigureSide = 1.08f * WindowSide;
    const float FigureLift = 2;

    readonly Image figure,
        tick;

    public OutfitCard(string name, string title, string note)
        : base(name, "Kit/cell")
    {
        Travel = 4;
        Children =
        [
            new SceneObject("Window")
            {
                Place = new(Rim, Rim, WindowSide, WindowSide),
                Clips = true,
                Children = [figure = new Image("Figure") { Place = Place.At(0.5f, 0.5f, FigureSide, FigureSide, 0, -FigureLift) }],
            },
            new Text("Name", Lettering.Heading with { Size = 30 })
            {
                Key = title,
                Place = Place.Inside(TextLeft, NameTop, TextRight, OutfitSwitch.SwitchHeight - NameTop - NameHeight),
            },
            new Text("Note", Lettering.Remark with { Size = 26 })
            {
                Key = note,
                Place = Place.Inside(
                    TextLeft,
                    NameTop + NameHeight,
                    TextRight,
                    OutfitSwitch.SwitchHeight - NameTop - NameHeight - NoteHeight
                ),
            },
            tick = new Image("Worn", "Icons/check") { Place = Place.At(1, 0.5f, TickSide, TickSide, -TickRight) },
        ];
    }

    public void Show(PlayerLook look, bool isWorn)
    {
        figure.Picture = "figure " + look.Recipe();
        tick.Active = isWorn;
        Picture = isWorn ? "Kit/cell-active" : "Kit/cell";
    }
}
