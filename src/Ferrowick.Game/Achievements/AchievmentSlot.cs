namespace Ferrowick;

/// <summary>One achievement with its goal, how far it is, and the button that claims it. Then the next of its chain takes its place.</summary>
public sealed class AchievmentSlot : Image
{
    const float Icon = 112,
        Left = 142;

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
            picture = new AchievementPicture(Icon) { Place = new(12, (Place.Height - 6 - Icon) / 2, Icon, Icon) },
            titleText = new Text("TitleText", Type.RowName with { Size = 35 }) { Place = new(Left, 10, button - Left - 20, 50) },
            descriptionText = new Text("DescriptionText", Type.Remark with { Size = 28 })
            {
                Place = new(Left, wide ? 66 : 58, wide ? 384 : button - Left - 20, 44),
            },
            progressSlider = new Slider("ProgressSlider", "Kit/bar-track", "Kit/bar-fill-blue", 5)
            {
                Place = wide ? new(button - 420, 68, 396, 42) : new(Left, 108, button - Left - 24, 42),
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

    /// <summary>One that can be claimed now comes to the top; one that no longer can goes to the end.</summary>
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

/// <summary>What an achievement is about, in the frame of its tier, with the stars that later rounds of frames bring.</summary>
public sealed class AchievementPicture : Image
{
    const int Line = 6;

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
        for (var i = 0; i < Math.Min(achievement.Stars, 2 * Line); i++)
        {
            var line = Math.Min(Line, achievement.Stars - i / Line * Line);
            Add(
                new Image("Star", "Icons/star")
                {
                    Place = new(size / 2 + (i % Line - line / 2f) * each * 0.86f, i < Line ? each * 0.1f : size - each * 1.2f, each, each),
                }
            );
        }
    }
}
