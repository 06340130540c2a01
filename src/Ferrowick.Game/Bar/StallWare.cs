/*
 * Shows one ware of the stall as a card and keeps it in step with the hub. Every frame it works
 * out whether the ware is sold and whether the gold suffices, and touches the pieces only when
 * that pair differs from the one last shown. TryPay settles a purchase through the hub and changes
 * no picture of the card itself, since the next frame does that.
 */
using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>The card of one thing that the stall sells. Once it is sold, its cushion is empty and the button becomes a check.</summary>
sealed class StallWare : SceneObject
{
    const float Margin = 14;
    const float CheckSide = 84;

    readonly int price;
    readonly Image card;
    readonly PushButton buyButton;
    readonly Image check;
    (bool Sold, bool Affordable)? shown;

    public StallWare(string name, string title, string note, int price, Place place, Action buy)
        : base(name)
    {
        this.price = price;
        Place = place;
        var inner = place.Width - 2 * Margin;
        Children =
        [
            card = Piece("cell", 0, 0, place.Width, place.Height),
            Words(title, Lettering.RowName with { Align = Align.Centre }, Margin, Margin, inner, 44),
            Words(note, Lettering.Remark with { Align = Align.Centre }, Margin, 56, inner, 36),
            buyButton = Push("Buy", "", "green", new(Margin, 100, inner, 92), buy, 38, "coin"),
            check = Icon("check", (place.Width - CheckSide) / 2, 102, CheckSide),
        ];
        buyButton.label.Key = null;
        buyButton.label.Value = MainBehaviour.InFull(price);
    }

    /// <summary>The hub's count of purchases by season.</summary>
    public required Func<Dictionary<string, int>> Bought { private get; init; }

    /// <summary>Where it lies in the booth.</summary>
    public required SceneObject Cushion { get; init; }

    /// <summary>
    /// Only the key of the current season counts, so a purchase from another season leaves the ware
    /// for sale.
    /// </summary>
    public bool Sold => Bought().ContainsKey(Hub.DuelSeason);

    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame()
    {
        var now = (Sold, Affordable: Hub.gold >= price);
        // The pair is null before the first call, so that call fills in the card whatever the
        // state.
        if (shown == now)
            return;
        shown = now;
        // The cushion must hold a child named "Ware", or this throws.
        buyButton.Active = Cushion.Find("Ware")!.Active = !now.Sold;
        check.Active = now.Sold;
        card.Picture = now.Sold ? "Kit/cell-done" : "Kit/cell";
        // Too little gold only greys the button, which stays active; TryPay has its own answer for
        // that case.
        buyButton.Face = now.Affordable ? "green" : "grey";
        buyButton.label.Style = buyButton.label.Style.Priced(now.Affordable);
    }

    /// <summary>Takes the coins, or tells the player why not.</summary>
    public bool TryPay()
    {
        if (Sold)
            return false;
        // Purchases are booked under the season, so without one nothing may be charged.
        if (Hub.DuelSeason.Length == 0)
        {
            Hub.Calls.Warning("error_restart_game");
            return false;
        }
        if (!Hub.TryPayAtStall(price, Bought(), Hub.DuelSeason))
        {
            Refuse("not_coins");
            return false;
        }
        MainCanvas.instance!.Explosion(buyButton, "Icons/coin");
        return true;
    }
}
