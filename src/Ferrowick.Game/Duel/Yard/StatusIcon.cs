/*
 * Shows one PvP status as a tile with a picture and a stack count. The static table fixes which
 * statuses have an icon, their order and their look, and PvpStatusController builds one icon from
 * each row. On each change it calls Show on all icons first and only then lays out those that are
 * Active, so Show decides who gets room on the shelf.
 */
using static Ferrowick.PvpStatusType;

namespace Ferrowick;

/// <summary>A status with its stacks. What harms its bearer has a red seal, what helps him a green tile.</summary>
public sealed class StatusIcon : Image
{
    /// <summary>
    /// Icon is the end of a picture name, so "cut" loads "Icons/status-cut"; Harms only picks the
    /// tile behind it.
    /// </summary>
    public sealed record Row(PvpStatusType Status, string Icon, bool Harms = false);

    /// <summary>In the order in which they stand on the shelf.</summary>
    // csharpier-ignore
    public static readonly Row[] Rows =
    [
        new(LACERATION,                "cut",    Harms: true),
        new(BLEED,                     "bleed",  Harms: true),
        new(DEBUFF,                    "tired",  Harms: true),
        new(FEDIDO,                    "stink",  Harms: true),
        new(BURN,                      "burn",   Harms: true),
        new(CRITICAL_CHANCE,           "target", Harms: true),
        new(REVENGE,                   "grudge"),
        new(DEFENSE,                   "guard"),
        new(LACERATION_CHANCE,         "shears"),
        new(REGENERATION_INCREASE,     "mend"),
        new(CRITICAL_DAMAGE_INCREASE,  "boil"),
        new(FLEE_CHANCE_INCREASE,      "slip"),
        new(INCREASE_NEXT_TURN_DAMAGE, "wound-up"),
        new(BLEED_RESIST,              "umbrella"),
        new(INCREASE_DAMAGE_DRAGON,    "pepper"),
        new(FLEE_DECREASE_DRAGON,      "weight"),
        new(MONKEY_CRITICAL_CHANCE,    "post"),
        new(BRAIN_CRITICAL_CHANCE,     "lamp"),
        new(BLEED_TRAP_INCREASE,       "snap"),
    ];

    readonly PvpStatusType status;
    readonly Text stackText;
    /// <summary>
    /// The count at the last Show, kept so that the next call can tell a gain from a loss.
    /// </summary>
    int stacks;

    public StatusIcon(Row row, float size)
        : base(row.Status.ToString(), row.Harms ? "Kit/status-harm" : "Kit/status-help")
    {
        status = row.Status;
        Active = false;
        Place = new(0, 0, size, size);
        Children =
        [
            new Image("Icon", "Icons/status-" + row.Icon) { Place = Place.Inside(size * 0.15f) },
            stackText = new Text("Stacks", Lettering.Main with { Size = size * 0.4f, Rim = size * 0.045f })
            {
                // Hangs over the lower right corner: at size 80 it spans 42.4 to 87.2 across and
                // 46.4 to 86.4 down.
                Place = new(size * 0.53f, size * 0.58f, size * 0.56f, size * 0.5f),
            },
        ];
    }

    /// <summary>It pops in with its first stack, and again with each further one.</summary>
    public void Show(PvpStatuses statuses)
    {
        var before = stacks;
        stacks = statuses[status];
        Active = stacks > 0;
        stackText.Value = statuses.Text(status);
        // Going from 0 to 1 or 2 to 3 pops; from 3 to 2 only the number changes.
        if (stacks > before)
            this.Animate(0.2f, t => Scale = new(Motion.Popping(t)));
    }
}
