namespace Ferrowick;

/// <summary>An hourglass that turns over again and again while something is on its way.</summary>
public sealed class Spinner() : Image("LoadingIco", "Icons/hourglass")
{
    const float Period = 0.8f;
    const float TurningPart = 0.4f;

    protected override void OnFrame() =>
        Turn = -180 * Ease.Out(Math.Min(1, (float)(World.Current.Real.Now % Period) / Period / TurningPart));
}
