namespace Ferrowick;

/// <summary>
/// The time traveller. Below the row that he visits a strip of night street opens, with his gate at one end, and he walks there to and fro
/// with a present in golden light. A tap anywhere on the street opens his visit.
/// </summary>
public sealed class TravellerController : Button
{
    /// <summary>In portrait the rows are so wide that everything on the street is larger.</summary>
    static float Unit => MainCanvas.Wide ? 1 : 1.3f;

    /// <summary>He walks up to his offer, which stands at the right end.</summary>
    static float StreetWidth => ListArea.RowWidth - ListRow.PriceWidth - ListRow.Edge;
    static float StreetHeight => 136 * Unit;
    const float AboveStreet = 10;
    const float OpeningSeconds = 0.3f;
    const float FlashSeconds = 0.8f;
    static float Pavement => 18 * Unit;

    const float UnitsPerSecond = 100;
    static float FigureCanvas => 130 * Unit;

    // The gate stands so far from the end of the street.
    static float GateWidth => 102 * Unit;
    static float GateHeight => 114 * Unit;
    static float GateMiddle => 64 * Unit;
    static float GateSinks => 4 * Unit;

    // How near he comes to his gate, and to the other end of the street, where in portrait his words stand.
    static float NearGate => MainCanvas.Wide ? 196 : 224;
    static float NearEnd => MainCanvas.Wide ? 104 : Greeting.Reach;

    /// <summary>He appears and fades over this distance from the middle of the gate.</summary>
    static float GateDepth => 40 * Unit;

    static float PresentSide => 74 * Unit;
    static float PresentAside => 54 * Unit;
    static float PresentAboveStreet => 8 * Unit;
    static float Light => 24 * Unit;
    const float HopSeconds = 0.4f;
    const float HopHeight = 14;

    readonly Image gate;
    readonly Figure pivot;
    readonly Image present;
    readonly TravellerOffer offer;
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
        Place = new(0, 0, ListArea.RowWidth, 0);
        Children =
        [
            new Image("Street", "Kit/night-street")
            {
                Place = new(0, AboveStreet, ListArea.RowWidth, StreetHeight),
                Children =
                [
                    gate = new Image("Gate", "Art/portal"),
                    present = new Image("Light", "Kit/glow")
                    {
                        Children = [new Image("Present", "Icons/gift") { Place = Place.Inside(Light) }],
                    },
                    pivot = new Figure("Pivot", "Time traveller") { Canvas = FigureCanvas },
                    greeting = new Greeting(),
                    offer = new TravellerOffer(),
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
            Interactable = offer.Active = !value;
            present.Active &= !value;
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
    public void GoTo(float part)
    {
        var gateIsLeft = gateX < StreetWidth / 2;
        var (left, right) = gateIsLeft ? (NearGate, NearEnd) : (NearEnd, NearGate);
        HeadFor(Ease.Between(left, StreetWidth - right, part));
    }

    /// <summary>Who has not quite come out of his gate yet goes back through it.</summary>
    public void Leave(bool left)
    {
        if (pivot.Opacity >= 1)
            OpenGate(left);
        HeadFor(gateX);
    }

    void HeadFor(float goal)
    {
        goalX = goal;
        pivot.Mirrored = goalX < x;
        pivot.Rest = "walk";

        // Once his visit is open, the next one is none of his.
        if (!wait)
            present.Active = offer.IsPresent = greeting.IsPresent = FutureTravellerBehaviour.instance!.BringsPresent;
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
        present.Move(HopSeconds, t => present.Shift = Flourish.Hop(t, HopHeight));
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
        var side = PresentSide + 2 * Light;
        var hand = x + (pivot.Mirrored ? -PresentAside : PresentAside);
        present.Place = new(hand - side / 2, StreetHeight - Pavement - PresentAboveStreet - PresentSide - Light, side, side);
        greeting.Active = !MainCanvas.Wide && pivot.Opacity >= 1 && !wait && Stays;
        if (greeting.Active)
            greeting.StandBeside(x, isRight: gateX < x);
    }

    void TouchTraveller()
    {
        if (wait || !Hub.AcceptInteraction())
            return;
        wait = TravellerScreenManager.Show(FutureTravellerBehaviour.instance!.GetTravellerDialog(), this);
    }

    protected override void OnDestroyed() => tabMark?.Destroy();
}

/// <summary>What the traveller says to whoever has not tapped him yet. It stands beside him, away from his gate.</summary>
sealed class Greeting : Image
{
    const float BubbleWidth = 250;
    const float BubbleHeight = 116;
    const float Top = 14;

    /// <summary>From his middle to the bubble.</summary>
    const float Distance = 146;
    const float EndOfStreet = 12;
    const float TailWidth = 44;
    const float TailHeight = 31;
    const float TailFromMiddle = 10;
    const float TailShift = 26;
    const float PopSeconds = 0.15f;

    /// <summary>So much room he needs on the side on which it stands.</summary>
    public const float Reach = Distance + BubbleWidth + EndOfStreet;

    readonly Image tail;
    readonly Text words;

    public Greeting()
        : base("Greeting", "Kit/tooltip") =>
        Children = [
            tail = new Image("Tail", "Kit/tooltip-tail"),
            words = new Text("Words", Lettering.Body with { Size = 30, Weight = Weight.ExtraBold }) { Place = Place.Inside(16, 2, 16, 8) },
        ];

    /// <summary>Without a present he only asks for a minute.</summary>
    public bool IsPresent
    {
        set => words.Key = value ? "traveller_for_you" : "traveller_greeting";
    }

    /// <param name="x">where the traveller stands</param>
    public void StandBeside(float x, bool isRight)
    {
        Place = new(isRight ? x + Distance : x - Distance - BubbleWidth, Top, BubbleWidth, BubbleHeight);
        tail.Turn = isRight ? -90 : 90;
        tail.Place = Place.At(isRight ? 0 : 1, 0.5f, TailWidth, TailHeight, isRight ? -TailShift : TailShift, TailFromMiddle);
        Pivot = new(isRight ? 0 : 1, 0.5f);
    }

    protected override void OnEnabled() => this.Move(PopSeconds, t => Scale = new(Ease.Out(t)));
}
