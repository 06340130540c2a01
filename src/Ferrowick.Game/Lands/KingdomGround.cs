namespace Ferrowick;

/// <summary>
/// The country under the lands of the map. Each new picture of it is painted under what is shown, which then fades.
/// That is how the first picture replaces the rough sketch, and how the fog lifts after a conquest.
/// </summary>
public sealed class KingdomGround() : SceneObject("Ground")
{
    const float FadeSeconds = 0.5f;

    LandState[] states = [];
    TiledImage? country;

    /// <summary>The sketch or the former picture, which covers the country until that is painted.</summary>
    SceneObject? cover;

    public static LandState StateOf(LandUpgrade land) =>
        Hub.IsConquered(land) ? LandState.Won
        : Hub.IsReached(land) ? LandState.Reached
        : LandState.Hidden;

    /// <summary>Orders a new picture if a land has changed its state.</summary>
    public void FollowLands()
    {
        LandState[] now = [.. LandUpgradeTable.Rows.Select(StateOf)];
        if (now.SequenceEqual(states))
            return;
        states = now;
        cover?.Destroy();
        cover = country is null ? Add(new KingdomSketch()) : country;
        country = Add(new TiledImage("Country", KingdomPicture.Draw(states, World.Current.Pictures)) { Place = Place.Fill });
        country.Index = 0;
    }

    protected override void OnFrame()
    {
        // The fog waits for the popup to close, so that the player sees it go.
        var fogWaits = cover is TiledImage && LandStatScreenManager.instance != null;
        if (cover is null || fogWaits || country is not { IsSharp: true })
            return;
        cover.Opacity -= World.Current.Real.Delta / FadeSeconds;
        if (cover.Opacity > 0)
            return;
        cover.Destroy();
        cover = null;
    }
}
