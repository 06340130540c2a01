namespace Ferrowick;

/// <summary>What the traveller says to whoever has not tapped him yet. It stands at his left.</summary>
sealed class TravellerGreeting : Image
{
    static float Unit => TravellerController.Unit;
    static float BubbleWidth => 208 * Unit;
    static float BubbleHeight => 88 * Unit;
    static float Top => 14 * Unit;

    /// <summary>From the bubble to his middle.</summary>
    static float Distance => 80 * Unit;
    static float EndOfStreet => 12 * Unit;
    static float TailWidth => 34 * Unit;
    static float TailHeight => 24 * Unit;
    static float TailShift => 20 * Unit;
    const float PopSeconds = 0.15f;

    /// <summary>So much room he needs at his left.</summary>
    public static float Reach => EndOfStreet + BubbleWidth + Distance;

    readonly Text words;

    public TravellerGreeting()
        : base("Greeting", "Kit/tooltip")
    {
        Pivot = new(1, 0.5f);
        Children =
        [
            new Image("Tail", "Kit/tooltip-tail") { Place = Place.At(1, 0.5f, TailWidth, TailHeight, TailShift), Turn = 90 },
            words = new Text("Words", Lettering.Body with { Size = 24.5f * Unit, Weight = Weight.ExtraBold })
            {
                Place = Place.Inside(10, 2, 10, 8),
            },
        ];
    }

    /// <summary>Without a present he only asks for a minute.</summary>
    public bool IsPresent
    {
        set => words.Key = value ? "traveller_for_you" : "traveller_greeting";
    }

    /// <param name="x">where the traveller stands</param>
    public void StandBeside(float x) => Place = new(x - Distance - BubbleWidth, Top, BubbleWidth, BubbleHeight);

    protected override void OnEnabled() => this.Move(PopSeconds, t => Scale = new(Ease.Out(t)));
}
