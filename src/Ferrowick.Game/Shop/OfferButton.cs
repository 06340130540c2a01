using SkiaSharp;

namespace Ferrowick;

/// <summary>Stands where a family of treasures is offered, with the time that is left. Are there several at once, each press shows the next one.</summary>
public sealed class OfferButton : SceneObject
{
    const int Late = 7200; // seconds from which on the time is red

    readonly string[] offers;
    readonly RoundButton button;
    readonly Text time;
    string shown = "";

    public OfferButton(string family, string icon)
        : base("Offer")
    {
        offers = [.. MyIAPManager.Iaps.Select(pack => pack.id_android).Where(id => id.StartsWith(family, StringComparison.Ordinal))];
        Children = [button = new RoundButton("OfferBtn", icon, 106) { Place = Place.Fill, Clicked = Press }];
        time = button.Add(new Text("Timer", Type.Label) { Place = new(-20, 94, 146, 36) });
    }

    protected override void OnFrame()
    {
        if (World.Current.FrameNumber % 20 != 0)
            return;
        if (shown.Length == 0 || !Hub.IsOnOffer(shown))
            shown = Next();
        button.Active = shown.Length > 0;
        if (!button.Active)
            return;
        var left = Hub.OfferEnd(shown) - World.Current.Device.Now();
        time.Value = PromoScreenManager.TimeLeft(left);
        time.Colour = left.TotalSeconds < Late ? Type.Refused : SKColors.White;
    }

    /// <summary>The one after the shown one, round and round.</summary>
    string Next()
    {
        var at = Array.IndexOf(offers, shown);
        return Enumerable.Range(1, offers.Length).Select(i => offers[(at + i) % offers.Length]).FirstOrDefault(Hub.IsOnOffer, "");
    }

    void Press()
    {
        Hub.Calls.Sound(Sfx.Press);
        var offer = shown;
        shown = Next();
        PromoScreenManager.Show(offer);
    }
}
