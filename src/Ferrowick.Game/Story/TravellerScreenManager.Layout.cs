namespace Ferrowick;

/// <summary>
/// The traveller stands at the left with his words beside him. Below them lies what he brings, and last come the buttons.
/// </summary>
public sealed partial class TravellerScreenManager
{
    const float BoardWidth = 888;
    const float Inner = BoardWidth - 2 * Margin;
    const float FigureWidth = 250;
    const float WordsLeft = FigureWidth + 24;
    const float WordsTop = 6;
    const float WordsHeight = 270;
    const float HeadlineHeight = 60;
    const float HeadlineRoom = 66;
    const string Doubled = "ButtonRecieveDoubled";
    const string Twice = "<color=#83D507>x2</color>";

    TravellerScreenManager(TravellerDialog dialog, TravellerController? controller)
        : base("TravellerScreenManager", dialog.title, BoardWidth)
    {
        reference = dialog;
        controlleReference = controller;
        var hasGifts = dialog.rewardIcon.Length > 0;
        below = 74;
        Put(new SceneObject("Visit") { Children = [.. Portrait(), .. Words(), PresentsButton()] }, 280, gap: hasGifts ? 18 : 32);
        if (hasGifts)
            Put(Gifts(), 136, gap: 22);
        Put(Buttons(), 114);
        EndParchment(56);
    }

    static SceneObject[] Portrait() =>
        [
            new FramedScene("Window", new Image("Hills", "Images/HistoryContent/hills") { Place = Place.At(0.5f, 0.5f, 446, 260) })
            {
                Rim = 15,
                Place = new(-10, 0, 270, 280),
            },
            new Figure("Traveller", "Time traveller")
            {
                Place = new(0, 10, FigureWidth, 254),
                Canvas = 300,
                Patient = true,
            },
        ];

    static RoundButton PresentsButton() =>
        new("Presents", "Icons/gift", 84) { Place = new(184, 206, 84, 84), Opens = AchievementsListScreenManager.ShowForPresents };

    /// <summary>With a large description, the short one is its headline.</summary>
    SceneObject[] Words()
    {
        var hasShort = reference.description.Length > 0;
        var hasLarge = reference.largeDescription.Length > 0;
        var all = new Place(WordsLeft, WordsTop, Inner - WordsLeft, WordsHeight);
        var shortStyle = hasLarge ? Lettering.Main with { Colour = Lettering.Brown, Rim = 0 } : Lettering.Body;
        return
        [
            new Text("Description", shortStyle with { Align = Align.Left })
            {
                Key = reference.description,
                Active = hasShort,
                Place = hasLarge ? all with { Height = HeadlineHeight } : all,
            },
            new Text("LargeDescription", Lettering.Body with { Size = 34, Align = Align.Left })
            {
                Key = hasLarge ? reference.largeDescription : null,
                Active = hasLarge,
                Place = hasShort ? all with { Y = WordsTop + HeadlineRoom, Height = WordsHeight - HeadlineRoom } : all,
            },
        ];
    }

    /// <summary>The present, if there is one, and the reward beside it.</summary>
    Image Gifts()
    {
        const float RewardIconRoom = 100;
        var hasPresent = reference.giftIcon.Length > 0;
        var rewardLeft = hasPresent ? 376 : 260;
        return new("Gifts", "Kit/panel-inset")
        {
            Children =
            [
                new Image("GiftIcon", hasPresent ? MainBehaviour.travellerItems[reference.giftIcon].smallPath : "")
                {
                    Active = hasPresent,
                    Place = new(160, 14, 108, 108),
                },
                new Text("=", Lettering.Reward with { Size = 60 })
                {
                    Value = "+",
                    Active = hasPresent,
                    Place = new(290, 14, 60, 100),
                },
                new Image("RewardIcon", reference.rewardIcon) { Place = new(rewardLeft, 24, 88, 88) },
                new Text("RewardValue", Lettering.Reward with { Size = 54, Align = Align.Left })
                {
                    Value = reference.buttonRecieveDoubled.Length > 0 ? $"{Amount} <size=42>{Twice}</size>" : Amount,
                    Place = new(rewardLeft + RewardIconRoom, 14, 276, 100),
                },
            ],
        };
    }

    string Amount =>
        reference.rewardIcon == TravellerDialog.Rubies
            ? $"+{MainBehaviour.FormatNumber(IncomeOf(reference.rewardValue), true, false)}"
            : $"+{reference.rewardValue:0}";

    /// <summary>The visit's buttons share the width. The more modest answer stands at the left.</summary>
    Row Buttons()
    {
        (string Name, string Key, string Face, Action Does)[] all =
        [
            ("ButtonRecieve", reference.buttonRecieve, "green", () => RecieveGift(false)),
            ("ButtonDontRate", reference.buttonDontRate, "brown", DontRate),
            (Doubled, reference.buttonRecieveDoubled, "gold", () => RecieveGift(true)),
            ("ButtonRate", reference.buttonRate, "green", RateGame),
        ];
        var row = new Row("Buttons") { Shares = true, Gap = 20 };
        foreach (var answer in all.Where(answer => answer.Key.Length > 0))
        {
            var button = row.Add(new PushButton(answer.Name, answer.Face, Lettering.Main, answer.Key) { Does = answer.Does });
            if (answer.Name == Doubled)
                MarkAsVideo(button, answer.Key);
        }
        return row;
    }

    static void MarkAsVideo(PushButton button, string key)
    {
        button.label.Key = null;
        button.label.Value = $"{World.Current.Texts[key]} {Twice}";
        button.label.Place = new(96, 16, -112, -32) { Anchors = new(0, 0, 1, 1) };
        button.Add(new Image("Video", "Icons/video") { Place = new(28, 22, 64, 64) });
    }
}
