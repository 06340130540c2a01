namespace Ferrowick;

/// <summary>
/// The question with which the story begins: whom does the player look for? The town steps back behind it. Each answer is a picture of the
/// two people whom it is about, since it also decides who the player is.
/// </summary>
sealed class FirstQuestion : SceneObject
{
    const float QuestionHeight = 84;
    const float AnswersTop = 124;
    const float AnswerGap = 44;
    const float ButtonWidth = 440;
    const float ButtonHeight = 122;
    const float ButtonGap = 34;

    /// <summary>Darker than behind other screens: a new player does not know the town yet, and it would only distract him.</summary>
    const float DimOpacity = 0.93f;

    // In seconds.
    const float DimSeconds = 0.2f;
    const float PartSeconds = 0.35f;
    const float BetweenParts = 0.1f;
    const float ArrivalSeconds = PartSeconds + 2 * BetweenParts;
    const float LongestWait = 1.5f;
    const float CalmHand = 0.5f;
    const float LongestTapping = 3;
    const float ToMiddle = 0.25f;
    const float AnswerOut = 0.12f;

    const float DropHeight = 60;
    const float Unseen = 0.002f;

    /// <summary>How long the answer can be seen before the question goes.</summary>
    public const float DecisionSeconds = 0.5f;

    readonly Plain dim;
    readonly SceneObject board;
    readonly SceneObject question;
    readonly PushButton acceptButton;
    readonly FirstAnswer[] answers;

    readonly Action asked;
    double pressed;

    /// <param name="asked">what happens when the player can see the question</param>
    /// <param name="chosen">what happens when he taps one of the two</param>
    public FirstQuestion(Action asked, Action<int> chosen, Action accepted)
        : base("SelectGender")
    {
        this.asked = asked;
        answers = [new("Juliet", "Nella", beloved: 0, chosen), new("Dante", "Otto", beloved: 1, chosen)];
        var (across, down) = MainCanvas.Wide ? (2, 1) : (1, 2);
        var width = across * FirstAnswer.PictureWidth + (across - 1) * AnswerGap;
        var answersHeight = down * FirstAnswer.PictureHeight + (down - 1) * AnswerGap;
        var height = AnswersTop + answersHeight + ButtonGap + ButtonHeight;

        Place = Place.Fill;
        Catches = true;
        Children =
        [
            dim = Plain.Dim(DimOpacity),
            board = new SceneObject("Board")
            {
                Place = Place.At(0.5f, 0.5f, width, height),
                FadesWhole = true,
                Touchable = false,
                Children =
                [
                    question = new Text("Title", Lettering.Reward with { Size = MainCanvas.Wide ? 72 : 62 })
                    {
                        Key = "Dialogues/whom",
                        Place = new(0, 0, width, QuestionHeight),
                    },
                    new Grid("Answers", across, FirstAnswer.PictureWidth, FirstAnswer.PictureHeight)
                    {
                        Place = new(0, AnswersTop, width, answersHeight),
                        Gap = AnswerGap,
                        Children = answers,
                    },
                    acceptButton = new PushButton("AcceptBtn", "green", Lettering.Main with { Size = 46 }, "story_choose")
                    {
                        Place = Place.At(0.5f, 1, ButtonWidth, ButtonHeight),
                        Does = accepted,
                    },
                ],
            },
        ];
        Attach(new PriorityScreen());
        // It cannot be closed. But whoever cannot read it finds the languages in the options.
        Attach(new HotkeyController(Key.Escape, TriggerCondition.ONLY_IN_PRIORITY_SCREEN, OptionsScreenManager.Show));
    }

    /// <summary>The words of the one who is looked for, in the chosen picture.</summary>
    public TypeWriterEffect Words => answers[Hub.belovedGenre].words;

    protected override void OnCreated()
    {
        MarkChosen();
        Start(Arrive());
    }

    /// <summary>
    /// The town goes dark, and then the answers drop in. Pictures are painted once they are drawn, so the answers lie there unseen until they
    /// are complete. The player may still be tapping the stone, which lies below them. So they take a press only once he has paused, or
    /// has seen them for a while.
    /// </summary>
    IEnumerator<Wait> Arrive()
    {
        board.Opacity = Unseen;
        this.Move(DimSeconds, t => dim.Opacity = t);
        var begin = World.Current.Real.Now;
        while (Waited() < DimSeconds || (Waited() < LongestWait && !Array.TrueForAll(answers, answer => answer.IsComplete)))
            yield return Wait.Frame;
        board.Opacity = 1;
        asked();
        this.Move(ArrivalSeconds, DropIn);
        yield return Wait.RealSeconds(ArrivalSeconds);
        var arrived = World.Current.Real.Now;
        while (World.Current.Real.Now < Math.Min(pressed + CalmHand, arrived + LongestTapping))
            yield return Wait.Frame;
        board.Touchable = true;

        double Waited() => World.Current.Real.Now - begin;
    }

    protected override void OnPressed(Vector2 at) => pressed = World.Current.Real.Now;

    /// <summary>The answers and the button come one after the other.</summary>
    void DropIn(float t)
    {
        var seconds = t * ArrivalSeconds;
        question.Opacity = Math.Min(1, seconds / PartSeconds);
        foreach (var (i, part) in answers.Append<SceneObject>(acceptButton).Index())
        {
            var arrived = Math.Clamp((seconds - i * BetweenParts) / PartSeconds, 0, 1);
            part.Opacity = Math.Min(1, 3 * arrived);
            part.Shift = new(0, DropHeight * (1 - Ease.Back(arrived)));
        }
    }

    public void MarkChosen()
    {
        foreach (var (i, answer) in answers.Index())
            answer.Chosen = i == Hub.belovedGenre;
    }

    /// <summary>The player has answered. The chosen two come to the middle while the others go, and then they set out too.</summary>
    public void Decide()
    {
        board.Touchable = false;
        acceptButton.Active = false;
        var chosen = answers[Hub.belovedGenre];
        var other = answers[1 - Hub.belovedGenre];
        var middle = (other.Position - chosen.Position) / 2;
        chosen.Cheer();
        chosen.Move(ToMiddle, t => chosen.Shift = Ease.Out(t) * middle);
        other.Move(ToMiddle, t => other.Opacity = question.Opacity = 1 - Ease.Out(t));
        board.Move(AnswerOut, t => board.Opacity = 1 - t, delay: DecisionSeconds - AnswerOut);
    }

    public void Leave()
    {
        Touchable = false;
        dim.Move(DimSeconds, t => dim.Opacity = 1 - t);
        Destroy(after: DimSeconds);
    }
}
