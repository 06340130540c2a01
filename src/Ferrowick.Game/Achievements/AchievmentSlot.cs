namespace Ferrowick;

/// <summary>
/// The row of one achievement: its goal, its progress and its claim button. After a claim it shows the next of its chain.
/// </summary>
public sealed class AchievmentSlot : Image
{
    const float IconSide = 112;
    const float WordsLeft = 142;
    const float WordsGap = 20;
    const float BarGap = 24;
    const float BarHeight = 42;
    const float ButtonWidth = 198;
    const float ButtonHeight = 96;
    const float ButtonMargin = 16;
    const float DotSide = 38;

    /// <summary>How far the dot sticks out at the right.</summary>
    public const float DotOverhang = 14;

    /// <summary>In landscape the bar stands beside the description, in portrait below it.</summary>
    const float LandscapeBarWidth = 396;

    /// <summary>The lower edge of the row's drawing, which does not count when things are centred.</summary>
    const float ShadowHeight = 6;

    readonly Text titleText,
        descriptionText,
        progressSliderText;
    readonly Slider progressSlider;
    readonly PushButton claimButton;
    readonly Image alert;
    readonly AchievementPicture picture;
    Achievement reference;

    public AchievmentSlot(Achievement achievement, float width)
        : base(achievement.stem, "Kit/row")
    {
        var wide = MainCanvas.Wide;
        Place = new(0, 0, width, wide ? 130 : 168);
        var faceHeight = Place.Height - ShadowHeight;
        var buttonLeft = width - ButtonMargin - ButtonWidth;
        var wordsWidth = buttonLeft - WordsGap - WordsLeft;
        var barWidth = wide ? LandscapeBarWidth : buttonLeft - BarGap - WordsLeft;
        Children =
        [
            picture = new AchievementPicture(IconSide) { Place = new(12, (faceHeight - IconSide) / 2, IconSide, IconSide) },
            titleText = new Text("TitleText", Lettering.RowName with { Size = 35 }) { Place = new(WordsLeft, 10, wordsWidth, 50) },
            descriptionText = new Text("DescriptionText", Lettering.Remark with { Size = 28 })
            {
                Place = new(WordsLeft, wide ? 66 : 58, wide ? 384 : wordsWidth, 44),
            },
            progressSlider = new Slider("ProgressSlider", "Kit/bar-track", "Kit/bar-fill-blue", 5)
            {
                Place = new(buttonLeft - BarGap - barWidth, wide ? 68 : 108, barWidth, BarHeight),
                Children =
                [
                    progressSliderText = new Text("ProgressSliderText", Lettering.Progress with { Size = 26 }) { Place = Place.Fill },
                ],
            },
            claimButton = new PushButton("ClaimButton", "grey", Lettering.Main, "claim")
            {
                Place = new(buttonLeft, (faceHeight - ButtonHeight) / 2, ButtonWidth, ButtonHeight),
                Does = Claim,
            },
            alert = new Dot { Place = new(width + DotOverhang - DotSide, -8, DotSide, DotSide) },
        ];
        Build(reference = achievement);
    }

    void Build(Achievement achievement)
    {
        reference = achievement;
        titleText.Value = achievement.Title;
        descriptionText.Value = achievement.Description;
        picture.Show(achievement);
    }

    /// <summary>A row moves to the top when it becomes claimable, and to the bottom when it stops being so.</summary>
    public void UpdateLayout()
    {
        var ready = reference.CanClaim();
        progressSlider.Value = reference.GetProgress();
        progressSlider.Fill = ready ? "Kit/bar-fill-green" : "Kit/bar-fill-blue";
        progressSliderText.Value = $"{reference.GetGoal()} / {reference.Goal}";
        if (ready == alert.Active)
            return;
        alert.Active = ready;
        claimButton.Face = ready ? "green" : "grey";
        Index = ready ? 0 : Parent!.Children.Count;
    }

    void Claim()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (!Hub.TryClaim(reference))
        {
            Hub.Refuse("cant_claim_achievement");
            return;
        }
        MainCanvas.instance!.Explosion(claimButton, "Icons/star");
        MainCanvas.instance.topView.cityThings.achievementsButton.alert.Active = false;
        Hub.Calls.Sound(Sfx.LevelUp);
        if (reference.Next() is { } next)
            Build(next);
        else
            Destroy();
        AchievmentsScreenManager.instance!.ShowChangedPoints();
    }
}
