namespace Ferrowick;

/// <summary>Shows the fight against a region's boss. The heroes strike by themselves; the player can only use potions or leave.</summary>
public sealed partial class ExpeditionBossScreenManager : Screen<ExpeditionBossScreenManager>, ICeremony
{
    /// <summary>How far a hero runs for a blow.</summary>
    const float Reach = 60;
    const float MusicVolume = 0.3f;

    /// <summary>Seconds between the steps of the ending: the last blow, the fall of the boss, the result, and closing.</summary>
    const float EndingPause = 2;

    /// <summary>His fall is painted ahead when less than this part of his life is left.</summary>
    const int Foreseen = 10;

    /// <summary>By then the street is gone, so that its figures can make room for those of the blows.</summary>
    const float SecondsToReadiness = 1.25f;

    readonly Expedition region = Lands.CurrentExpeditionSettings;
    readonly RegionBossFight fight;
    bool clickedInExitBattle;

    RegionBossFight NewFight() =>
        new(region)
        {
            Began = () => Hub.Calls.Sound("ringue"),
            Swung = hero => allies[hero].Strike(new(allies[hero].Figure.facesLeft ? -Reach : Reach, 0)),
            Landed = ShowBlow,
            Finished = () => Start(BossFinishAnimations()),
        };

    public static void Show()
    {
        if (instance is not null)
            return;
        Hub.Calls.Sound(Sfx.Press);
        Open(new ExpeditionBossScreenManager());
    }

    protected override void OnFirstFrame()
    {
        MainMusic.instance?.UnpriorizeMusic();
        music.Play("Sounds/BGM/BossBattle", MusicVolume, fadeStart: true);
        After(World.Current.Real, Leaving, CoverMainScreen);
        After(World.Current.Real, SecondsToReadiness, GetReady);
    }

    void GetReady()
    {
        foreach (var ally in allies.Values)
            ally.IsReadyToStrike = true;
    }

    void ShowBlow(BigInteger damage, bool critical)
    {
        Hub.Calls.Sound($"atk{Random.Shared.Next(1, 4)}");
        ShowDamage(damage, critical);
        boss.IsReadyToStrike = fight.Life * Foreseen < region.bossLife;
        ShowBlocked(fight.IsArmorTooThick);
        if (!fight.bossFinish && !damage.IsZero)
            boss.Play(Act.Damage);
    }

    IEnumerator<Wait> BossFinishAnimations()
    {
        yield return Wait.RealSeconds(EndingPause);
        if (fight.winBoss)
        {
            boss.Play(Act.Die);
            LayDown();
            Hub.Calls.Sound("monstro_comum_morrendo");
            yield return Wait.RealSeconds(EndingPause);
        }
        Hub.Calls.Sound(fight.winBoss ? "victory" : "defeated");
        Announce();
        yield return Wait.RealSeconds(EndingPause);
        yield return Wait.Until(() => clickedInExitBattle);
        Close();
    }

    protected override void OnEscape() => exitButton.Click();

    void ExitBattle()
    {
        Hub.Calls.Sound(Sfx.Press);
        clickedInExitBattle = true;
        exitButton.Active = false;
        fight.GiveUp();
    }

    protected override void OnClosing()
    {
        if (LootBagPanel.IsOpen)
            LootBagPanel.Switch();
        music.Stop(fadeStop: true);
        MainMusic.instance?.PriorizeMusic();
        MainCanvas.instance!.EnableMainScreen();
        if (fight.winBoss)
            MainCanvas.instance.topView.portal.PortalCloseAnim();
    }
}
