namespace Ferrowick;

/// <summary>
/// The wardrobe, where the player dresses his fighter. A look that he presses is put on at once, whether he owns it or not, and the
/// price panel says how to get it. When the screen closes, what he still does not own is taken off again.
/// </summary>
public sealed partial class NewCustomScreenManager : Screen<NewCustomScreenManager>
{
    // The tabs
    const int Appearance = 0,
        Wardrobe = 1,
        Ornament = 2;

    // What is laid out for a player who has not chosen an outfit yet, so that his own gives him more than a shirt and a stick.
    const int FirstArmor = 13,
        FirstWeapon = 18;

    /// <summary>The page that each tab showed last.</summary>
    readonly int[] pageOf = new int[Ornament + 1];

    /// <summary>For each kind, the look to go back to: the last one that the player put on and owns.</summary>
    readonly Cosmetic[] lastOwned = [.. CustomItemTypes.All.Select(Hub.Worn)];
    Cosmetic currentSelectedItem = Hub.Worn(CustomItemType.SKIN_COLOR);

    /// <summary>Whether the outfit to go back to is one of his choice, and not that of his level.</summary>
    public bool keepsOwnOutfit { get; private set; } = Hub.applyLook;
    int tab;
    int shownRowsVersion = Hub.rowsVersion;

    public static void Show()
    {
        if (instance is { })
            return;
        Hub.Calls.Sound(Sfx.Press);
        MainMusic.instance?.UnpriorizeMusic();
        if (Hub.armor == PlayerLook.OfStage || Hub.weapon == PlayerLook.OfStage)
            (Hub.armor, Hub.weapon) = (FirstArmor, FirstWeapon);
        Open(new NewCustomScreenManager());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        tabs[Wardrobe].Locked = !Hub.WardrobeOpen;
        ShowPage(Appearance, 0);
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
        ShowPage(wanted, pageOf[wanted]);
    }

    void SwitchSubScreen(int page)
    {
        Hub.Calls.Sound(Sfx.Press);
        ShowPage(tab, page);
    }

    void ShowPage(int wanted, int page)
    {
        tab = wanted;
        pageOf[wanted] = page;
        for (var i = 0; i < tabs.Length; i++)
        {
            tabs[i].Chosen = i == tab;
            foreach (var (at, other) in pages[i].Index())
            {
                other.button.Active = i == tab;
                other.button.Chosen = at == page;
                if (other.list != null)
                    other.list.Active = i == tab && at == page;
            }
        }
        var shown = pages[tab][page];
        shown.list ??= board.Add(MakeList(shown.kind)); // Only now, so that the screen opens quickly.
        BringWornIntoView(shown.list);
        preview.Ornament = tab == Ornament;
        preview.Bareheaded = tab == Appearance;
        if (OnDoll(shown.kind) is { } worn)
            Select(worn);
        else
            Describe(currentSelectedItem);
    }

    /// <summary>Rolls a list so that one whole row stands above the worn look. A choice in the other list may have changed it.</summary>
    static void BringWornIntoView(ScrollView list)
    {
        var worn = WornCell(list);
        list.Reveal(worn);
        list.Offset = worn.Place.Y - ListTopPadding - LongListCellHeight - CellGap;
    }

    static WardrobeCell WornCell(ScrollView list) => list.Below<WardrobeCell>().First(cell => cell.IsWorn);

    /// <summary>What the doll wears of a kind. In the outfit of his level, it wears no armor and no weapon of the lists.</summary>
    public static Cosmetic? OnDoll(CustomItemType kind) => kind.IsOutfit() && !Hub.applyLook ? null : Hub.Worn(kind);

    Page ShownPage => pages[tab][pageOf[tab]];

    // Trying on

    void Choose(Cosmetic look)
    {
        Select(look);
        keepsOwnOutfit |= look.kind.IsOutfit() && look.Has;
    }

    void Select(Cosmetic look)
    {
        Hub.Calls.Sound(Sfx.Press);
        Hub.Wear(look);
        if (look.kind.IsOutfit())
            Hub.applyLook = true;
        Describe(look);
        WornCell(ShownPage.list!).Flash();
    }

    /// <summary>
    /// Shows a worn look in the price panel, and redraws the cells of the open list. One that the player owns is from now on the one to go
    /// back to, however he came by it.
    /// </summary>
    void Describe(Cosmetic look)
    {
        currentSelectedItem = look;
        if (look.Has)
            lastOwned[(int)look.kind] = look;
        price.Show(look);
        if (look.Has && OnDoll(ShownPage.kind) is null)
            price.ShowOutfitOfLevel();
        foreach (var cell in ShownPage.list!.Below<WardrobeCell>())
            cell.Refresh();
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
        Hub.Calls.Sound(look.kind.IsOutfit() ? "troca_de_espada" : Sfx.LevelUp);
        look.ProcessPurchase();
        keepsOwnOutfit |= look.kind.IsOutfit();
        MainCanvas.instance!.Explosion(price, look.buyPrice > 0 ? look.buyType.Icon() : "Icons/star");
        Describe(look);
        CheckAlerts();
    }

    /// <summary>The armor and the weapon of his choice wait until he presses one of them again.</summary>
    void WearOutfitOfLevel()
    {
        Hub.Calls.Sound(Sfx.Press);
        Hub.applyLook = keepsOwnOutfit = false;

        // The price panel must not go on describing an armor or a weapon that the doll has taken off.
        Describe(Hub.Worn(CustomItemType.SKIN_COLOR));
        WornCell(ShownPage.list!).Flash();
    }

    void ShowCustomName()
    {
        Hub.Calls.Sound(Sfx.Press);
        CustomScreenManager.Show();
    }

    /// <summary>Puts a red dot on each tab and page that holds a look to claim for free.</summary>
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
        if (shownRowsVersion == Hub.rowsVersion)
            return;
        shownRowsVersion = Hub.rowsVersion;
        // The name screen may have changed the gender and the hair, and a reward may have brought a look.
        Describe(OnDoll(ShownPage.kind) ?? currentSelectedItem);
    }

    // Leaving

    protected override void OnClosing()
    {
        MainMusic.instance?.PriorizeMusic();
        TakeOffWhatIsNotOwned();
        Hub.Calls.AllRows();
    }

    void TakeOffWhatIsNotOwned()
    {
        Hub.applyLook &= keepsOwnOutfit;
        foreach (var kind in CustomItemTypes.All)
            if (!Hub.Worn(kind).Has)
                Hub.Wear(LookToGoBackTo(kind));
    }

    /// <summary>What the player wears of a kind again when he does not buy what he tries on.</summary>
    public Cosmetic LookToGoBackTo(CustomItemType kind) => lastOwned[(int)kind] is { Has: true } look ? look : LookTables.All(kind)[0];

    /// <summary>Nothing is published while the screen is open, so that other players never see what was only tried on.</summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        FirebaseManager.instance?.SendPlayerSocialStats();
    }
}
