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
    const float RewardHeight = 84;
    const float TextMargin = 40;

    /// <summary>The poster's picture has a shadow along its right edge. What is on the paper is centred without it.</summary>
    const float ShadowWidth = 4;
    const float PaperWidth = Across - ShadowWidth;
    const float TextWidth = PaperWidth - 2 * TextMargin;

    /// <summary>The figure and the ring that stands in for it are this far from the left edge.</summary>
    const float FigureX = 206;
    const float RingSide = 88;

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
        var standing = Standing("", FigureX, 378, Portrait, mirrored: lean < 0);
        figure = standing.figure;
        Children =
        [
            Picture("Art/bounty-poster", 0, 0, Across, Down),
            Words("bar_wanted", Lettering.Step with { Size = 62, Colour = Wine }, TextMargin, 42, TextWidth, 70),
            loading = Group("LoadingPlayer", 0, 0, Across, Down, new WaitingRing(FigureX - RingSide / 2, 210, RingSide)),
            loaded = Group(
                "LoadedPlayer",
                0,
                0,
                Across,
                Down,
                standing,
                playerName = Blank("PlayerName", Lettering.Step with { Size = 42, Markup = false }, TextMargin, 392, TextWidth, 58),
                rewardItems = new Row("Rewards")
                {
                    Align = Align.Centre,
                    Gap = 12,
                    Place = new(0, 456, PaperWidth, RewardHeight),
                }
            ),
        ];
        loaded.Active = false;
        Attach(new Sway(period: 2.4f, steps: 24, t => Turn = lean * (Tilt / 2 + Swing * Sway.Wave(t))));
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
                this,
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
                        RewardHeight,
                        Picture(item.smallPath, 10, 11, 60, 60),
                        Blank("Quantity", Lettering.Heading, 72, 0, 78, 82, $"x{quantity}")
                    )
                );
    }
}
