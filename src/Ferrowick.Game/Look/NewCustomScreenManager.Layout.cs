namespace Ferrowick;

/// <summary>The fighter and what the chosen look costs at the left, all there is to choose at the right; standing, one below the other.</summary>
public sealed partial class NewCustomScreenManager
{
    const float Tab = 96,
        Edge = 34,
        Gap = 20,
        Sheet = 212;
    const int Few = 8; // so many are shown larger

    static float Across => Wide ? 1786 : 1040;
    static float Down => Wide ? 896 : 1700;
    static float Left => Wide ? 626 : Across - 2 * Edge; // width of the left column, or of all
    static float Picture => Wide ? 566 : 560; // how high it is
    static Vector2 Choice => Wide ? new(Edge + Left + 36, Tab + 38) : new(Edge, Tab + Edge + Picture + 52 + Sheet + 22);
    static float Room => Across - Choice.X - Edge;

    readonly DetailTab[] tabs;
    readonly Page[][] pages;
    readonly LookPreview preview;
    readonly LookPrice price;
    readonly Toggle applyLook;
    readonly Image applyLookV;
    readonly RoundButton nameButton;

    /// <summary>One kind of look: its button, and its list once somebody has opened it.</summary>
    sealed class Page(CustomItemType kind, PageButton button)
    {
        public readonly CustomItemType kind = kind;
        public readonly PageButton button = button;
        public ScrollView? list;
    }

    NewCustomScreenManager()
        : base(
            "NewCustomScreenManager",
            new SceneObject("Screen")
            {
                Place = Place.At(0.5f, 0.5f, Across, Down + Tab, 0, Wide ? 0 : 22),
                Catches = true,
                FadesWhole = true,
            }
        )
    {
        Hides = StatsScreen.instance;
        var wide = Wide ? 318f : 300f;
        board.Add(new Image("Panel", "Kit/panel-tabbed") { Place = new(0, Tab, Across, Down) });
        (string Key, string Icon)[] faces = [("appearance", "comb"), ("wardrobe", "jacket"), ("ornament", "border")];
        tabs =
        [
            .. faces.Select(
                (face, i) =>
                    board.Add(
                        new DetailTab(face.Key, face.Icon, wide, Tab, () => SwitchScreen(i))
                        {
                            Place = new(24 + i * (wide + 12), 0, wide, Tab),
                        }
                    )
            ),
        ];

        board.Add(new Button("Close", "Kit/close") { Place = new(Across - 62, Tab - 36, 88, 88), Pressed = Close });

        board.Add(preview = new LookPreview(Left, Picture) { Place = new(Edge, Tab + Edge, Left, Picture) });
        var low = Tab + Edge + Picture - 62;
        board.Add(
            new Image("NameSign", "Kit/sign")
            {
                Place = new(Edge + 20, low, 340, 88),
                Children =
                [
                    new Reading<string>("Name", Type.Main with { Size = 38 }, () => Hub.ShownName, name => name)
                    {
                        Place = new(24, 8, 240, 62),
                    },
                ],
            }
        );
        board.Add(
            nameButton = new RoundButton("NameButton", "Icons/quill", 90)
            {
                Place = new(Edge + 286, low - 2, 90, 90),
                Opens = ShowCustomName,
            }
        );
        board.Add(
            applyLook = new Toggle("ApplyLook", "Kit/chip", "Kit/chip")
            {
                On = Hub.applyLook,
                Changed = ToogleApplyLook,
                Place = new(Edge + Left - 238, low + 8, 224, 76),
                Children =
                [
                    new Text("Text", Type.Chip) { Key = "apply_look", Place = new(24, 12, 122, 50) },
                    new Image("Box", "Kit/check-box") { Place = new(152, 10, 56, 56) },
                    applyLookV = new Image("V", "Kit/check-mark") { Place = new(152, 4, 60, 60), Active = Hub.applyLook },
                ],
            }
        );
        board.Add(price = new LookPrice(Left, Sheet, TryBuyItem) { Place = new(Edge, Tab + Edge + Picture + 50, Left, Sheet) });

        pages =
        [
            Pages(
                ("bodycolor", "dye", CustomItemType.SKIN_COLOR),
                ("hairstyle", "comb", CustomItemType.HAIR_STYLE),
                ("hairstylecolor", "dye", CustomItemType.HAIR_COLOR)
            ),
            Pages(("skinweapon", "sword", CustomItemType.WEAPON_SKIN), ("skinarmor", "jacket", CustomItemType.ARMOR_SKIN)),
            Pages(
                ("bord", "border", CustomItemType.BORDER),
                ("title", "title", CustomItemType.TITLES),
                ("background", "backdrop", CustomItemType.BACKGROUNDS)
            ),
        ];
    }

    Page[] Pages(params (string Key, string Icon, CustomItemType Kind)[] faces)
    {
        var width = (Room + 14) / faces.Length - 14;
        return
        [
            .. faces.Select(
                (face, i) =>
                    new Page(
                        face.Kind,
                        board.Add(
                            new PageButton(face.Key, face.Icon, width)
                            {
                                Place = new(Choice.X + i * (width + 14), Choice.Y, width, PageButton.High),
                                Pressed = () => SwitchSubScreen(i),
                            }
                        )
                    )
            ),
        ];
    }

    ScrollView List(CustomItemType kind)
    {
        const float bar = 40;
        var looks = LookTables.All(kind);
        var columns = looks.Length <= Few ? 4 : 5;
        var top = Choice.Y + PageButton.High + 16;
        var cell = (Room - bar - (columns - 1) * Gap) / columns;
        var grid = new Grid("Content", columns, cell, cell)
        {
            Place = new(0, 0, 0, 0) { Anchors = new(0, 0, 1, 0) },
            Gap = Gap,
            Padding = (0, 12, 0, 24),
        };
        var list = new ScrollView(
            kind.ToString(),
            grid,
            new Scrollbar("Scrollbar", "Kit/scrollbar-track", "Kit/scrollbar-thumb")
            {
                Place = new(14, 12, 20, -12) { Anchors = new(1, 0, 1, 1) },
            }
        )
        {
            Place = new(Choice.X, top, Room - bar + 6, Tab + Down - Edge - top),
        };
        list.Add(new Fade(list) { Place = new(-4, -44, 8, 44) { Anchors = new(0, 1, 1, 1) } });
        foreach (var look in looks)
            grid.Add(new CustomItemSlot(look, cell) { Pressed = () => Select(look) });
        return list;
    }
}

/// <summary>Opens one kind of look. The chosen one is golden.</summary>
sealed class PageButton : Button
{
    public const float High = 80;
    public readonly Image alert;

    public PageButton(string key, string icon, float width)
        : base(key, "Kit/segment")
    {
        var left = width < 300 ? 12 : 22;
        Children =
        [
            new Image("Icon", "Icons/" + icon) { Place = new(left, 14, 48, 48) },
            new Text("Text", Type.Heading) { Key = key, Place = new(left + 58, 10, width - left - 70, 56) },
            alert = new Image("Alert", "Kit/badge") { Place = new(width - 26, -12, 38, 38), Active = false },
        ];
    }

    public bool Chosen
    {
        set => Picture = value ? "Kit/segment-active" : "Kit/segment";
    }
}
