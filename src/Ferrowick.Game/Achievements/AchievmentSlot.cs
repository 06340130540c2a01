namespace Ferrowick;

/// <summary>
/// The row of one achievement: its goal, its progress and its claim button. After a claim it shows the next of its chain.
/// </summary>
public sealed class AchievmentSlot : Image
{
    const float IconSide = 112,
        WordsLeft = 142;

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
        var button = width - 214;
        Place = new(0, 0, width, wide ? 130 : 168);
        Children =
        [
            picture = new AchievementPicture(IconSide) { Place = new(12, (Place.Height - 6 - IconSide) / 2, IconSide, IconSide) },
            titleText = new Text("TitleText", Type.RowName with { Size = 35 }) { Place = new(WordsLeft, 10, button - WordsLeft - 20, 50) },
            descriptionText = new Text("DescriptionText", Type.Remark with { Size = 28 })
            {
                Place = new(WordsLeft, wide ? 66 : 58, wide ? 384 : button - WordsLeft - 20, 44),
            },
            progressSlider = new Slider("ProgressSlider", "Kit/bar-track", "Kit/bar-fill-blue", 5)
            {
                Place = wide ? new(button - 420, 68, 396, 42) : new(WordsLeft, 108, button - WordsLeft - 24, 42),
                Children = [progressSliderText = new Text("ProgressSliderText", Type.Progress with { Size = 26 }) { Place = Place.Fill }],
            },
            claimButton = new PushButton("ClaimButton", "grey", Type.Main, "claim")
            {
                Place = new(button, (Place.Height - 6 - 96) / 2, 198, 96),
                Pressed = Claim,
            },
            alert = new Image("Alert", "Kit/badge") { Place = new(width - 24, -8, 38, 38), Active = false },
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
        if (Hub.TryClaim(reference))
        {
            MainCanvas.instance!.Explosion(claimButton, "Icons/star");
            MainCanvas.instance.topView.achievementsButton.alert.Active = false;
            Hub.Calls.Sound("botao_upar_construcao_e_herois_opcao1");
            if (reference.Next() is { } next)
                Build(next);
            else
                Destroy();
            AchievmentsScreenManager.instance!.Pop();
        }
        else
        {
            Hub.Calls.Sound(Sfx.Refused);
            Hub.Calls.Warning("cant_claim_achievement");
        }
    }
}

/// <summary>An achievement's icon in the frame of its tier, and its stars if they are asked for.</summary>
public sealed class AchievementPicture : Image
{
    const int StarsInALine = 6;

    readonly float size;
    readonly Image image;

    public AchievementPicture(float size)
        : base("BackgroundImg")
    {
        this.size = size;
        Add(image = new Image("ImageImg") { Place = Place.Inside(size * 0.23f) });
    }

    public void Show(Achievement achievement, bool withStars = false)
    {
        Picture = achievement.Frame;
        image.Picture = achievement.imgPath;
        if (!withStars)
            return;
        var each = size * 0.2f;
        for (var i = 0; i < Math.Min(achievement.Stars, 2 * StarsInALine); i++)
        {
            var line = Math.Min(StarsInALine, achievement.Stars - i / StarsInALine * StarsInALine);
            Add(
                new Image("Star", "Icons/star")
                {
                    Place = new(
                        size / 2 + (i % StarsInALine - line / 2f) * each * 0.86f,
                        i < StarsInALine ? each * 0.1f : size - each * 1.2f,
                        each,
                        each
                    ),
                }
            );
        }
    }
}
