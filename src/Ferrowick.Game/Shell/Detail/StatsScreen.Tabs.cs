namespace Ferrowick;

/// <summary>The player's own fighter has more than upgrades: what he rides, what he wears on his back, and his talents.</summary>
public sealed partial class StatsScreen
{
    const int Mounts = 1;
    const int Wings = 2;
    const int Skills = 3;

    // The page of the upgrades always exists. The others are built when they are first opened.
    readonly SceneObject?[] pages = new SceneObject?[Skills + 1];
    int page;

    public bool Busy => evolving || closing;

    void SwitchScreen(int tab)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (Busy)
            return;
        if (tab == Mounts && Hub.mountEvolves.Count == 0)
        {
            Hub.Refuse("dont_has_any_mount");
            return;
        }
        if (tab == Wings && Hub.wingEvolves.Count == 0)
        {
            Hub.Refuse("dont_has_any_wings");
            return;
        }
        page = tab;
        pages[tab] ??= board.Add(Make(tab));
        for (var i = 0; i < tabs.Length; i++)
        {
            tabs[i].Chosen = i == tab;
            if (pages[i] is { } other)
                other.Active = i == tab;
        }
        if (tab == Mounts)
            Hub.CheckNewMountAlert = false;
        if (tab == Wings)
            Hub.CheckNewWingAlert = false;
        if (tab == Skills)
            Hub.CheckNewSkillAlert = false;
        seen = -1;
    }

    SceneObject Make(int tab)
    {
        // A page takes the room beside the left column in landscape, and below it in portrait.
        var width = upgradeArea.Width;
        var height = TabHeight + Down - Edge - upgradeArea.Place.Y;
        SceneObject area =
            tab == Skills
                ? new SkillArea(width, height)
                : new ItemArea(tab == Mounts ? ItemType.MOUNT : ItemType.WING, width, height, Dress, TryEvolveItem);
        area.Place = new(upgradeArea.Place.X, upgradeArea.Place.Y, width, height);
        return area;
    }

    /// <summary>Redraws the player's figure after a change of mount or wings.</summary>
    void Dress()
    {
        person!.Who = Hub.OwnRecipe;
        person.Canvas = PersonCanvas(own: true);
        Hub.Calls.AllRows();
    }

    /// <summary>Writes what only the player's own fighter has: his chosen name, his look and his medal.</summary>
    void WriteOwn()
    {
        nameText.Value = Hub.ShownName;
        person!.Who = Hub.OwnRecipe;
        inspectButton.Active = Hub.MayChangeLook;
        rarityTopImage.Picture = Packs.GetCurrentIapMedal()?.medalBigImgPath ?? "";
        inspectButton.alert.Active = Hub.OffersLook;
    }

    void WritePages()
    {
        (pages[page] as ItemArea)?.Write();
        (pages[page] as SkillArea)?.Write();
        if (tabs.Length == 1)
            return;
        tabs[Mounts].Locked = Hub.mountEvolves.Count == 0;
        tabs[Wings].Locked = Hub.wingEvolves.Count == 0;
        tabs[Mounts].alert.Active = Hub.CheckNewMountAlert || Hub.CanEvolveAny(ItemType.MOUNT);
        tabs[Wings].alert.Active = Hub.CheckNewWingAlert || Hub.CanEvolveAny(ItemType.WING);
        tabs[Skills].alert.Active = Hub.CheckNewSkillAlert;
    }

    void TryEvolveItem()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (Busy || pages[page] is not ItemArea { Item: { } item } area)
            return;
        if (!item.CanEvolve())
        {
            Hub.Refuse("not_fragment");
            return;
        }
        Analytics.LogEvent($"evoluiu_{(page == Mounts ? "montaria" : "asa")}_{item.name}");
        Start(WinStar(item.rarity, ItemGains(item), () => Hub.Evolve(item)));
    }

    static Gain[] ItemGains(EffectiveItem item)
    {
        var isMount = item.slotType == ItemType.MOUNT;
        Gain[] gains =
        [
            // Wings have whole percents at every star.
            Line("sword", "chest_damage", Attr.ATK, isMount ? Percent : share => $"{Math.Round(100 * share)}%"),
            Line("speed", "chest_speed", Attr.ATK_SPEED, Percent),
            Line("power", "mount_power", Attr.CP, n => $"{(int)n}"),
        ];
        return isMount ? [.. gains, Line("skull", "mount_pace", Attr.ENEMIES_SPAWN_SPEED, n => $"{Math.Round(n)}")] : gains;

        static string Percent(double share) => $"{100 * share:0.##}%";

        Gain Line(string icon, string key, Attr attr, Func<double, string> write) =>
            new(icon, key, item.GetAttr(attr), item.GetAttr(attr, getNextLevel: true), write);
    }
}
