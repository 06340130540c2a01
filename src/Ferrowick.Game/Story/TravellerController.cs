namespace Ferrowick;

/// <summary>The time traveller in the picture of a row. A tap opens what he has to say.</summary>
public sealed class TravellerController : Button
{
    const float Across = 84,
        Tall = 104,
        Outside = 30,
        Pace = 100; // a hundred units a second

    readonly Figure pivot;
    Image? mark;
    float at,
        goal;
    bool wait;

    public TravellerController()
        : base("Traveller")
    {
        Travel = 0;
        Pressed = TouchTraveller;
        Place = new(0, ListRow.RowHeight - Tall - 10, Across, Tall);
        Children = [pivot = new Figure("Pivot", "Time traveller") { Place = new(-30, -20, Across + 60, Tall + 20), Canvas = 132 }];
    }

    /// <summary>His dialog is closed: he leaves.</summary>
    public bool forceGoAway
    {
        get;
        set
        {
            field = value;
            mark?.Destroy();
        }
    }

    // The row's picture is his way, so that he never stands on its words.
    Place Ground => (Parent as ListRow)?.PictureArea ?? Place;
    float Left => Ground.X;
    float Right => Left + Math.Max(0, Ground.Width - Across);

    public void Arrive(bool left)
    {
        at = left ? Left - Outside : Right + Outside;
        GoTo(left ? 0 : 1);
        Flash();
    }

    /// <summary>To a part of his way, 0 to 1.</summary>
    public void GoTo(float part) => Head(Left + part * (Right - Left));

    public void Leave(bool left) => Head(left ? Left - Outside : Right + Outside);

    void Head(float x)
    {
        goal = x;
        pivot.Mirrored = goal < at;
        pivot.Rest = "walk";
    }

    /// <summary>Goes on for so long. Answers false once he is there.</summary>
    public bool Step(float seconds)
    {
        var far = goal - at;
        at = Math.Abs(far) <= Pace * seconds ? goal : at + Math.Sign(far) * Pace * seconds;
        Stand();
        return at != goal;
    }

    public void Rest() => pivot.Rest = "idle";

    public void Vanish()
    {
        Flash();
        Touchable = false;
        pivot.Active = false;
    }

    /// <summary>A small head on the tab of his list tells where he is.</summary>
    public void Mark(Tab tab) => mark = tab.Add(new Image("TravellerAnim", "Images/UI/viajante_icone") { Place = new(4, -6, 44, 44) });

    void Stand()
    {
        Place = Place with { X = at, Y = Ground.Y + Ground.Height - Tall + 4 };
        pivot.Opacity = Math.Clamp(1 - Math.Max(Left - at, at - Right) / Outside, 0, 1); // out of the blue, and back into it
    }

    void Flash()
    {
        Stand();
        if (Hub.effectsState && !Hub.Sleeping && Running)
            Add(new Burst("TimeMachine", 10, 90, 0.8f, 0, 26, "Icons/star", "Icons/clock") { Place = new(Across / 2, Tall / 2, 0, 0) });
    }

    void TouchTraveller()
    {
        if (!Hub.CanInteractWithButtons)
        {
            Hub.Calls.Warning("wait_for_rebirth_simulation");
            return;
        }
        if (wait || forceGoAway)
            return;
        wait = TravellerScreenManager.Show(FutureTravellerBehaviour.instance!.GetTravellerDialog(), this);
    }

    protected override void OnDestroyed() => mark?.Destroy();
}
