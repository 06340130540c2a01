using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>One wanted poster. It is taken down when nobody is named on it, or the one who is has no record.</summary>
public sealed class HuntedItem : SceneObject
{
    public const float Across = 420;

    const float Down = 600;
    const float Portrait = 300;
    const float Tilt = 2;
    const float Swing = 1.5f;

    readonly SceneObject loading;
    readonly SceneObject loaded;
    readonly SceneObject rewardItems;
    readonly Figure figure;
    readonly Text playerName;
    string wanted = "";

    /// <param name="lean">1 or -1: the two posters are mirror images in their tilt, swing and figure</param>
    public HuntedItem(float x, int lean)
        : base("Poster")
    {
        Place = new(x, 184, Across, Down);
        Pivot = new(0.5f, 0.96f);
        Turn = lean * Tilt;
        var standing = Standing("", Across / 2 - 4, 378, Portrait, mirrored: lean < 0);
        figure = standing.Below<Figure>().First();
        Children =
        [
            Picture("Art/bounty-poster", 0, 0, Across, Down),
            Words("bar_wanted", Type.Step with { Size = 62, Colour = Wine }, 40, 42, Across - 84, 70),
            loading = Group("LoadingPlayer", 0, 0, Across, Down, new WaitingRing(Across / 2 - 48, 210, 88)),
            loaded = Group(
                "LoadedPlayer",
                0,
                0,
                Across,
                Down,
                standing,
                playerName = Blank("PlayerName", Type.Step with { Size = 42, Markup = false }, 40, 392, Across - 84, 58),
                rewardItems = new Row("Rewards")
                {
                    Centred = true,
                    Gap = 12,
                    Place = new(0, 456, Across - 4, 84),
                }
            ),
        ];
        loaded.Active = false;
        Attach(new Sway(2.4f, 24, t => Turn = lean * (Tilt / 2 + Swing * Sway.Wave(t))));
    }

    public SocialPlayer? socialPlayerRef { get; private set; }

    /// <summary>A poster that already shows this player stays as it is, rewards and all.</summary>
    public void Build(string playerUID)
    {
        wanted = playerUID;
        if (playerUID.Length == 0)
            Show(null);
        else if (socialPlayerRef?.uid != playerUID)
            FirebaseManager.instance!.PegarInformacoesDoPlayer(
                playerUID,
                player =>
                {
                    if (wanted == playerUID)
                        Show(player);
                }
            );
    }

    void Show(SocialPlayer? player)
    {
        socialPlayerRef = player is { socialName.Length: > 0 } ? player : null;
        Active = socialPlayerRef is not null;
        if (socialPlayerRef is not { } hunted)
            return;
        playerName.Value = hunted.ShownName;
        figure.Who = hunted.Recipe(canBeMounted: false);
        BuildRewards();
        loading.Active = false;
        loaded.Active = true;
    }

    void BuildRewards()
    {
        rewardItems.Clear();
        foreach (var number in (int[])[1, 2])
            if (BountyBoard.ShownReward(number) is var (item, quantity))
                rewardItems.Add(
                    Piece(
                        "segment",
                        0,
                        0,
                        156,
                        84,
                        Picture(item.smallPath, 10, 11, 60, 60),
                        Blank("Quantity", Type.Heading, 72, 0, 78, 82, $"x{quantity}")
                    )
                );
    }
}
