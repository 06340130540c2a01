namespace Ferrowick;

/// <summary>
/// The time traveller. Below the row that he visits a strip of night street opens. He steps out of a gate at one of its ends, and walks to and
/// fro between his words and his offer, with a present in golden light. A tap anywhere on the street opens his visit.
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

    // The stars and clocks fly higher than they fall, so they start below the middle of the gate. None leaves the street.
    static float FlashSpread => 40 * Unit;
    static float FlashDrop => 12 * Unit;
    static float FlashGrain => 22 * Unit;
    static float Pavement => 18 * Unit;

    const float UnitsPerSecond = 100;
    static float FigureCanvas => 130 * Unit;

    // The gate stands so far from the end of the street.
    static float GateWidth => 102 * Unit;
    static float GateHeight => 114 * Unit;
    static float GateMiddle => 64 * Unit;
    static float GateSinks => 4 * Unit;

    /// <summary>Where he walks. To his left there is room for his words, and the right end belongs to his offer.</summary>
    static float FirstStep => TravellerGreeting.Reach;
    static float LastStep => FirstStep + (MainCanvas.Wide ? 54 : 170);

    /// <summary>He appears and fades over this distance from the middle of the gate.</summary>
    static float GateDepth => 40 * Unit;

    // He holds the present before him, and its light lies behind him.
    static float PresentSide => 60 * Unit;
    static float PresentAside => 28 * Unit;
    static float PresentAboveStreet => 6 * Unit;
    static float LightSide => 150 * Unit;
    const float HopSeconds = 0.4f;
    const float HopHeight = 14;

    readonly Image gate;
    readonly Figure pivot;
    readonly Image light;
    readonly Image present;
    readonly TravellerOffer offer;
    readonly TravellerGreeting greeting;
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
                    gate = new Image("Gate", "Art/time-gate"),
                    light = new Image("Light", "Kit/glow"),
                    pivot = new Figure("Pivot", "Time traveller") { Canvas = FigureCanvas },
                    present = new Image("Present", "Icons/gift"),
                    greeting = new TravellerGreeting(),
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
            Interactable = !value;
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
    public void GoTo(float part) => HeadFor(Ease.Between(FirstStep, LastStep, part));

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
        if (Stays && gate.Active && x >= FirstStep && x <= LastStep)
            CloseGate();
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
        pivot.Active = false;
        CloseGate();
        this.Move(OpeningSeconds, t => Open(1 - Ease.Out(t)), delay: FlashSeconds);
    }

    /// <summary>Puts a small head on the tab of his list, which tells where he is.</summary>
    public void Mark(Tab tab) => tabMark = tab.Add(new Image("TravellerAnim", "Images/UI/viajante_icone") { Place = new(4, -6, 44, 44) });

    void Open(float part) => Above<ScrollView>()?.Resize(this, part * (AboveStreet + StreetHeight));

    /// <summary>The gate opens at one end of the street.</summary>
    void OpenGate(bool left)
    {
        var middle = left ? GateMiddle : StreetWidth - GateMiddle;
        if (gate.Active && gateX == middle)
            return;
        gate.Active = true;
        gateX = middle;
        gate.Place = new(gateX - GateWidth / 2, StreetHeight - Pavement - GateHeight + GateSinks, GateWidth, GateHeight);
        Flash();
    }

    void CloseGate()
    {
        gate.Active = false;
        Flash();
    }

    void Flash()
    {
        if (Hub.effectsState && !Hub.Sleeping && Running)
            gate.Parent!.Add(
                new Burst("TimeMachine", 10, FlashSpread, FlashSeconds, 0, FlashGrain, "Icons/star", "Icons/clock")
                {
                    Place = new(gateX, gate.Place.Y + GateHeight / 2 + FlashDrop, 0, 0),
                }
            ).Index = pivot.Index;
    }

    void UpdatePlace()
    {
        pivot.Place = new(x - FigureCanvas / 2, 0, FigureCanvas, StreetHeight - Pavement);
        pivot.Opacity = present.Opacity = Math.Min(1, Math.Abs(x - gateX) / GateDepth);
        var hand = x + (pivot.Mirrored ? -PresentAside : PresentAside);
        var feet = StreetHeight - Pavement;
        present.Place = new(hand - PresentSide / 2, feet - PresentAboveStreet - PresentSide, PresentSide, PresentSide);
        light.Active = present.Active;
        light.Opacity = present.Opacity;
        light.Place = new(x - LightSide / 2, feet - (FigureCanvas + LightSide) / 2, LightSide, LightSide);
        offer.Active = Stays && !gate.Active;
        greeting.Active = offer.Active && !wait;
        greeting.StandBeside(x);
    }

    void TouchTraveller()
    {
        if (wait || !Hub.AcceptInteraction())
            return;
        wait = TravellerScreenManager.Show(FutureTravellerBehaviour.instance!.GetTravellerDialog(), this);
    }

    protected override void OnDestroyed() => tabMark?.Destroy();
}
