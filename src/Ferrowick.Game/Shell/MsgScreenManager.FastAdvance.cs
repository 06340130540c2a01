namespace Ferrowick;

/// <summary>Once a day, after a rebirth, the mounts run ahead and the town lives through that time at once. The question before a rebirth says when.</summary>
public sealed partial class MsgScreenManager
{
    const float AskAgain = 15;                  // seconds between two looks at the trusted time once the wait is over

    bool fastAdvanceSelected;

    /// <summary>Seconds that all mounts run ahead.</summary>
    static int MountSeconds => (int)Hub.allPlayerEffectiveItems.Sum(name => MainBehaviour.effectiveItems.GetValueOrDefault(name) is { slotType: ItemType.MOUNT } mount ? mount.GetAttr(Attr.REBIRTH_SIMULATION) : 0);

    void AskForAdvance()
    {
        Fact("TotalMounts", "Icons/horseshoe", Local("fast_advance_mounts").Replace("value", $"{Hub.mountEvolves.Count}"));
        Fact("AdvanceTime", "Icons/hourglass", AdvanceTime(MountSeconds, 1));
        below += 14;
        Put(new PushButton("Advancex2", "gold", Type.Main) { Pressed = () => FastAdvance(true) }, ButtonHeight).label.Value = Local("fast_advance_double").Replace("value", AdvanceTime(MountSeconds, 2));
        Put(new PushButton("Advance", "green", Type.Main, "fast_advance_msg_desc2") { Pressed = () => FastAdvance(false) }, ButtonHeight);
        if (Hub.mountEvolves.Count > 0) Write("TipAreaWithoutCooldown", Type.Remark with { Align = Align.Centre }, Local("fast_advance_ready"));
    }

    /// <summary>Twice the time doubles each number by itself: 45 minutes and 30 seconds become 90 and 60.</summary>
    public static string AdvanceTime(int seconds, int times)
    {
        var time = TimeSpan.FromSeconds(seconds);
        return seconds <= 0 ? ""
            : time.TotalHours <= 24 ? $"{(int)time.TotalHours * times:00}h {time.Minutes * times:00}m {time.Seconds * times:00}s"
            : $"{time.Days * times:00}d {time.Hours * times:00}h {time.Minutes * times:00}m";
    }

    void FastAdvance(bool doubleTime)
    {
        if (fastAdvanceSelected || Hub.ComicShown) return;
        fastAdvanceSelected = true;
        Hub.Calls.Sound("dia_noite_rebirth_fast");
        (Hub.canUseFastSpeed, Hub.lastRebirthUsedFastTravel) = (false, Hub.TotalRebirths);
        var seconds = MountSeconds * (doubleTime ? 2 : 1);
        if (seconds > 0) Hub.Calls.RunAhead(seconds);
        Answer(true);
    }

    // Before a rebirth

    void TellWhenMountsAreReady()
    {
        if (Hub.mountEvolves.Count == 0) return;
        var text = Write("CooldownText", Type.Remark with { Align = Align.Centre }, Local("rebirth_simulation_cooldown").Replace("value", "…"));
        After(0, () => Start(FastTravelCooldown(text)));
    }

    IEnumerator<Wait> FastTravelCooldown(Text text)
    {
        DateTime? now = null;
        Hub.Start(TimeFetcher.GetTimeCoroutine(time => now = time, returnLocalTimeOnFailed: true));
        yield return Wait.Until(() => now != null);
        var since = World.Current.Real.Now;
        var asked = double.NegativeInfinity;
        while (!Hub.canUseFastSpeed)
        {
            var gone = World.Current.Real.Now - since;
            var left = Hub.fastTravelTime - now!.Value - MainBehaviour.TimeToFastTravel * Hub.TotalStoreExtraTravelCooldownReduction - TimeSpan.FromSeconds(gone);
            if (left <= TimeSpan.Zero)
            {
                left = TimeSpan.Zero;
                if (gone - asked > AskAgain) { asked = gone; Hub.CheckUtcTime(); }
            }
            text.Value = Local("rebirth_simulation_cooldown").Replace("value", $"{(int)left.TotalHours:D2}:{left.Minutes:D2}:{left.Seconds:D2}");
            yield return Wait.RealSeconds(1);
        }
        text.Value = Local("rebirth_simulation_cooldown").Replace("value", Local("enabled"));
    }
}
