namespace Ferrowick;

public sealed partial class MainBehaviour
{
    public BigInteger rubiesPerSecond { get; private set; }
    public BigInteger totalDamagePerSecond { get; private set; }

    public void RecalculateRubiesPerSec() { }
    public void RecalculateAtkPerSec() { }
    public void ResetCachedHeroCount() { }
    public int GetOnlineTotalStrenght(bool isForWorldBoss) => 0;
}
