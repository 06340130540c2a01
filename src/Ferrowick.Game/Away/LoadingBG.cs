using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// Dims the town while the player has to wait: after a return until the time away is simulated, which hides the street's jump to another
/// day, and while his game is replaced.
/// </summary>
public sealed class LoadingBG : SceneObject
{
    const float FadeSeconds = 0.4f;
    const float SpinnerSize = 140;
    const float ReasonWidth = 1000;
    static readonly SKColor Shade = new(0x1C, 0x15, 0x30, 200);

    /// <summary>Returns null if the player is busy with something that the time away does not change.</summary>
    public static LoadingBG? Show()
    {
        if (MainCanvas.instance is not { } canvas)
            return null;
        var isBusy =
            canvas.chat is { screen: not null, SecretOrderChatEnabled: true }
            || ShopScreenManager.instance != null
            || PromoScreenManager.instance != null
            || CustomScreenManager.instance != null;
        return isBusy ? null : canvas.effectTopTopArea.Add(new LoadingBG());
    }

    /// <param name="key">the key of a text that says what he waits for</param>
    public LoadingBG(string key = "")
        : base(nameof(LoadingBG))
    {
        Place = Place.Fill;
        Children =
        [
            new Plain("Shade", Shade) { Place = Place.Fill },
            new Spinner { Place = Place.At(0.5f, 0.5f, SpinnerSize, SpinnerSize) },
            new Text("Reason", Lettering.Main) { Key = key, Place = Place.At(0.5f, 0.5f, ReasonWidth, 60, 0, SpinnerSize) },
        ];
    }

    public void FadeOut()
    {
        Attach(new Animator { Unscaled = true, ["Fade"] = new(FadeSeconds, t => Opacity = 1 - t) }).Play("Fade");
        After(World.Current.Real, FadeSeconds, Destroy);
    }
}
