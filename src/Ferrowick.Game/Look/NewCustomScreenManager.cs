namespace Ferrowick;

/// <summary>
/// The player dresses his own fighter. What he presses is put on at once, his or not, and the sheet below the picture says how it becomes his.
/// When the screen closes, what is still not his goes back.
/// </summary>
public sealed partial class NewCustomScreenManager : Screen<NewCustomScreenManager>
{
    const int Appearance = 0,
        Wardrobe = 1,
        Ornament = 2;

    // What is laid out for a player whose own look is off, so that switching it on gives him more than a shirt and a stick.
    const int FirstArmor = 13,
        FirstWeapon = 18;

    static readonly CustomItemType[] kinds = Enum.GetValues<CustomItemType>();

    readonly int[] pageOf = new int[3]; // the page that each tab showed last
    readonly Cosmetic[] lastOwned = [.. kinds.Select(Hub.Worn)];
    Cosmetic currentSelectedItem = Hub.Worn(CustomItemType.SKIN_COLOR);
    int tab,
        seen = Hub.rowsVersion;

    public static void Show()
    {
        if (instance is { })
            return;
        Hub.Calls.Sound(Sfx.Press);
        MainMusic.instance?.UnpriorizeMusic();
        Open(new NewCustomScreenManager());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        tabs[Wardrobe].Locked = !Hub.WardrobeOpen;
        Leaf(Appearance, 0);
        CheckAlerts();
    }

    // Tabs and pages

    void SwitchScreen(int wanted)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (wanted == Wardrobe && !Hub.WardrobeOpen)
        {
            Hub.Refuse("main_hero_level_required");
            return;
        }
        Leaf(wanted, pageOf[wanted]);
    }

    void SwitchSubScreen(int page)
    {
        Hub.Calls.Sound(Sfx.Press);
        Leaf(tab, page);
    }

    void Leaf(int wanted, int page)
    {
        tab = wanted;
        pageOf[wanted] = page;
        for (var i = 0; i < tabs.Length; i++)
        {
            tabs[i].Chosen = i == tab;
            foreach (var (other, at) in pages[i].Select((other, at) => (other, at)))
            {
                other.button.Active = i == tab;
                other.button.Chosen = at == page;
                if (other.list != null)
                    other.list.Active = i == tab && at == page;
            }
        }
        var shown = pages[tab][page];
        if (shown.list is null)
            Build(shown);
        preview.Ornament = tab == Ornament;
        applyLook.Active = tab != Ornament && Hub.WardrobeOpen;
        if (Framed(shown.kind) is { } framed)
            Select(framed);
    }

    /// <summary>A list is made when somebody first wants to see it.</summary>
    void Build(Page page)
    {
        page.list = board.Add(List(page.kind));
        if (Framed(page.kind) is null)
            LayOutFirstOutfit();
    }

    static void LayOutFirstOutfit()
    {
        Hub.armor = FirstArmor;
        Hub.weapon = FirstWeapon;
    }

    /// <summary>What the doll wears of that kind. With the own look off, no armor and no weapon of the lists is worn.</summary>
    public static Cosmetic? Framed(CustomItemType kind) =>
        kind is CustomItemType.ARMOR_SKIN or CustomItemType.WEAPON_SKIN && !Hub.applyLook ? null : Hub.Worn(kind);

    Page ShownPage => pages[tab][pageOf[tab]];

    // Trying on

    void Select(Cosmetic look)
    {
        Hub.Calls.Sound(Sfx.Press);
        Hub.Wear(look);
        if (look.Has)
            lastOwned[(int)look.kind] = look;
        if (look.kind is CustomItemType.ARMOR_SKIN or CustomItemType.WEAPON_SKIN && !Hub.applyLook)
            applyLook.On = true;
        Offer(look);
        ShownPage.list!.Below<CustomItemSlot>().First(slot => slot.look == look).Flash();
    }

    void Offer(Cosmetic look)
    {
        currentSelectedItem = look;
        price.Show(look);
        foreach (var slot in ShownPage.list!.Below<CustomItemSlot>())
            slot.Write();
    }

    void TryBuyItem()
    {
        Hub.Calls.Sound(Sfx.Press);
        var look = currentSelectedItem;
        if (closing || look.Has || !look.ForSale)
            return;
        if (!look.CanBuy())
        {
            Hub.Refuse("not_enough_resources");
            return;
        }
        Hub.Calls.Sound(
            look.kind is CustomItemType.ARMOR_SKIN or CustomItemType.WEAPON_SKIN
                ? "troca_de_espada"
                : "botao_upar_construcao_e_herois_opcao1"
        );
        look.ProcessPurchase();
        lastOwned[(int)look.kind] = look;
        MainCanvas.instance!.Explosion(price, look.buyPrice > 0 ? look.buyType.Icon() : "Icons/star");
        Offer(look);
        CheckAlerts();
    }

    void ToogleApplyLook(bool on)
    {
        Hub.Calls.Sound(Sfx.Press);
        Hub.applyLook = on;
        applyLookV.Active = on;
        if (Hub is { applyLook: true, armor: < 0, weapon: < 0 })
            LayOutFirstOutfit();
        // The card never describes what the doll does not wear.
        Offer(Framed(ShownPage.kind) ?? Hub.Worn(CustomItemType.SKIN_COLOR));
    }

    void ShowCustomName()
    {
        Hub.Calls.Sound(Sfx.Press);
        CustomScreenManager.Show();
    }

    /// <summary>Red dots lead to whatever is free to take.</summary>
    void CheckAlerts()
    {
        for (var i = 0; i < tabs.Length; i++)
        {
            foreach (var page in pages[i])
                page.button.alert.Active = MainBehaviour.HasNew(page.kind);
            tabs[i].alert.Active = Array.Exists(pages[i], page => page.button.alert.Active);
        }
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        nameButton.alert.Active = !Hub.chooseNameWindowsChecked;
        if (seen == Hub.rowsVersion)
            return;
        seen = Hub.rowsVersion;
        Offer(Framed(ShownPage.kind) ?? currentSelectedItem); // he may be a she now, or richer
    }

    // Leaving

    protected override void OnClosing()
    {
        MainMusic.instance?.PriorizeMusic();
        foreach (var kind in kinds)
            if (!Hub.Worn(kind).Has)
                Hub.Wear(lastOwned[(int)kind].Has ? lastOwned[(int)kind] : LookTables.All(kind)[0]);
        Hub.Calls.AllRows();
    }

    /// <summary>While the screen was there nothing was published: others must not see what he only tried on.</summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        FirebaseManager.instance?.SendPlayerSocialStats();
    }
}
