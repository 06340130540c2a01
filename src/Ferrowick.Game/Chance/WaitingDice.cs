namespace Ferrowick;

/// <summary>A board with the dice that come to the table after the one that lies there. Each is one more throw.</summary>
sealed class WaitingDice : Image
{
    const float Margin = 28;
    const float Side = 76;
    const float Step = 66;
    const float Askew = 9;
    const float WordsTop = 20;
    const float WordsHeight = 40;
    const float BottomRim = 24;

    /// <summary>The style of the line above what lies on a board of the table.</summary>
    public static readonly TextStyle Heading = Lettering.Label with { Size = 32, Rim = 3.5f };

    int shown = -1;

    public WaitingDice()
        : base("Waiting", "Kit/sign") => Touchable = false;

    protected override void OnFrame()
    {
        var waiting = Hub.WaitingDice.Count();
        if (waiting == shown)
            return;
        shown = waiting;
        Clear();
        if (shown == 0)
        {
            Add(new Text("ThrowsLeft", Lettering.Main) { Key = "dice_last", Place = Place.Inside(Margin, 0, Margin, 6) });
            return;
        }
        Add(
            new Text("ThrowsLeft", Heading)
            {
                Value = World.Current.Texts["dice_left"].Replace("value", $"{shown}"),
                Place = Across.Of(WordsTop, WordsHeight, Margin),
            }
        );

        // Of those that do not fit, the last place tells the number.
        var places = 1 + (int)((Width - 2 * Margin - Side) / Step);
        var lying = shown > places ? places - 1 : shown;
        var left = (Width - Side - Step * (Math.Min(shown, places) - 1)) / 2;
        var top = WordsTop + WordsHeight + (Height - BottomRim - WordsTop - WordsHeight - Side) / 2;
        foreach (var (i, die) in Hub.WaitingDice.Take(lying).Index())
            Add(
                new Image($"{die}", MainBehaviour.items[die.Name()].imgPath)
                {
                    Place = new(left + i * Step, top, Side, Side),
                    Turn = i % 2 == 0 ? -Askew : Askew,
                }
            );
        if (shown > lying)
            Add(new Text("More", Heading) { Value = $"+{shown - lying}", Place = new(left + lying * Step, top, Side, Side) });
    }
}
