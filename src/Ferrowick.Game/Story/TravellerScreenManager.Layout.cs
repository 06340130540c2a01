namespace Ferrowick;

/// <summary>How a visit is laid out: he stands on the left, beside him what he says, below it what he brings, and last the answers.</summary>
public sealed partial class TravellerScreenManager
{
    const float Across = 888,
        Him = 250,
        Inner = Across - 2 * Margin,
        Bottom = 114;
    const string Twice = "<color=#83D507>x2</color>";

    TravellerScreenManager(TravellerDialog dialog, TravellerController? controller)
        : base("TravellerScreenManager", dialog.title, Across, dialog.rewardIcon.Length > 0 ? 700 : 556)
    {
        reference = dialog;
        controlleReference = controller;
        var left = Margin + Him + 24;
        var words = Inner - Him - 24;
        var told = dialog.largeDescription.Length > 0;
        Content =
        [
            new SceneObject("Window")
            {
                Place = new(Margin + 5, 89, Him - 10, 250),
                Clips = true,
                Children = [new Image("Hills", "Images/HistoryContent/hills") { Place = Place.At(0.5f, 0.5f, 446, 260) }],
            },
            new Image("Frame", "Kit/frame-picture") { Place = new(Margin - 10, 74, Him + 20, 280) },
            new Figure("Traveller", "Time traveller")
            {
                Place = new(Margin, 84, Him, 254),
                Canvas = 300,
                Patient = true,
            },
            new Text(
                "Description",
                told ? Type.Main with { Colour = Type.Brown, Rim = 0, Align = Align.Left } : Type.Body with { Align = Align.Left }
            )
            {
                Key = dialog.description,
                Active = dialog.description.Length > 0,
                Place = new(left, 80, words, told ? 60 : 270),
            },
            new Text("LargeDescription", Type.Body with { Size = 34, Align = Align.Left })
            {
                Key = told ? dialog.largeDescription : null,
                Active = told,
                Place = dialog.description.Length > 0 ? new(left, 146, words, 204) : new(left, 80, words, 270),
            },
            new RoundButton("Presents", "Icons/gift", 84)
            {
                Place = new(Margin + Him - 66, 280, 84, 84),
                Opens = AchievementsListScreenManager.ShowForPresents,
            },
            .. Brought(),
            .. Answers(),
        ];
    }

    /// <summary>The present, and what lies beside it.</summary>
    IEnumerable<SceneObject> Brought()
    {
        if (reference.rewardIcon.Length == 0)
            yield break;
        var gift = reference.giftIcon.Length > 0;
        yield return new Image("Gifts", "Kit/panel-inset")
        {
            Place = new(Margin, 372, Inner, 136),
            Children =
            [
                new Image("GiftIcon", gift ? MainBehaviour.travellerItems[reference.giftIcon].smallPath : "")
                {
                    Active = gift,
                    Place = new(160, 14, 108, 108),
                },
                new Text("=", Type.Reward with { Size = 60 })
                {
                    Value = "+",
                    Active = gift,
                    Place = new(290, 14, 60, 100),
                },
                new Image("RewardIcon", reference.rewardIcon) { Place = new(gift ? 376 : 260, 24, 88, 88) },
                new Text("RewardValue", Type.Reward with { Size = 54, Align = Align.Left })
                {
                    Value = $"{Amount} <size=42>{Twice}</size>",
                    Place = new(gift ? 476 : 360, 14, 276, 100),
                },
            ],
        };
    }

    string Amount =>
        reference.rewardIcon == TravellerDialog.Rubies
            ? $"+{MainBehaviour.FormatNumber(Minutes(reference.rewardValue), true, false)}"
            : $"+{reference.rewardValue:0}";

    /// <summary>Two at most: the plain one on the left.</summary>
    IEnumerable<SceneObject> Answers()
    {
        (string Name, string Key, string Face, Action Pressed)[] all =
        [
            ("ButtonRecieve", reference.buttonRecieve, "green", () => RecieveGift(false)),
            ("ButtonDontRate", reference.buttonDontRate, "brown", DontRate),
            ("ButtonRecieveDoubled", reference.buttonRecieveDoubled, "gold", () => RecieveGift(true)),
            ("ButtonRate", reference.buttonRate, "green", RateGame),
        ];
        var shown = all.Where(answer => answer.Key.Length > 0).ToList();
        var width = (Inner - 20 * (shown.Count - 1)) / Math.Max(1, shown.Count);
        return shown.Select(
            (answer, i) =>
            {
                var button = new PushButton(answer.Name, answer.Face, Type.Main, answer.Key)
                {
                    Pressed = answer.Pressed,
                    Place = new(Margin + i * (width + 20), board.Height - Bottom - 56, width, Bottom),
                };
                if (answer.Name != "ButtonRecieveDoubled")
                    return button;
                button.label.Key = null;
                button.label.Value = $"{World.Current.Texts[answer.Key]} {Twice}";
                button.label.Place = new(96, 16, -112, -32) { Anchors = new(0, 0, 1, 1) };
                button.Add(new Image("Video", "Icons/video") { Place = new(28, 22, 64, 64) });
                return button;
            }
        );
    }
}
