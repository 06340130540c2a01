namespace Ferrowick;

/// <summary>The dice that lie at the table's edge until their turn comes, and below them how many throws are left.</summary>
/// <param name="thrown">whether the die in the middle has been thrown, and no longer counts</param>
sealed class WaitingDice(Func<bool> thrown) : SceneObject("Waiting")
{
    const float Side = 88;
    const float Step = 74;
    const float Askew = 9;
    const float WordsGap = 4;

    static readonly TextStyle words = Lettering.Label with { Size = 40, Rim = 4, Align = Align.Left };

    (int Dice, int Throws) shown = (-1, -1);

    protected override void OnFrame()
    {
        var waiting = Hub.WaitingDice.Count();
        var now = (waiting, waiting + (thrown() ? 0 : 1));
        if (now == shown)
            return;
        shown = now;
        Clear();
        Add(
            new Text("ThrowsLeft", words)
            {
                Value = World.Current.Texts["dice_left"].Replace("value", $"{shown.Throws}"),
                Place = new(0, Side + WordsGap, Width, Height - Side - WordsGap),
            }
        );
        var fitting = 1 + (int)((Width - Side) / Step);
        foreach (var (i, die) in Hub.WaitingDice.Take(fitting).Index())
            Add(
                new Image($"{die}", MainBehaviour.items[die.Name()].imgPath)
                {
                    Place = new(i * Step, 0, Side, Side),
                    Turn = i % 2 == 0 ? -Askew : Askew,
                }
            );
    }
}
