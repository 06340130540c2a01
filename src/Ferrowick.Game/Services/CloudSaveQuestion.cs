using static Ferrowick.Staging;

namespace Ferrowick;

/// <summary>At the start, whether to load the game that was found in the cloud. It says how long that has been played.</summary>
public sealed class CloudSaveQuestion : MsgScreenManager
{
    public const string CloudPicture = "Images/UI/icone_cloud";

    /// <param name="answered">hears true for loading it</param>
    public static void Show(TimeSpan played, Action<bool> answered) => Open(() => new CloudSaveQuestion(played, answered));

    CloudSaveQuestion(TimeSpan played, Action<bool> answered)
        : base("saved_game", answered)
    {
        ShowPicture(CloudPicture, PictureSize);
        Say("cloud_find", "cloud_find_desc");
        AddPlayTime($"{played.Days:D2}d {played.Hours:D2}h {played.Minutes:D2}m");
        AddAnswers("no", "load");
    }

    /// <summary>A line of the parchment's inner sheet: a clock and the time.</summary>
    void AddPlayTime(string time)
    {
        const float height = 84;
        const float margin = 24;
        const float iconSide = 56;
        const float textLeft = margin + iconSide + Gap;
        const float textHeight = 68;
        var line = Put(new Image("GameplayTimeArea", "Kit/panel-inset"), height, SmallGap);
        line.Add(Decor("Icons/clock", margin, (height - iconSide) / 2, iconSide));
        line.Add(
            Words(
                Translate("time_played", time),
                Lettering.Heading,
                new(textLeft, (height - textHeight) / 2, Inner - textLeft - margin, textHeight)
            )
        );
    }
}
