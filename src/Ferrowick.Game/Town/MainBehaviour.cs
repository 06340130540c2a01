namespace Ferrowick;

/// <summary>The player's town: what he owns, and the order of a frame. What can happen to it has a file each. Nothing here touches the screen.</summary>
public sealed partial class MainBehaviour() : Single<MainBehaviour>("Hub")
{
    public BigInteger gold { get; set; }
    public BigInteger horns { get; set => field = BigInteger.Max(0, value); }
    public BigInteger rubiesCount { get; set; }
    public BigInteger totalRubiesProducted { get; set; } = 5;

    protected override void OnFrame()
    {

    }
}
