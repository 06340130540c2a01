namespace Ferrowick;

/// <summary>How likely one rarity is to hatch: its orb, its name, a bar and the percentage.</summary>
sealed class OddsRow : Image
{
    /// <summary>The percentage that fills the bar. Odds are seldom higher, and small ones are easier to compare this way.</summary>
    const int FullBarPercent = 60;

    const float NameLeft = 90;
    const float NameGap = 10;
    const float RoomForPercent = 110;
    const float TextTop = 18;
    const float TextHeight = 46;

    public OddsRow(PetRarity rarity, int percent, float width)
        : base("OddsRow", "Kit/row")
    {
        var barShare = MainCanvas.Wide ? 0.34f : 0.26f;
        var barWidth = width * barShare;
        var barLeft = width - RoomForPercent - barWidth;
        Children =
        [
            new Image("Orb", rarity.Orb()) { Place = new(22, 14, 54, 54) },
            new Text("Rarity", Lettering.RowName)
            {
                Key = rarity.NameKey(),
                Place = new(NameLeft, TextTop, barLeft - NameGap - NameLeft, TextHeight),
            },
            new Slider("Bar", "Kit/bar-track", Fill(rarity), 5)
            {
                Max = FullBarPercent,
                Value = percent,
                Place = new(barLeft, 24, barWidth, 36),
            },
            new Text("Chance", Lettering.RowName with { Align = Align.Right })
            {
                Value = $"{percent}%",
                Place = Place.At(1, 0, 80, TextHeight, -24, TextTop),
            },
        ];
    }

    static string Fill(PetRarity rarity) =>
        rarity switch
        {
            PetRarity.COMUM or PetRarity.INCOMUM => "Kit/bar-fill-green",
            PetRarity.EPICO => "Kit/bar-fill-blue",
            PetRarity.MITICO => "Kit/bar-fill-gold",
            _ => "Kit/bar-fill-ruby",
        };
}
