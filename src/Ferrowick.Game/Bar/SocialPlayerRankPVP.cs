using SkiaSharp;
using static Ferrowick.BarPieces;
using static Ferrowick.GuestRow;

namespace Ferrowick;

/// <summary>A row of the ranking. It reads its player when it first comes into view.</summary>
public sealed class SocialPlayerRankPVP : SceneObject
{
    const float NumberWidth = 78;
    const float ScoreWidth = 150;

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

    public SocialPlayer? ThisSocialPlayer { get; private set; }

    protected override void OnFirstFrame()
    {
        Add(Loading(Place.Width));
        var manager = FirebaseManager.instance!;
        manager.PegarInformacoesDoPlayer(
            uid,
            player =>
            {
                if (player is not null && !Destroyed)
                    manager.PegarRankDoPlayer(player.uid, rank => Build(player with { pvpScore = PvpRank.OrBeginner(rank) }));
            }
        );
    }

    void Build(SocialPlayer player)
    {
        ThisSocialPlayer = player;
        var wide = MainCanvas.Wide;
        var width = Place.Width;
        var left = NumberWidth + TextLeft;
        var room = width - left - ScoreWidth - (wide ? 4 : 180);
        var digits = index < medals.Length ? Type.Rubies with { Colour = medals[index] } : Type.Step with { Size = 44 };
        var score = PvpRank.Read(player.pvpScore) is { } rank ? $"{rank.Score}" : "...";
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
                Words("bars_rank", Type.Step with { Size = 24, Colour = Type.Note }, 12, 22, NumberWidth - 6, 30),
                Blank("Place", digits, 10, 46, NumberWidth - 2, 66, $"{index + 1}"),
                portrait,
                Blank("PlayerName", NameStyle, left, 20, room, 44, player.ShownName),
                Blank("CP", LineStyle, left, 68, room, 40, PowerLine(player.totalDamage, duels: 0)),
                RankIcon(player, wide ? new(width - ScoreWidth / 2 - 56, 4, 84, 84) : new(width - 134, 8, 112, 112)),
                wide ? Icon("meat", width - ScoreWidth - 6, 84, 38) : Icon("meat", width - 330, 34, 58),
                wide
                    ? Blank("Score", NameStyle, width - ScoreWidth + 38, 82, ScoreWidth - 50, 42, score)
                    : Blank("Score", NameStyle, width - 264, 42, 120, 42, score)
            )
        );
    }
}
