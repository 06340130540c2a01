namespace Ferrowick;

/// <summary>A board with all dice that the player can still throw. The first lies on the table, and is hardly seen once it is thrown.</summary>
sealed class WaitingDice : Image
{
    const float Margin = 28;

    // From one die to the next, as shares of a die. Many dice overlap.
    const float WidestStep = 0.92f;
    const float LeastStep = 0.62f;
    const float Askew = 9;
    const float WordsTop = 21;
    const float WordsHeight = 38;
    const float BottomRim = 24;

    /// <summary>How much is still seen of a die that has been thrown.</summary>
    const float Spent = 0.25f;

    /// <summary>The style of the line above what lies on a board of the table.</summary>
    public static readonly TextStyle Heading = Lettering.Label with { Size = 32, Rim = 3.5f };

    readonly Dice onTable;
    readonly float side;
    (int Waiting, bool Thrown, Dice? Won) shown = (-1, false, null);

    public WaitingDice(Dice onTable, float side)
        : base("Waiting", "Kit/sign")
    {
        this.onTable = onTable;
        this.side = side;
        Touchable = false;
    }

    public bool Thrown { get; set; }

    /// <summary>The die that the throw has won. It is thrown next.</summary>
    public Dice? Won { get; set; }

    protected override void OnFrame()
    {
        var now = (Hub.WaitingDice.Count(), Thrown, Won);
        if (now == shown)
            return;
        shown = now;
        Clear();
        Build(Won is { } won ? [onTable, won, .. Hub.WaitingDice] : [onTable, .. Hub.WaitingDice]);
    }

    void Build(Dice[] dice)
    {
        var left = dice.Length - (Thrown ? 1 : 0);
        Add(
            new Text("ThrowsLeft", Heading) { Value = Translate("dice_left", $"{left}"), Place = Across.Of(WordsTop, WordsHeight, Margin) }
        );

        // Of those that do not fit, the last place tells the number.
        var room = Width - 2 * Margin - side;
        var places = 1 + (int)(room / (LeastStep * side));
        var lying = dice.Length > places ? places - 1 : dice.Length;
        var gaps = Math.Min(dice.Length, places) - 1;
        var step = gaps == 0 ? 0 : Math.Min(WidestStep * side, room / gaps);
        var start = (Width - side - step * gaps) / 2;
        var top = WordsTop + WordsHeight + (Height - BottomRim - WordsTop - WordsHeight - side) / 2;
        foreach (var (i, die) in dice.Take(lying).Index())
            Add(
                new Image($"{die}", MainBehaviour.items[die.Name()].imgPath)
                {
                    Place = new(start + i * step, top, side, side),
                    Turn = i % 2 == 0 ? -Askew : Askew,
                    Opacity = i == 0 && Thrown ? Spent : 1,
                }
            );
        if (dice.Length > lying)
            Add(new Text("More", Heading) { Value = $"+{dice.Length - lying}", Place = new(start + lying * step, top, side, side) });
    }
}
