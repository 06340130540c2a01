/*
 * Turns a spinner icon in eight jumps of 45 degrees, one full round per second of real time.
 */
namespace Ferrowick;

/// <summary>Turns while the cloud is asked.</summary>
sealed class WaitingRing : Image
{
    const int Steps = 8;

    public WaitingRing(float x, float y, float side)
        : base("LoadingIco", "Icons/spinner") => Place = new(x, y, side, side);

    protected override void OnFrame() => Turn = -360f / Steps * ((int)(World.Current.Real.Now * Steps) % Steps);
}
