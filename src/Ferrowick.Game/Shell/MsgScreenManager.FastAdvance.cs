/*
 * Lays out the two answers of the fast advance dialog, and the line in the rebirth question about
 * the wait for the next advance. For a fast advance Show calls AskForFastAdvance instead of Say;
 * the parts share the cursor below, so their order in the code is their order on the parchment.
 * Either button ends in FastAdvance, which lets Hub do the work and then answers yes. TellRest
 * belongs to the other path: AskForRebirth calls it when the player has a mount.
 */
using static Ferrowick.Staging;

namespace Ferrowick;

/// <summary>The question before a fast advance: how many mounts the player has, and how much time they skip.</summary>
public sealed partial class MsgScreenManager
{
    bool fastAdvanceSelected;

    /// <summary>Twice as far costs nothing, so it is the green answer.</summary>
    void AskForFastAdvance(string desc, string advanceKey)
    {
        const float tagWidth = 280;
        const float tagOverFrame = 30;
        const float roomUnderFrame = 44;
        const float answerHeight = 150;
        const float plainWidth = 344;
        Put(Framed("FastRebirthSimulationImgArea", default, new GallopScene(Inner)), GallopScene.SceneHeight, gap: 0);
        // The tag goes straight onto the board, so it does not move the cursor: it starts 30 above
        // the frame's lower edge and hangs over it. The 44 added afterwards make room for the rest
        // of it.
        board.Add(
            Tag(
                "Icons/horseshoe",
                Translate("fast_advance_mounts", Hub.mountEvolves.Count),
                (Across - tagWidth) / 2,
                below - tagOverFrame,
                tagWidth
            )
        );
        below += roomUnderFrame;
        Write("Title", Lettering.Body, Local(desc));

        var plain = new Place(0, 0, plainWidth, answerHeight);
        var twice = new Place(plainWidth + Gap, 0, Inner - plainWidth - Gap, answerHeight);
        var answers = Put(new SceneObject("Buttons"), answerHeight, gap: 14);
        answers.Add(AdvanceButton(advanceKey, plain, doubleTime: false));
        answers.Add(AdvanceButton("fast_advance_twice", twice, doubleTime: true));
        Put(
            new Text("TipAreaWithoutCooldown", Lettering.Remark with { Size = 28, Align = Align.Centre }) { Key = "fast_advance_ready" },
            height: 40,
            gap: SmallGap
        );
    }

    PushButton AdvanceButton(string key, Place place, bool doubleTime)
    {
        const float margin = 20;
        const float timeTop = 74;
        const float iconSide = 50;
        const float iconGap = 6;
        const float iconLeftOfMiddle = 146;
        var time = FastAdvanceTime(Hub.TotalMountRebirthSimulate() * (doubleTime ? 2 : 1));
        // In the plain button the icon starts at 344 / 2 - 146 = 26 and the time at 26 + 50 + 6 =
        // 82, so its 240 end at 322, inside the button.
        var iconLeft = place.Width / 2 - iconLeftOfMiddle;
        return new(doubleTime ? "Advancex2" : "Advance", doubleTime ? "green" : "brown")
        {
            Place = place,
            Does = () => FastAdvance(doubleTime),
            Children =
            [
                Caption(key, Lettering.Main, new(margin, 16, place.Width - 2 * margin, 56)),
                Decor(doubleTime ? "Icons/speed" : "Icons/hourglass", iconLeft, timeTop, iconSide),
                Words(time, Lettering.Price with { Align = Align.Left }, new(iconLeft + iconSide + iconGap, timeTop, 240, iconSide)),
            ],
        };
    }

    /// <summary>"03h 05m 00s" up to a day, "01d 02h 30m" above it, and nothing for no time.</summary>
    public static string FastAdvanceTime(double seconds)
    {
        if (seconds <= 0)
            return "";
        var time = TimeSpan.FromSeconds(seconds);
        // Exactly 24 hours still read as hours: 86400 gives "24h 00m 00s", while 90000 gives "01d
        // 01h 00m" and drops the seconds.
        return time.TotalHours <= 24
            ? $"{(int)time.TotalHours:00}h {time.Minutes:00}m {time.Seconds:00}s"
            : $"{time.Days:00}d {time.Hours:00}h {time.Minutes:00}m";
    }

    public void FastAdvance(bool doubleTime)
    {
        if (fastAdvanceSelected || Hub.ComicShown)
            return;
        // Set before Hub is called, so a second tap on either button advances nothing more. A tap
        // during a comic returns earlier and can be repeated.
        fastAdvanceSelected = true;
        Hub.FastAdvance(doubleTime);
        Answer(true);
    }

    /// <summary>Adds a line to the rebirth question that says when the next fast advance is possible.</summary>
    void TellRest()
    {
        Hub.CheckUtcTime();
        var style = Lettering.Remark with { Align = Align.Centre };
        Put(new Reading<(bool, int?)>("TipAreaCooldown", style, () => (Hub.canUseFastSpeed, SecondsOfRest), RestText), height: 36, gap: 0);
    }

    /// <summary>
    /// Whole seconds, rounded down and not below 0, so the last second already reads 0. Null means
    /// that Hub gives no rest.
    /// </summary>
    static int? SecondsOfRest => Hub.FastAdvanceRest is { } rest ? (int)Math.Max(0, rest.TotalSeconds) : null;

    string RestText((bool Rested, int? Seconds) mounts)
    {
        var line = Local("rebirth_simulation_cooldown");
        if (mounts.Rested)
            return line.Replace("value", Local("enabled"));
        // Without a known rest the line stays empty. Otherwise 3725 seconds read 01:02:05.
        if (mounts.Seconds is not { } left)
            return "";
        // The rest is over by the device's clock, and only the trusted time can confirm that.
        if (left == 0)
            Hub.CheckUtcTime();
        return line.Replace("value", $"{TimeSpan.FromSeconds(left):hh\\:mm\\:ss}");
    }
}
