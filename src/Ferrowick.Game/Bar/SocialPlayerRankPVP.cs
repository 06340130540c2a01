using SkiaSharp;
using static Ferrowick.BarPieces;
using static Ferrowick.GuestRow;

namespace Ferrowick;

/// <summary>A row of the ranking. It reads its player when it first comes into view.</summary>
public sealed class SocialPlayerRankPVP : SceneObject
{
    const float NumberWidth = 78;

    static readonly SKColor[] medals = [new(0xFF, 0xC8, 0x3D), new(0xDC, 0xDA, 0xE8), new(0xE8, 0x94, 0x5A)];

    readonly string uid;
    readonly int index;

    /// <param name="index">his place, counted from 0</param>
    public SocialPlayerRankPVP(string uid, int index, float width)
        : base("SocialPlayerRankPVP")
    {
        this.uid = uid;
        this.index = index;
        Place = new(0, 0, width, RowHeight);
        InView = false;
    }

    /// <summary>The room at the right for the rank and the score: one above the other in landscape, side by side in portrait.</summary>
    static float StandingWidth => MainCanvas.Wide ? 154 : 330;

    protected override void OnFirstFrame()
    {
        Add(Loading(Place.Width));
        var manager = FirebaseManager.instance!;
        manager.PegarInformacoesDoPlayer(
            uid,
            this,
            player =>
            {
                if (player is not null && !Destroyed)
                    manager.PegarRankDoPlayer(player.uid, rank => Build(player with { pvpScore = PvpRank.OrBeginner(rank) }));
            }
        );
    }

    void Build(SocialPlayer player)
    {
        var width = Place.Width;
        var left = NumberWidth + TextLeft;
        var room = width - left - StandingWidth;
        var digits = index < medals.Length ? Lettering.Rubies with { Colour = medals[index] } : Lettering.Step with { Size = 44 };
        var portrait = new GuestFace(NumberWidth);
        portrait.Show(player);

        Clear();
        Add(
            Piece(
                index switch
                {
                    0 => "row-maxed",
                    1 => "slot-1",
                    _ => "row",
                },
                0,
                0,
                width,
                RowHeight,
                Words("bars_rank", Lettering.Step with { Size = 24, Colour = Lettering.Note }, 12, 22, 72, 30),
                Blank("Place", digits, 10, 46, 76, 66, $"{index + 1}"),
                portrait,
                Blank("PlayerName", NameStyle, left, NameTop, room, NameHeight, player.ShownName),
                Blank("CP", LineStyle, left, LineTop, room, LineHeight, PowerLine(player.totalDamage, duels: 0)),
                Group("Standing", width - StandingWidth, 0, StandingWidth, RowHeight, RankAndScore(player))
            )
        );
    }

    static SceneObject[] RankAndScore(SocialPlayer player)
    {
        var score = PvpRank.Read(player.pvpScore) is { } rank ? $"{rank.Score}" : "...";
        return MainCanvas.Wide
            ? [RankIcon(player, new(23, 4, 84, 84)), Icon("meat", -2, 84, 38), Blank("Score", NameStyle, 42, 82, 100, 42, score)]
            : [RankIcon(player, new(196, 8, 112, 112)), Icon("meat", 0, 34, 58), Blank("Score", NameStyle, 66, 42, 120, 42, score)];
    }
}
