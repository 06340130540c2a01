using SkiaSharp;

namespace Ferrowick;

/// <summary>The pictures and measures in which the two invitation screens differ.</summary>
/// <param name="Guests">one for each chair, from the left</param>
/// <param name="Feet">how far below the scenery's top the guests stand</param>
/// <param name="Fill">the picture that fills the progress bar</param>
/// <param name="Light">the colour of the rays behind a reward</param>
/// <param name="Model">the figure that wears the last reward</param>
public sealed record GuestTable(string Scenery, string[] Guests, float GuestSize, float Feet, string Fill, SKColor Light, string Model);

/// <summary>A long table with a chair for each friend, and the bar that runs under the chairs. Landscape and portrait are alike.</summary>
public abstract partial class InvitationScreen<T>
{
    protected const float Inner = 900;
    protected const float FootHeight = 128;
    protected const float InviteWidth = 416;

    const float TableEnds = 40;
    const float PrizeTextLeft = 258;
    const float PrizeTextWidth = 530;
    const float CheckSide = 72;
    const float CheckRight = 28;
    const float TailWidth = 44;
    const float TailAboveTooltip = 20;

    // In seconds.
    const float TailTime = 0.18f;
    const float BetweenGuests = 0.06f;
    const float GuestArrival = 0.25f;

    /// <summary>What lies below the tooltip: the invitation at the right, and at the left what only one of the two screens has.</summary>
    protected readonly SceneObject foot;
    protected readonly Button inviteButton;

    readonly GuestTable table;
    readonly Figure[] guests;
    readonly Slider slider;
    readonly InviteTierButton[] tierButtons;
    readonly Image tail;
    readonly Image prizePicture;
    readonly Text prizeName;
    readonly Text prizeNote;
    readonly Image check;
    InviteTierButton? pointedAt;
    float tailFrom;

    protected InvitationScreen(string name, string title, InviteEvent invitation, GuestTable table)
        : base(name, title, Inner + 2 * Margin)
    {
        this.invitation = invitation;
        this.table = table;
        guests = [.. table.Guests.Select(Guest)];
        tierButtons = [.. invitation.Tiers.Select(TierButton)];
        var front = new Image("Front", $"{table.Scenery}-front") { Place = Place.Fill };
        slider = new Slider("Friends", "Kit/bar-track", table.Fill, margin: 6) { Place = new(0, 0, Chair(invitation.Seats), 44) };
        tail = new Image("Tail", "Kit/tooltip-tail") { Turn = 180 };
        prizePicture = new Image("Prize");
        prizeName = new Text("Name", Lettering.Heading with { Size = 38 }) { Place = new(PrizeTextLeft, 22, PrizeTextWidth, 52) };
        prizeNote = new Text("Note", Lettering.Remark with { Size = 29 }) { Place = new(PrizeTextLeft, 74, PrizeTextWidth, 42) };
        check = new Image("Check", "Icons/check") { Place = new(Inner - CheckRight - CheckSide, 34, CheckSide, CheckSide) };
        inviteButton = new IconButton("Invite", "green", "Icons/invite", "invite_friend")
        {
            Place = Place.At(1, 0, InviteWidth, FootHeight),
            Does = Invite,
        };

        below = 68;
        Put(new FramedScene("Table", table.Scenery, [.. guests, front]), 386, gap: 46, across: Inner + 2 * FramedScene.Frame);
        Put(new SceneObject("Bar") { Children = [slider, .. tierButtons] }, 44, gap: 92);
        Put(
            new Image("Tooltip", "Kit/tooltip")
            {
                Children = [new Sunburst(table.Light) { Place = new(16, 15, 220, 112) }, prizePicture, prizeName, prizeNote, check, tail],
            },
            146,
            gap: 12
        );
        foot = Put(new SceneObject("Foot") { Children = [inviteButton] }, FootHeight);
        EndParchment(48);
        tail.Attach(new Animator { Unscaled = true, ["Slide"] = new(TailTime, t => tail.Shift = new(tailFrom * (1 - Ease.Out(t)), 0)) });
    }

    /// <summary>The middle of a chair, counted from 1, from the left end of the table.</summary>
    float Chair(int number) => TableEnds + (Inner - 2 * TableEnds) * (number - 0.5f) / invitation.Seats;

    Figure Guest(string who, int index)
    {
        var guest = FramedScene.Person(who, Chair(index + 1), table.Feet, table.GuestSize);
        guest.Active = false;
        var below = table.GuestSize / 2;
        guest.Attach(
            new Animator { Unscaled = true, ["Arrive"] = new(GuestArrival, t => guest.Shift = new(0, below * (Ease.Back(t) - 1))) }
        );
        return guest;
    }

    InviteTierButton TierButton(InviteTier tier, int index)
    {
        var button = new InviteTierButton($"Tier{(char)('A' + index)}", tier, Chair(tier.Friends));
        button.Clicked = () => SelectTooltip(button);
        return button;
    }

    /// <summary>The guests follow the count one by one, and the bar follows the guests.</summary>
    IEnumerator<Wait> SeatGuests()
    {
        var seated = 0;
        while (true)
        {
            yield return Wait.Until(() => seated != invitation.Friends);
            if (seated > invitation.Friends)
                guests[--seated].Active = false;
            else
            {
                var guest = guests[seated++];
                guest.Active = true;
                guest.Get<Animator>()!.Play("Arrive");
            }
            slider.Value = seated == 0 ? 0 : Chair(seated) / Chair(invitation.Seats);
            yield return Wait.RealSeconds(BetweenGuests);
        }
    }

    /// <summary>One box serves the three tiers, and its tail points at the chosen one.</summary>
    void ShowTooltip(InviteTierButton button)
    {
        var tier = button.Tier;
        var isCoins = tier.Prize is null;
        prizePicture.Picture = isCoins ? tier.Icon : $"figure {table.Model}";
        prizePicture.Place = isCoins ? new(76, 21, 100, 100) : new(46, -28, 160, 160);
        prizeName.Key = tier.Key;
        prizeNote.Key = $"{tier.Key}_note";

        var left = Chair(tier.Friends) - TailWidth / 2;
        tailFrom = pointedAt is null ? 0 : tail.Place.X - left;
        tail.Place = new(left, -TailAboveTooltip, TailWidth, 30);
        tail.Get<Animator>()!.Play("Slide");
        pointedAt = button;
        ShowCheck();
    }

    void ShowCheck() => check.Active = pointedAt?.Tier.IsClaimed() == true;
}
