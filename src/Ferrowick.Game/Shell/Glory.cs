namespace Ferrowick;

/// <summary>Rays of light that turn slowly behind the winners.</summary>
public sealed class Glory() : Image("Glory", "Art/glory")
{
    const float SecondsATurn = 40;

    /// <summary>The rays are as large as the screen, so they move in steps, as the figures do.</summary>
    const int StepsPerSecond = 12;

    protected override void OnFrame()
    {
        var time = Math.Floor(World.Current.Real.Now * StepsPerSecond) / StepsPerSecond;
        Turn = -360 * (float)(time % SecondsATurn) / SecondsATurn;
    }
}
