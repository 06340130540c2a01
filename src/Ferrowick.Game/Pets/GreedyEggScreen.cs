namespace Ferrowick;

/// <summary>Tells the player, once for each egg, that its growth now costs coins or fragments as well as love.</summary>
public sealed class GreedyEggScreen : Popup<GreedyEggScreen>
{
    public static void Show() => Open(new GreedyEggScreen());

    GreedyEggScreen()
        : base("GreedyEggScreen", "greedy_egg", 820)
    {
        below = 90;
        Put(new Image("Egg", "Icons/egg-royal"), 220, gap: 10, across: 220);
        Put(new Text("Text", Lettering.Body) { Key = "greedy_egg_desc" }, 140, gap: 30, across: 680);
        Put(new PushButton("Ok", "green", Lettering.Main, "close") { Does = Close }, 112, across: 400);
        EndParchment(58);
    }
}
