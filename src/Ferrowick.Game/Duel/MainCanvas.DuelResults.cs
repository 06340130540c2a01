namespace Ferrowick;

/// <summary>The banner at the end of a duel: a victory, a victory with an odd fruit, or a defeat.</summary>
public sealed partial class MainCanvas
{
    /// <summary>It plays its sound and leaves by itself. Nothing is shown while the player sleeps.</summary>
    public void ShowDuelResult(PvpResult result, bool againstLord)
    {
        if (Hub.Sleeping)
            return;
        var banner = screenArea.Add(new DuelResult(result, againstLord));
        PvpBattleManager.instance?.ShowEnd(banner.Light);
    }
}
