using SkiaSharp;

namespace Ferrowick;

/// <summary>The countdown on an offer's button. It pulses each second, and is red in the last two hours.</summary>
sealed class OfferTimer : Text
{
    static readonly TimeSpan RedBelow = TimeSpan.FromHours(2);

    public OfferTimer(string offer, TextStyle style)
        : base("Timer", style) => Attach(new Pulse<long>(() => (long)Hub.OfferTimeLeft(offer).TotalSeconds, Show));

    void Show(long seconds)
    {
        var left = TimeSpan.FromSeconds(seconds);
        Value = Durations.Countdown(left);
        Colour = left < RedBelow ? Lettering.Refused : SKColors.White;
    }
}
