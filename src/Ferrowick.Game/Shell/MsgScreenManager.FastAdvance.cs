namespace Ferrowick;

/// <summary>Before the mounts run ahead: how many they are and how far they get.</summary>
public sealed partial class MsgScreenManager
{
    bool fastAdvanceSelected;

    void AskForFastAdvance()
    {
        var seconds = Hub.TotalMountRebirthSimulate();
        Fact("TotalMounts", "Icons/horseshoe", Local("fast_advance_mounts").Replace("value", $"{Hub.mountEvolves.Count}"));
        Fact("AdvanceTime", "Icons/hourglass", SimulateScreenManager.Time(seconds));
        below += 10;
        var twice = Put(new PushButton("Advancex2", "gold", Type.Main) { Pressed = () => FastAdvance(doubleTime: true) }, ButtonHeight);
        twice.label.Value = Local("fast_advance_double").Replace("value", SimulateScreenManager.Time(2 * seconds));
        Put(
            new PushButton("Advance", "green", Type.Main, "fast_advance_msg_desc2") { Pressed = () => FastAdvance(doubleTime: false) },
            ButtonHeight
        );
        Put(new Text("TipAreaWithoutCooldown", Type.Remark with { Align = Align.Centre }) { Key = "fast_advance_ready" }, 36, 0);
    }

    public void FastAdvance(bool doubleTime)
    {
        if (fastAdvanceSelected || Hub.ComicShown)
            return;
        fastAdvanceSelected = true;
        Hub.FastAdvance(doubleTime);
        Answer(true);
    }

    /// <summary>Whoever is about to begin a new life learns whether his mounts will run.</summary>
    void TellRest() =>
        Put(
            new Reading<int>(
                "TipAreaCooldown",
                Type.Remark with
                {
                    Align = Align.Centre,
                },
                () => Hub.canUseFastSpeed ? -1 : (int)Math.Max(0, Hub.FastAdvanceRest.TotalSeconds),
                left =>
                {
                    if (left == 0)
                        Hub.CheckUtcTime();
                    return Local("rebirth_simulation_cooldown")
                        .Replace("value", left < 0 ? Local("enabled") : $"{TimeSpan.FromSeconds(left):hh\\:mm\\:ss}");
                }
            ),
            36,
            0
        );
}
