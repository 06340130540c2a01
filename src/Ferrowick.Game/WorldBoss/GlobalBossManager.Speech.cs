namespace Ferrowick;

/// <summary>When the boss speaks, and what. A line that is due waits until the screen is open.</summary>
public sealed partial class GlobalBossManager
{
    /// <summary>With this part of the fight left the boss begins to sway and says his last lines.</summary>
    const float DyingPart = 0.2f;

    // In seconds.
    const int ShortestSilence = 15;
    const int Silence = 180;
    const float LineShown = 12;

    public bool IsDying => fightingBoss && FightLeft <= DyingPart;

    IEnumerator<Wait> DialogueRoutine()
    {
        yield return Wait.Seconds(World.Current.Device.Random.Range(ShortestSilence, Silence));
        while (true)
        {
            yield return Wait.Until(() => Screen is { ShowsBoss: true } && Phase is BossPhase.Standby or BossPhase.Fight);
            Speak();
            yield return Wait.Seconds(LineShown);
            if (Phase != BossPhase.Arrival)
                Screen?.Hush();
            yield return Wait.Seconds(Silence);
        }
    }

    void Speak()
    {
        var lines = IsDying && bossSettings.dialoguesDying.Count > 0 ? bossSettings.dialoguesDying : bossSettings.dialogues;
        if (lines.Count > 0)
            Screen?.Say(GlobalBossSettings.Translate(World.Current.Device.Random.Pick(lines)));
    }
}
