namespace Ferrowick;

public sealed partial class MainBehaviour
{
    public void UpdateUI(bool instant, BigInteger instantValue, bool forceUpdateAll, bool isDwarfOrMagicPickaxe, bool updateTotalOnlineStrenght, bool isSpectralDwarf) { }
    public void PossibilityCheck() { }
    public void UpgradesPossibilityCheck() { }
}
