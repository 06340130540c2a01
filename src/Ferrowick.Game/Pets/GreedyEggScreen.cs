namespace Ferrowick;

/// <summary>Tells the player, once for each egg, that its growth now costs coins or fragments as well as love.</summary>
public sealed class GreedyEggScreen : Popup<GreedyEggScreen>
{
    public static void Show() => Open(new GreedyEggScreen());

    GreedyEggScreen()
        : base("GreedyEggScreen", "greedy_egg", 820, 660) =>
        Content = [
            new Image("Egg", "Icons/egg-royal") { Place = new(300, 90, 220, 220) },
            new Text("Text", Lettering.Body) { Key = "greedy_egg_desc", Place = new(70, 320, 680, 140) },
            new PushButton("Ok", "green", Lettering.Main, "close") { Place = new(210, 490, 400, 112), Does = Close },
        ];
}
