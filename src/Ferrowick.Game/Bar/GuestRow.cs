using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>What the rows of the hall and of the ranking have in common.</summary>
static class GuestRow
{
    public const float TextLeft = 146;

    // The two lines of a row: the name, and the combat power below it.
    public const float NameTop = 20;
    public const float NameHeight = 44;
    public const float LineTop = 68;
    public const float LineHeight = 40;

    const float LoadingMargin = 20;

    public static float RowHeight => MainCanvas.Wide ? 137 : 132;

    /// <summary>Other players typed these names, so they are never read as tags.</summary>
    public static TextStyle NameStyle => Lettering.RowName with { Size = MainCanvas.Wide ? 31 : 36, Markup = false };
    public static TextStyle LineStyle => Lettering.RowName with { Size = MainCanvas.Wide ? 25 : 28 };

    /// <summary>The letter follows from the score, whatever letter the player's program wrote beside it.</summary>
    public static Image RankIcon(SocialPlayer player, Place place) =>
        new("Rank", PvpRank.Icon(PvpRank.GetRankByScore(PvpRank.ReadToShow(player.pvpScore).Score))) { Place = place };

    /// <summary>A row whose player is not read yet.</summary>
    public static SceneObject Loading(float width) =>
        Group(
            "LoadingArea",
            0,
            0,
            width,
            RowHeight,
            Piece("row-locked", 0, 0, width, RowHeight),
            Piece("card-unknown", 16, 14, 104, 104, new WaitingRing(18, 18, 68)),
            Words(
                "bar_loading_guest",
                LineStyle with
                {
                    Size = 28,
                    Weight = Weight.SemiBold,
                },
                TextLeft,
                22,
                width - TextLeft - LoadingMargin,
                NameHeight
            ),
            Piece("slot-empty", TextLeft, 76, 220, 26)
        );
}

/// <summary>A player's head in his border, and his mount on a disc in the colour of its rarity.</summary>
sealed class GuestFace : SceneObject
{
    const float DiscAboveEdge = 68;

    readonly Avatar avatar = new("Avatar") { Place = new(-8, -14, 152, 152) };
    readonly Image mountDisc;
    readonly Image mount = new("Mount") { Place = new(7, 6, 48, 48) };

    public GuestFace(float x)
        : base("AvatarArea")
    {
        Place = new(x, 0, GuestRow.TextLeft, GuestRow.RowHeight);
        mountDisc = Icon("mount-disc", 78, GuestRow.RowHeight - DiscAboveEdge, 62);
        mountDisc.Add(mount);
        Children = [avatar, mountDisc];
    }

    public void Show(SocialPlayer player)
    {
        avatar.Show(player.Recipe(canBeMounted: false), player.borda);
        var ride = MainBehaviour.effectiveItems.GetValueOrDefault(player.mountedIdWithoutLevel);
        mountDisc.Active = ride is { slotType: ItemType.MOUNT };
        if (ride is null)
            return;
        mountDisc.Tint = ride.rarity.Light();
        mount.Picture = ride.imgPathHigh;
    }
}
