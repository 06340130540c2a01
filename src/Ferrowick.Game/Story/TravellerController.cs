namespace Ferrowick;

/// <summary>
/// The time traveller. Below the row that he visits a strip of night street opens, with his gate at one end, and he walks there to and fro
/// with a present. A tap anywhere on the street opens his visit.
/// </summary>
public sealed class TravellerController : Button
{
    /// <summary>In portrait the rows are so wide that everything on the street is larger.</summary>
    public static float Unit => MainCanvas.Wide ? 1 : 1.3f;

    static float StreetWidth => ListArea.RowWidth;
    static float StreetHeight => 136 * Unit;
    const float AboveStreet = 10;
    const float OpeningSeconds = 0.3f;
    const float FlashSeconds = 0.8f;
    static float Pavement => 18 * Unit;

    const float UnitsPerSecond = 100;
    static float FigureCanvas => 130 * Unit;

    // The gate stands so far from the end of the street, and he keeps clear of it.
    static float GateWidth => 102 * Unit;
    static float GateHeight => 114 * Unit;
    static float GateMiddle => 64 * Unit;
    static float GateSinks => 4 * Unit;
    static float Limit => 140 * Unit;

    /// <summary>He appears and fades over this distance from the middle of the gate.</summary>
    static float GateDepth => 40 * Unit;

    static float PresentSide => 50 * Unit;
    static float PresentAside => 32 * Unit;
    static float PresentAboveStreet => 14 * Unit;

    readonly Image gate;
    readonly Figure pivot;
    readonly Image present;
    readonly Greeting greeting;
    Image? tabMark;
    float x;
    float goalX;
    float gateX;

    /// <summary>His visit has been opened, so he ignores further taps.</summary>
    bool wait;

    public TravellerController()
        : base("Traveller")
    {
        Travel = 3;
        Does = TouchTraveller;
        Clips = true;
        Place = new(0, 0, StreetWidth, 0);
        Children =
        [
            new Image("Street", "Kit/night-street")
            {
                Place = new(0, AboveStreet, StreetWidth, StreetHeight),
                Children =
                [
                    gate = new Image("Gate", "Art/portal"),
                    pivot = new Figure("Pivot", "Time traveller") { Canvas = FigureCanvas },
                    present = new Image("Present", "Icons/gift"),
                    greeting = new Greeting(),
                ],
            },
        ];
    }

    /// <summary>His visit has been closed, and he is to leave.</summary>
    public bool forceGoAway
    {
        get;
        set
        {
            field = value;
            Interactable = !value;
            tabMark?.Destroy();
        }
    }

    /// <summary>He is present and has not been sent away.</summary>
    public bool Stays => !Destroyed && !forceGoAway;

    public void Arrive(bool left)
    {
        this.Move(OpeningSeconds, t => Open(Ease.Out(t)));
        OpenGate(left);
        x = gateX;
        GoTo(left ? 0 : 1);
        UpdatePlace();
    }

    /// <summary>Sets out for a point of the street: 0 is the left end of his walk, 1 the right.</summary>
    public void GoTo(float part) => HeadFor(Ease.Between(Limit, StreetWidth - Limit, part));

    public void Leave(bool left)
    {
        OpenGate(left);
        HeadFor(gateX);
    }

    void HeadFor(float goal)
    {
        goalX = goal;
        pivot.Mirrored = goalX < x;
        pivot.Rest = "walk";
        present.Active = Stays && FutureTravellerBehaviour.instance!.BringsPresent;
    }

    /// <summary>Walks on for so many seconds. Returns false once he has reached his goal.</summary>
    public bool Step(float seconds)
    {
        var distance = goalX - x;
        var stride = UnitsPerSecond * seconds;
        x = Math.Abs(distance) <= stride ? goalX : x + Math.Sign(distance) * stride;
        UpdatePlace();
        return x != goalX;
    }

    public void Rest()
    {
        pivot.Rest = "idle";
        greeting.Hop();
    }

    /// <summary>The gate closes behind him, and then the street.</summary>
    public void Vanish()
    {
        Touchable = false;
        pivot.Active = gate.Active = false;
        Flash();
        this.Move(OpeningSeconds, t => Open(1 - Ease.Out(t)), delay: FlashSeconds);
    }

    /// <summary>Puts a small head on the tab of his list, which tells where he is.</summary>
    public void Mark(Tab tab) => tabMark = tab.Add(new Image("TravellerAnim", "Images/UI/viajante_icone") { Place = new(4, -6, 44, 44) });

    void Open(float part) => Above<ScrollView>()?.Resize(this, part * (AboveStreet + StreetHeight));

    /// <summary>The gate opens at one end of the street.</summary>
    void OpenGate(bool left)
    {
        var middle = left ? GateMiddle : StreetWidth - GateMiddle;
        if (gateX == middle)
            return;
        gateX = middle;
        gate.Place = new(gateX - GateWidth / 2, StreetHeight - Pavement - GateHeight + GateSinks, GateWidth, GateHeight);
        Flash();
    }

    void Flash()
    {
        if (Hub.effectsState && !Hub.Sleeping && Running)
            gate.Parent!.Add(
                new Burst("TimeMachine", 10, 90, FlashSeconds, 0, 26, "Icons/star", "Icons/clock")
                {
                    Place = new(gateX, gate.Place.Y + GateHeight / 2, 0, 0),
                }
            );
    }

    void UpdatePlace()
    {
        pivot.Place = new(x - FigureCanvas / 2, 0, FigureCanvas, StreetHeight - Pavement);
        pivot.Opacity = present.Opacity = Math.Min(1, Math.Abs(x - gateX) / GateDepth);
        present.Place = new(
            x + (pivot.Mirrored ? -PresentAside : PresentAside) - PresentSide / 2,
            StreetHeight - Pavement - PresentAboveStreet - PresentSide,
            PresentSide,
            PresentSide
        );
        greeting.Active = pivot.Opacity >= 1 && !wait && Stays;
        if (greeting.Active)
            greeting.StandBeside(x, StreetWidth, awayFrom: gateX);
    }

    void TouchTraveller()
    {
        if (wait || !Hub.AcceptInteraction())
            return;
        wait = TravellerScreenManager.Show(FutureTravellerBehaviour.instance!.GetTravellerDialog(), this);
    }

    protected override void OnDestroyed() => tabMark?.Destroy();
}

/// <summary>What the traveller says to whoever has not tapped him yet. It stands beside his head, where there is room.</summary>
sealed class Greeting : Image
{
    static float BubbleWidth => 172 * TravellerController.Unit;
    static float BubbleHeight => 92 * TravellerController.Unit;
    static float Top => 10 * TravellerController.Unit;

    /// <summary>From his middle to the bubble.</summary>
    static float Distance => 68 * TravellerController.Unit;
    static float EndOfStreet => 12 * TravellerController.Unit;
    static float TailWidth => 34 * TravellerController.Unit;
    static float TailHeight => 24 * TravellerController.Unit;
    static float TailFromMiddle => 8 * TravellerController.Unit;
    static float TailShift => 20 * TravellerController.Unit;
    const float PopSeconds = 0.15f;
    const float HopSeconds = 0.4f;

    readonly Image tail;
    bool? isRight;

    public Greeting()
        : base("Greeting", "Kit/tooltip") =>
        Children = [
            tail = new Image("Tail", "Kit/tooltip-tail"),
            new Text("Words", Lettering.Body with { Size = 28 * TravellerController.Unit, Weight = Weight.ExtraBold })
            {
                Key = "traveller_greeting",
                Place = Place.Inside(10, 2, 10, 8),
            },
        ];

    /// <param name="x">where the traveller stands</param>
    /// <param name="awayFrom">the side of the street on which it stands only if it must</param>
    public void StandBeside(float x, float street, float awayFrom)
    {
        var reach = Distance + BubbleWidth + EndOfStreet;
        var right = awayFrom < street / 2 ? x + reach <= street : x < reach;
        Place = new(right ? x + Distance : x - Distance - BubbleWidth, Top, BubbleWidth, BubbleHeight);
        if (right == isRight)
            return;
        isRight = right;
        tail.Turn = right ? -90 : 90;
        tail.Place = Place.At(right ? 0 : 1, 0.5f, TailWidth, TailHeight, right ? -TailShift : TailShift, TailFromMiddle);
        Pivot = new(right ? 0 : 1, 0.5f);
        Pop();
    }

    /// <summary>Catches the eye for a moment.</summary>
    public void Hop() => this.Move(HopSeconds, t => Shift = Flourish.Hop(t, height: 8));

    protected override void OnEnabled() => Pop();

    void Pop() => this.Move(PopSeconds, t => Scale = new(Ease.Out(t)));
}
