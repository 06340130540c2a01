namespace Ferrowick;

/// <summary>
/// What a tap on the traveller's street gives, and for how much. It looks like a row's button and stands in the same column, but the whole
/// street is the button.
/// </summary>
sealed class TravellerOffer : Image
{
    const float FaceHeight = 106;
    const float Margin = 10;
    const float WhatTop = 14;
    const float WhatHeight = 30;
    const float PriceTop = 42;
    const float PriceHeight = 50;
    const float PriceSize = 38;

    readonly Text what;
    readonly Text price;

    public TravellerOffer()
        : base("Offer", "Kit/button-green")
    {
        Place = Place.At(1, 0.5f, ListRow.PriceWidth, FaceHeight, -ListRow.Edge);
        Children =
        [
            what = new Text("What", Lettering.Buy) { Place = Across.Of(WhatTop, WhatHeight, Margin) },
            price = new Text("Price", Lettering.Button with { Size = PriceSize }) { Place = Across.Of(PriceTop, PriceHeight, Margin) },
        ];
    }

    /// <summary>A present costs nothing. Without one he only asks for a minute.</summary>
    public bool IsPresent
    {
        set
        {
            what.Key = value ? "open" : "Dialogues/traveller";
            price.Key = value ? "free" : "traveller_yes";
        }
    }
}
