namespace Ferrowick;

/// <summary>Before the mounts run ahead: how many they are and how far they get.</summary>
public sealed partial class MsgScreenManager
{
    bool fastAdvanceSelected;

    void AskForFastAdvance()
    {
        var seconds = Hub.TotalMountRebirthSimulate();
        Fact("TotalMounts", "Icons/horseshoe", Local("fast_advance_mounts").Replace("value", $"{Hub.mountEvolves.Count}"));
        Fact("AdvanceTime", "Icons/hourglass", FastAdvanceTime(seconds));
        below += 10;
        var twice = Put(new PushButton("Advancex2", "gold", Type.Main) { Pressed = () => FastAdvance(doubleTime: true) }, ButtonHeight);
        twice.label.Value = Local("fast_advance_double").Replace("value", FastAdvanceTime(2 * seconds));
        Put(
            new PushButton("Advance", "green", Type.Main, "fast_advance_msg_desc2") { Pressed = () => FastAdvance(doubleTime: false) },
            ButtonHeight
        );
        Put(new Text("TipAreaWithoutCooldown", Type.Remark with { Align = Align.Centre }) { Key = "fast_advance_ready" }, 36, 0);
    }

    /// <summary>"03h 05m 00s" up to a day, "01d 02h 30m" above it, and nothing for no time.</summary>
    public static string FastAdvanceTime(double seconds)
    {
        if (seconds <= 0)
            return "";
        var time = TimeSpan.FromSeconds(seconds);
        return time.TotalHours <= 24
            ? $"{(int)time.TotalHours:00}h {time.Minutes:00}m {time.Seconds:00}s"
            : $"{time.Days:00}d {time.Hours:00}h {time.Minutes:00}m";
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
    void TellRest()
    {
        Hub.CheckUtcTime();
        var style = Type.Remark with { Align = Align.Centre };
        Put(new Reading<(bool, int?)>("TipAreaCooldown", style, () => (Hub.canUseFastSpeed, SecondsOfRest), RestText), 36, 0);
    }

    static int? SecondsOfRest => Hub.FastAdvanceRest is { } rest ? (int)Math.Max(0, rest.TotalSeconds) : null;

    string RestText((bool Rested, int? Seconds) mounts)
    {
        var line = Local("rebirth_simulation_cooldown");
        if (mounts.Rested)
            return line.Replace("value", Local("enabled"));
        if (mounts.Seconds is not { } left)
            return "";
        if (left == 0)
            Hub.CheckUtcTime();
        return line.Replace("value", $"{TimeSpan.FromSeconds(left):hh\\:mm\\:ss}");
    }
}
