namespace Ferrowick;

/// <summary>
/// Says what a tap on the traveller's street gives. It looks like a row's button and stands in the same column, but the whole street is the
/// button.
/// </summary>
sealed class TravellerOffer : Image
{
    const float FaceHeight = 106;
    const float Margin = 10;
    const float OwnerTop = 14;
    const float OwnerHeight = 30;
    const float WordsTop = 42;
    const float WordsHeight = 50;
    const float WordsSize = 38;

    readonly Text owner;
    readonly Text words;

    public TravellerOffer()
        : base("Offer", "Kit/button-green")
    {
        Place = Place.At(1, 0.5f, ListRow.PriceWidth, FaceHeight, -ListRow.Edge);
        Children =
        [
            owner = new Text("Owner", Lettering.Buy) { Place = Across.Of(OwnerTop, OwnerHeight, Margin) },
            words = new Text("Words", Lettering.Button with { Size = WordsSize }) { Place = Across.Of(WordsTop, WordsHeight, Margin) },
        ];
    }

    /// <summary>Without a present he only asks for a minute. In portrait his bubble asks.</summary>
    public bool IsPresent
    {
        set
        {
            owner.Key =
                value ? "traveller_for_you"
                : MainCanvas.Wide ? "traveller_greeting"
                : "Dialogues/traveller";
            words.Key = value ? "open" : "traveller_yes";
        }
    }
}
