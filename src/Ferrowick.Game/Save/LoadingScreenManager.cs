using SkiaSharp;

namespace Ferrowick;

/// <summary>The dark before the town: it lies over everything until the player's own game is there, so that nobody sees an empty town or strikes a stone that is not yet his.</summary>
public sealed class LoadingScreenManager : Single<LoadingScreenManager>
{
    const float Patience = 0.8f, Dawn = 0.25f;      // seconds: a quick start needs no words, and no dark longer than the player notices
    static readonly SKColor Night = new(0x1C, 0x15, 0x30);

    readonly Text loadingFeedbackText;

    public LoadingScreenManager() : base("LoadingScreen")
    {
        (Place, Layer, Order, Catches) = (Place.Fill, Layer.Front, 50000, true);
        Children =
        [
            new Plain("Night", Night) { Place = Place.Fill },
            loadingFeedbackText = new Text("Feedback", Type.Main) { Key = "loading_check1", Place = Place.At(0.5f, 0.5f, 900, 80), Active = false },
        ];
        After(World.Current.Real, Patience, () => loadingFeedbackText.Active = true);
    }

    protected override void OnFrame()
    {
        if (!Hub.isSecureToSave) return;
        Touchable = false;                          // the first strike counts while it is still getting light
        Opacity -= World.Current.Real.Delta / Dawn;
        if (Opacity <= 0) Destroy();
    }
}
