namespace Ferrowick;

/// <summary>A mount or a pair of wings of the player's, or the place of one that he has not got yet. The first of all stands for none. A press puts it on.</summary>
public sealed class ItemSlot : Button
{
    readonly EffectiveItem? reference;
    readonly ItemType kind;
    readonly Image[] mountStars;
    readonly Image alert,
        selected;

    public ItemSlot(EffectiveItem? item, ItemType kind, float width, float height)
        : base(item?.name ?? "none", "Kit/cell")
    {
        reference = item;
        this.kind = kind;
        Travel = 4;
        var size = Math.Min(width - 16, height - 46);
        var star = Math.Min(34, width * 0.18f);
        Children =
        [
            new Image("ItemImg", item == null ? "Icons/cross" : item.Picture)
            {
                Place =
                    item == null
                        ? new(width / 2 - size * 0.25f, 8 + size * 0.25f, size / 2, size / 2)
                        : new((width - size) / 2, (height - 46 - size) / 2 + 8, size, size),
                Grey = !Owned,
                Opacity = Owned ? 1 : 0.45f,
            },
            .. mountStars = [
                .. Enumerable
                    .Range(0, 3)
                    .Select(i => new Image($"Star{i}", "Icons/star") { Place = new(16 + i * (star - 2), 6, star, star) }),
            ],
            new Text("Name", Type.Step with { Size = 24 })
            {
                Key = item == null ? $"Misc/{(kind == ItemType.MOUNT ? "on_foot" : "no_wings")}" : "Misc/" + item.name,
                Place = new(10, height - 46, width - 20, 30),
            },
            selected = new Image("Selected", "Icons/check") { Place = new(width - 44, 6, 38, 38) },
            new Image("Lock", "Kit/lock") { Place = new(width - 44, 8, 36, 36), Active = !Owned },
            alert = new Image("Alert", "Kit/badge") { Place = new(-8, -8, 34, 34) },
        ];
    }

    bool Owned => reference is null or { Has: true };

    public void UpdateLayout(EffectiveItem? current)
    {
        selected.Active = current == reference;
        Picture =
            selected.Active ? "Kit/cell-active"
            : Owned ? "Kit/cell"
            : "Kit/cell-locked";
        alert.Active = Owned && reference?.CanEvolve() == true;
        for (var i = 0; i < mountStars.Length; i++)
            mountStars[i].Active = Owned && reference?.Stars > i;
    }

    /// <summary>Answers no, and says so, where there is nothing to put on.</summary>
    public bool Select()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (!Owned)
        {
            Hub.Calls.Warning(kind == ItemType.MOUNT ? "dont_has_mount" : "dont_has_wing");
            return false;
        }
        var name = reference?.name ?? "";
        if (kind == ItemType.MOUNT)
            Hub.MountId = name;
        else
            Hub.WingId = name;
        return true;
    }
}
