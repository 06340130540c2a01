namespace Ferrowick;

/// <summary>A pickaxe that strikes the stone by itself once its land is conquered.</summary>
/// <param name="uid">the id of that land</param>
/// <param name="atkSpeed">seconds between two strikes, before <see cref="MainBehaviour.TotalPickAxesSpeed"/> shortens them</param>
public sealed class MagicPickaxe(string uid, float atkSpeed)
{
    double lastAtkTime;

    public string uid { get; } = uid;
    public bool Active { get; private set; }

    public void SetActivity() => Active = Hub.MagicPickAxeCheck(uid);

    /// <summary>Called every frame with the battle's clock.</summary>
    public void TryHit(double time)
    {
        if (!Active || time < atkSpeed / Hub.TotalPickAxesSpeed + lastAtkTime)
            return;
        lastAtkTime = time;
        Hub.MagicPickaxeHit(this);
    }
}
