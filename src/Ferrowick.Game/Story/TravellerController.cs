namespace Ferrowick;

/// <summary>The time traveller in a row of a list, before the gate through which he came. A tap opens his visit.</summary>
public sealed class TravellerController : Button
{
    const float ButtonWidth = 64;
    const float ButtonHeight = 80;
    const float UnitsPerSecond = 100;

    /// <summary>How far beyond the picture's edge he appears and vanishes. He fades over this distance.</summary>
    const float Outside = 30;

    /// <summary>How far his feet reach below the picture.</summary>
    const float Overhang = 4;

    // The gate is what one sees from afar.
    const float GateWidth = 78;
    const float GateHeight = 88;
    const float GateSinks = 4;

    /// <summary>He has something to say, which tells that he is worth a tap.</summary>
    const float BubbleSide = 44;
    const float BubbleRises = 38;

    const float GlowSide = 140;
    const float GlowOpacity = 0.6f;

    readonly Image gate,
        glow;
    readonly Figure pivot;
    Image? tabMark;
    float x;
    float goalX;

    /// <summary>His visit has been opened, so he ignores further taps.</summary>
    bool wait;

    public TravellerController()
        : base("Traveller")
    {
        Travel = 0;
        Does = TouchTraveller;
        Place = new(0, 0, ButtonWidth, ButtonHeight);
        Children =
        [
            glow = new Image("Glow", "Kit/glow") { Place = Place.At(0.5f, 0.5f, GlowSide, GlowSide), Touchable = false },
            gate = new Image("Gate", "Art/portal")
            {
                Place = Place.At(0.5f, 1, GateWidth, GateHeight, 0, GateSinks),
                Children = [new Image("Bubble", "Icons/speech") { Place = Place.At(0.5f, 0, BubbleSide, BubbleSide, 10, -BubbleRises) }],
            },
            pivot = new Figure("Pivot", "Time traveller") { Place = Place.At(0.5f, 1, 110, 95), Canvas = 101 },
        ];
    }

    /// <summary>His visit has been closed, and he is to leave.</summary>
    public bool forceGoAway
    {
        get;
        set
        {
            field = value;
            tabMark?.Destroy();
        }
    }

    /// <summary>He is present and has not been sent away.</summary>
    public bool Stays => !Destroyed && !forceGoAway;

    ListRow? Row => Parent as ListRow;
    Place Ground => Row?.GuestArea ?? Place;
    float Left => Ground.X;
    float Right => Left + Math.Max(0, Ground.Width - ButtonWidth);

    public void Arrive(bool left)
    {
        Row?.HasGuest = true;
        // Beside a small picture he peeks out from behind it.
        if (Row is { IsRoomy: false })
            Index = 1;
        x = left ? Left - Outside : Right + Outside;
        GoTo(left ? 0 : 1);
        Flash();
    }

    /// <summary>Sets out for a point of the picture: 0 is its left end, 1 its right.</summary>
    public void GoTo(float part) => HeadFor(Left + part * (Right - Left));

    public void Leave(bool left) => HeadFor(left ? Left - Outside : Right + Outside);

    void HeadFor(float goal)
    {
        goalX = goal;
        pivot.Mirrored = goalX < x;
        pivot.Rest = "walk";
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

    public void Rest() => pivot.Rest = "idle";

    public void Vanish()
    {
        Flash();
        Touchable = false;
        pivot.Active = false;
        gate.Active = glow.Active = false;
        GiveWay();
    }

    /// <summary>The words of the row take his place, unless another traveller stands there too.</summary>
    void GiveWay() => Row?.HasGuest = Row.Children.OfType<TravellerController>().Any(other => other != this && other.gate.Active);

    /// <summary>Puts a small head on the tab of his list, which tells where he is.</summary>
    public void Mark(Tab tab) => tabMark = tab.Add(new Image("TravellerAnim", "Images/UI/viajante_icone") { Place = new(4, -6, 44, 44) });

    void UpdatePlace()
    {
        Place = Place with { X = x, Y = Ground.Y + Ground.Height - ButtonHeight + Overhang };
        gate.Opacity = pivot.Opacity = Math.Clamp(1 - Math.Max(Left - x, x - Right) / Outside, 0, 1);
        glow.Opacity = GlowOpacity * gate.Opacity;
    }

    void Flash()
    {
        UpdatePlace();
        if (Hub.effectsState && !Hub.Sleeping && Running)
            Add(new Burst("TimeMachine", 10, 90, 0.8f, 0, 26, "Icons/star", "Icons/clock") { Place = Place.At(0.5f, 0.5f, 0, 0) });
    }

    void TouchTraveller()
    {
        if (!Hub.AcceptInteraction())
            return;
        if (wait || forceGoAway)
            return;
        wait = TravellerScreenManager.Show(FutureTravellerBehaviour.instance!.GetTravellerDialog(), this);
    }

    protected override void OnDestroyed()
    {
        tabMark?.Destroy();
        GiveWay();
    }
}
