using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// The open bag: its items on the left, the selected one with its description and the use button on the right. It covers only the street;
/// the lists can still be used.
/// </summary>
public sealed class LootBagPanel : Single<LootBagPanel>
{
    const int Columns = 5;
    const int Rows = 4;
    const int LockedSlots = 3;
    const float OpeningSeconds = 0.35f;
    const float LeavingSeconds = 0.25f;

    const float ContentTop = 84;
    const float SlotsLeft = 54;
    const float SlotGap = 14;

    // The strip below the slots that fills up toward the next item.
    const float FindingHeight = 92;
    const float FindingBarLeft = 98;
    const float FindingBarRight = 24;

    // The selected item, to the right of the slots.
    const float DetailGap = 40;
    const float DetailRightInset = 50;
    const float DetailHeight = 648;

    readonly SceneObject board;
    readonly SceneObject dim;
    readonly Animator animator;
    readonly BagItemSlot[] slots;
    readonly BagDetail detail;
    readonly Slider progress;
    readonly List<string> shown = [];
    bool changed;
    bool closing;
    bool moving = true;

    static bool Wide => MainCanvas.Wide;

    public static bool IsOpen => instance is { closing: false };

    /// <summary>Opens or closes the bag. Nothing happens while it is still opening or closing.</summary>
    /// <param name="over">The screen to open it on, when that is not the main screen.</param>
    public static void Switch(Canvas? over = null)
    {
        Hub.Calls.Sound(Sfx.Press);
        if (Hub.rebirthing || !Hub.CanInteractWithButtons || instance is { moving: true })
            return;
        if (instance is { } open)
            open.Close();
        else if (over is null)
            MainCanvas.instance!.topView.Add(new LootBagPanel(dims: true));
        else
            over.Add(new LootBagPanel(dims: false) { Layer = over.Layer, Order = over.Order + 1 });
    }

    /// <param name="dims">Whether what lies behind is dimmed: the street is, a boss fight is not.</param>
    LootBagPanel(bool dims)
        : base("LootBagArea")
    {
        Order = Orders.Bag;
        Place = Place.Fill;
        Catches = true;
        float width = Wide ? 1120 : 1040;
        float step = Wide ? 134 : 126;
        var slotSide = step - SlotGap;
        var slotsWidth = Columns * step - SlotGap;
        var detailLeft = SlotsLeft + slotsWidth + DetailGap;
        var detailWidth = width - detailLeft - DetailRightInset;
        slots = [.. Enumerable.Range(0, Columns * Rows).Select(i => new BagItemSlot(i >= Columns * Rows - LockedSlots, Choose))];
        Children =
        [
            dim = new Shade { Place = Place.Fill, Active = dims },
            board = new Image("Base", "Kit/panel")
            {
                Place = Place.At(0.5f, 0, width, 800, 0, Wide ? 92 : 64),
                Catches = true,
                FadesWhole = true,
                Children =
                [
                    new Grid("Slots", Columns, slotSide, slotSide)
                    {
                        Place = new(SlotsLeft, ContentTop, slotsWidth, 0),
                        Gap = SlotGap,
                        Children = slots,
                    },
                    new Image("Finding", "Kit/panel-inset")
                    {
                        Place = new(SlotsLeft, ContentTop + Rows * step + SlotGap, slotsWidth, FindingHeight),
                        Children =
                        [
                            new Image("Bag", "Icons/bag") { Place = new(16, 12, 68, 68) },
                            progress = new Slider("ItemWin", "Kit/bar-track", "Kit/bar-fill-gold", 6)
                            {
                                Max = LootBagManager.timeToWinItem,
                                Place = new(FindingBarLeft, 22, slotsWidth - FindingBarLeft - FindingBarRight, 48),
                            },
                        ],
                    },
                    detail = new BagDetail(detailWidth) { Place = new(detailLeft, ContentTop, detailWidth, DetailHeight) },
                    new TitleRibbon("bag", width, 420, -44),
                    new CloseCross(Place.At(1, 0, CloseCross.Side, CloseCross.Side, 18, -30)) { Does = () => Switch() },
                ],
            },
        ];
        var turn = dims ? TriggerCondition.ONLY_WITHOUT_PRIORITY_SCREEN : TriggerCondition.ONLY_IN_PRIORITY_SCREEN;
        Attach(new HotkeyController(Key.Escape, turn, () => Switch()));
        animator = Attach(
            new Animator
            {
                Unscaled = true,
                ["Show"] = new(OpeningSeconds, Arrive),
                ["Hide"] = new(LeavingSeconds, Leave),
            }
        );
    }

    protected override void OnCreated()
    {
        Hub.Calls.Sound("mochila_abrindo");
        Hub.bagItems.CollectionChanged += Changed;
        Arrive(0);
        animator.Play("Show", ended: () => moving = false);
        Fill(choosesFirst: true);
    }

    protected override void OnDestroyed() => Hub.bagItems.CollectionChanged -= Changed;

    void Changed(object? sender, System.Collections.Specialized.NotifyCollectionChangedEventArgs change) => changed = true;

    public void Close()
    {
        if (closing)
            return;
        closing = true;
        moving = true;
        Hub.Calls.Sound("mochila_fechando");
        board.Touchable = false;
        animator.Play("Hide", ended: Destroy);
    }

    void Arrive(float t)
    {
        dim.Opacity = Ease.Out(t);
        board.Opacity = Math.Min(1, 3 * t);
        board.Scale = new(0.7f + 0.3f * Ease.Back(t));
    }

    void Leave(float t)
    {
        dim.Opacity = 1 - t;
        board.Opacity = 1 - Ease.In(t);
        board.Scale = new(1 - 0.15f * Ease.In(t));
    }

    protected override void OnFrame()
    {
        progress.Value = Bag.currentTimeToWinItem;
        if (changed || shown.Exists(id => LootBagManager.Count(id) == 0 && !Bag.ActiveEffect(id)))
            Fill();
    }

    /// <summary>Fills the slots, common items first. An item whose last piece was used keeps its slot until the effect ends.</summary>
    /// <param name="choosesFirst">Whether to select the first item if none is selected.</param>
    void Fill(bool choosesFirst = false)
    {
        changed = false;
        shown.Clear();
        shown.AddRange(
            Hub.bagItems.Where(item => item.Value > 0)
                .Select(item => item.Key)
                .Union(Bag.itemsInUse.Select(item => item.id))
                .Where(MainBehaviour.allBagItems.ContainsKey)
                .OrderBy(id => MainBehaviour.allBagItems[id].rarity)
                .Take(slots.Length - LockedSlots)
        );
        if (Bag.selected != null && !shown.Contains(Bag.selected))
            Bag.selected = null;
        if (choosesFirst)
            Bag.selected ??= shown.FirstOrDefault();
        for (var i = 0; i < slots.Length; i++)
            slots[i].Show(i < shown.Count ? MainBehaviour.allBagItems[shown[i]] : null, i < shown.Count && shown[i] == Bag.selected);
        detail.Describe(Bag.selected == null ? null : MainBehaviour.allBagItems[Bag.selected], bagIsEmpty: shown.Count == 0);
    }

    void Choose(BagItem item)
    {
        Hub.Calls.Sound(Sfx.Press);
        // A second press deselects it.
        Bag.selected = Bag.selected == item.name ? null : item.name;
        Fill();
    }

    /// <summary>Dims the street and the mine, but not the lists.</summary>
    sealed class Shade() : SceneObject("BG")
    {
        /// <summary>In portrait the shade ends so far above the panel's lower edge, where the tabs begin.</summary>
        const float RoomForTabs = 20;

        static readonly SKColor dusk = new(0x1C, 0x15, 0x30, 150);

        protected override void OnDraw(Painter painter)
        {
            var stage = painter.World.Stage;
            var corner = ToLocal(new(0, painter.World.Stage.Height));
            painter.Box(
                dusk,
                corner.X,
                corner.Y,
                stage.Width - (Wide ? ListArea.Across : 0),
                Wide ? stage.Height : painter.Size.Y - RoomForTabs - corner.Y
            );
        }
    }
}
