namespace Ferrowick;

/// <summary>A wooden plate that reaches into a lower corner of the map, with a seat for each of its buttons that is shown.</summary>
public class CornerPlate : Image
{
    protected const float ButtonSide = 106;
    const float SeatWidth = 140;
    const float PlateHeight = 186;

    /// <summary>How far the plate goes on outside the window.</summary>
    const float Overhang = 40;
    const float OuterPadding = Overhang + 14;
    const float InnerPadding = 28;

    readonly bool atLeft;

    public CornerPlate(string name, bool atLeft)
        : base(name, "Kit/sign")
    {
        this.atLeft = atLeft;
        Catches = true;
    }

    public void AddSeat(string name, string icon, string key, Action opens)
    {
        AddSeat(new RoundButton(name, icon, ButtonSide) { Opens = opens }, new Text("Name", Lettering.Label) { Key = key });
        Arrange();
    }

    protected void AddSeat(RoundButton button, Text label)
    {
        label.Place = new((ButtonSide - SeatWidth) / 2, ButtonSide - 2, SeatWidth, 36);
        Add(button).Add(label);
    }

    /// <summary>Lines up the buttons that are shown. Without any, the plate is hidden.</summary>
    protected void Arrange()
    {
        var seats = 0;
        var first = (atLeft ? OuterPadding : InnerPadding) + (SeatWidth - ButtonSide) / 2;
        foreach (var button in Children.Where(button => button.Active))
            button.Place = new(first + seats++ * SeatWidth, 30, ButtonSide, ButtonSide);
        var width = seats * SeatWidth + OuterPadding + InnerPadding;
        Place = Place.At(atLeft ? 0 : 1, 1, width, PlateHeight + Overhang, atLeft ? -Overhang : Overhang, Overhang);
        Opacity = seats > 0 ? 1 : 0;
    }
}

/// <summary>The dark treasures that are on offer, each with a button and a countdown of its own.</summary>
public sealed class MapOffers : CornerPlate
{
    const float SecondsBetweenLooks = 0.25f;

    readonly List<(string Offer, RoundButton Button)> seats = [];

    public MapOffers()
        : base("Offers", atLeft: true)
    {
        foreach (var (index, offer) in MainCanvas.NumberedOffers.Index())
        {
            if (!offer.StartsWith("dark_treasure", StringComparison.Ordinal))
                continue;
            var button = new RoundButton(offer, "Icons/treasure-dark", ButtonSide) { Opens = () => MainCanvas.OpenPromoScreen(index + 1) };
            button.alert.Active = true;
            AddSeat(button, new OfferTimer(offer, Lettering.Label));
            seats.Add((offer, button));
        }
    }

    protected override void OnEnabled() => Start(Watch());

    IEnumerator<Wait> Watch()
    {
        while (true)
        {
            foreach (var (offer, button) in seats)
                button.Active = Hub.IsOnOffer(offer);
            Arrange();
            yield return Wait.RealSeconds(SecondsBetweenLooks);
        }
    }
}
