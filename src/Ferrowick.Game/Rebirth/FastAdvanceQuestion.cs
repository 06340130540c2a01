using static Ferrowick.Staging;

namespace Ferrowick;

/// <summary>The question before a fast advance: how many mounts the player has, and how much time they skip.</summary>
public sealed class FastAdvanceQuestion : MsgScreenManager
{
    bool fastAdvanceSelected;

    public static void Show() => Open(() => new FastAdvanceQuestion());

    FastAdvanceQuestion()
        : base("fast_advance")
    {
        AddGallop();
        Write("Title", Lettering.Body, Translate("fast_advance_msg_desc"));
        AddAnswers();
        Put(
            new Text("TipAreaWithoutCooldown", Lettering.Remark with { Size = 28, Align = Align.Centre }) { Key = "fast_advance_ready" },
            height: 40,
            gap: SmallGap
        );
    }

    protected override bool TapToContinue => true;

    /// <summary>The mounts on their way, and how many there are.</summary>
    void AddGallop()
    {
        const float tagWidth = 280;
        const float tagOverFrame = 30;
        const float roomUnderFrame = 44;
        Put(Framed("FastRebirthSimulationImgArea", default, new GallopScene(Inner)), GallopScene.SceneHeight, gap: 0);
        board.Add(
            Tag(
                "Icons/horseshoe",
                Translate("fast_advance_mounts", Hub.mountEvolves.Count),
                (DialogWidth - tagWidth) / 2,
                below - tagOverFrame,
                tagWidth
            )
        );
        below += roomUnderFrame;
    }

    /// <summary>Twice as far costs nothing, so it is the green answer.</summary>
    void AddAnswers()
    {
        const float answerHeight = 150;
        const float plainWidth = 344;
        var plain = new Place(0, 0, plainWidth, answerHeight);
        var twice = new Place(0, 0, Inner - plainWidth - Gap, answerHeight);
        var answers = Put(new Row("Buttons") { Gap = Gap }, answerHeight, gap: 14);
        answers.Add(AdvanceButton("fast_advance_msg_desc2", plain, doubleTime: false));
        answers.Add(AdvanceButton("fast_advance_twice", twice, doubleTime: true));
    }

    PushButton AdvanceButton(string key, Place place, bool doubleTime)
    {
        const float margin = 20;
        const float timeTop = 74;
        const float iconSide = 50;
        const float iconGap = 6;
        const float iconLeftOfMiddle = 146;
        var time = Duration(Hub.TotalMountRebirthSimulate() * (doubleTime ? 2 : 1));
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
    public static string Duration(double seconds)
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
}
