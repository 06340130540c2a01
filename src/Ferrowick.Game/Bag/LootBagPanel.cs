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
    const float Opening = 0.35f;
    const float Leaving = 0.25f;

    readonly SceneObject board;
    readonly SceneObject dim;
    readonly Animator animator;
    readonly BagItemSlot[] slots = new BagItemSlot[Columns * Rows];
    readonly Image preview;
    readonly Image picture;
    readonly Text name;
    readonly Text description;
    readonly Chip duration;
    readonly PushButton useButton;
    readonly Slider progress;
    readonly List<string> shown = [];

    static string? selected
    {
        get => Bag.selected;
        set => Bag.selected = value;
    }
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
        float size = step - 14;
        float side = 54 + Columns * step + 26;
        float right = width - side - 50;
        float middle = side + right / 2;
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
                    .. slots.Select(
                        (_, i) =>
                            slots[i] = new BagItemSlot(i >= slots.Length - LockedSlots, Choose)
                            {
                                Place = new(54 + i % Columns * step, 84 + i / Columns * step, size, size),
                            }
                    ),
                    new Image("Finding", "Kit/panel-inset") { Place = new(54, 84 + Rows * step + 14, Columns * step - 14, 92) },
                    new Image("Bag", "Icons/bag") { Place = new(70, 84 + Rows * step + 26, 68, 68) },
                    progress = new Slider("ItemWin", "Kit/bar-track", "Kit/bar-fill-gold", 6)
                    {
                        Max = LootBagManager.timeToWinItem,
                        Place = new(152, 84 + Rows * step + 36, Columns * step - 136, 48),
                    },
                    preview = new Image("Preview", "Kit/slot-empty") { Place = new(middle - 118, 84, 236, 236) },
                    picture = new Image("Picture") { Place = new(middle - 80, 120, 160, 160) },
                    name = new Text("Name", Type.Heading with { Size = 38, Align = Align.Centre })
                    {
                        Place = new(side - 10, 338, right + 20, 52),
                    },
                    description = new Text("Description", Type.Body with { Size = 28 }) { Place = new(side, 394, right, 122) },
                    duration = new Chip("Time", "Icons/clock", new Text("Value", Type.Counter), 56)
                    {
                        Place = new(middle - 92, 526, 184, 56),
                    },
                    useButton = new PushButton("Use", "green", Type.Main with { Size = 46 }, "use")
                    {
                        Place = new(side, 620, right, 112),
                        Pressed = Use,
                    },
                    new Image("Ribbon", "Kit/ribbon")
                    {
                        Place = Place.At(0.5f, 0, 420, 106, 0, -44),
                        Children = [new Text("Title", Type.Title) { Key = "bag", Place = new(50, 6, 320, 76) }],
                    },
                    new Button("Close", "Kit/close") { Place = new(width - 66, -30, 84, 84), Pressed = () => Switch() },
                ],
            },
        ];
        animator = Attach(
            new Animator
            {
                Unscaled = true,
                ["Show"] = new(Opening, Arrive),
                ["Hide"] = new(Leaving, Leave),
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
        closing = moving = true;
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
        if (selected != null && !shown.Contains(selected))
            selected = null;
        if (choosesFirst)
            selected ??= shown.FirstOrDefault();
        for (var i = 0; i < slots.Length; i++)
            slots[i].Show(i < shown.Count ? MainBehaviour.allBagItems[shown[i]] : null, i < shown.Count && shown[i] == selected);
        Describe();
    }

    void Choose(BagItem item)
    {
        Hub.Calls.Sound(Sfx.Press);
        // A second press deselects it.
        selected = selected == item.name ? null : item.name;
        Fill();
    }

    void Describe()
    {
        var item = selected == null ? null : MainBehaviour.allBagItems[selected];
        preview.Picture = item?.background ?? "Kit/slot-empty";
        picture.Picture = item?.imgPath ?? "";
        name.Key = item == null ? "" : $"Misc/{item.name}";
        description.Key =
            item != null ? $"Misc/{item.desc}"
            : shown.Count == 0 ? "bag_empty"
            : "bag_choose";
        duration.Active = item != null;
        ((Text)duration.Find("Value")!).Value = item == null ? "" : $"{TimeSpan.FromSeconds(item.effectTime):mm\\:ss}";
        useButton.Active = item != null && LootBagManager.Count(item.name) > 0;
    }

    void Use()
    {
        if (selected != null)
            Bag.Use(selected);
    }

    /// <summary>Dims the street and the mine, but not the lists.</summary>
    sealed class Shade() : SceneObject("BG")
    {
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
                Wide ? stage.Height : painter.Size.Y - 20 - corner.Y
            );
        }
    }
}
