namespace Ferrowick;

/// <summary>The preview and the price panel stand left of the lists in landscape, and above them in portrait.</summary>
public sealed partial class NewCustomScreenManager
{
    const float TabHeight = 96;
    const float Margin = 34;
    const float CloseSide = 88;
    const float CloseRightOverhang = 26;
    const float CloseTopOverhang = 36;

    const float PreviewTop = TabHeight + Margin;
    const float BelowSign = 44;

    // The row that hangs over the preview's lower edge: the name sign and its button.
    const float SignLeft = Margin + 20;
    const float SignWidth = 340;
    const float SignHeight = 88;
    const float SignOverhang = 26;
    const float NameButtonSide = 90;
    const float NameButtonOverhang = 16;

    // Between the left column and the page buttons, in each layout.
    const float LandscapeColumnGap = 36;
    const float PortraitRowGap = 24;
    const float LandscapePagesTop = TabHeight + 38;
    const float PageButtonGap = 14;

    const float ListGap = 16;
    const float ListTopPadding = 12;
    const float ListBottomPadding = 24;
    const float CellGap = 20;
    const float ScrollbarGap = 14;

    /// <summary>Room right of the last column, for the dots that stick out of its cells.</summary>
    const float DotRoom = 6;

    /// <summary>A long list ends in a fade, but the last cells of a short one must keep off the frame.</summary>
    const float RoomBelowShortList = 18;

    const int LongListColumns = 4;
    const float LongListCellHeight = 240;

    /// <summary>A list no longer than this is shown whole. Its cells share the page, and so are larger.</summary>
    const int ShortListLength = 8;

    static float PanelWidth => Wide ? 1786 : 1040;
    static float PanelHeight => Wide ? 896 : 1700;
    static float TabWidth => Wide ? 318 : 300;
    static float PreviewWidth => Wide ? 626 : PanelWidth - 2 * Margin;
    static float PreviewHeight => Wide ? 590 : 580;
    static float PreviewBottom => PreviewTop + PreviewHeight;
    static float PriceTop => PreviewBottom + BelowSign;
    static float PriceHeight => Wide ? 180 : 140;
    static float PagesLeft => Wide ? Margin + PreviewWidth + LandscapeColumnGap : Margin;
    static float PagesTop => Wide ? LandscapePagesTop : PriceTop + PriceHeight + PortraitRowGap;
    static float PagesWidth => PanelWidth - PagesLeft - Margin;
    static float ListTop => PagesTop + PageButton.ButtonHeight + ListGap;
    static float ListHeight => TabHeight + PanelHeight - Margin - ListTop;

    readonly DetailTab[] tabs;
    readonly Page[][] pages;
    readonly LookPreview preview;
    readonly LookPrice price;
    readonly RoundButton nameButton;

    /// <summary>One kind of look: its button, and its list from the first time it is shown.</summary>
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
                Place = Place.At(0.5f, 0.5f, PanelWidth, PanelHeight + TabHeight, 0, Wide ? 0 : 22),
                Catches = true,
                FadesWhole = true,
            }
        )
    {
        Hides = StatsScreen.instance;
        board.Add(new Image("Panel", "Kit/panel-tabbed") { Place = new(0, TabHeight, PanelWidth, PanelHeight) });
        tabs = [Tab(Appearance, "appearance", "mirror"), Tab(Wardrobe, "wardrobe", "hanger"), Tab(Ornament, "ornament", "crown")];
        board.Add(
            new Row("Tabs")
            {
                Place = new(24, 0, 0, TabHeight),
                Gap = 12,
                Children = tabs,
            }
        );
        preview = board.Add(new LookPreview(PreviewWidth, PreviewHeight) { Place = new(Margin, PreviewTop, PreviewWidth, PreviewHeight) });

        nameButton = AddNameSign();
        price = board.Add(
            new LookPrice(PreviewWidth, PriceHeight, TryBuyItem) { Place = new(Margin, PriceTop, PreviewWidth, PriceHeight) }
        );

        pages =
        [
            AddPages(
                ("bodycolor", "skin", CustomItemType.SKIN_COLOR),
                ("hairstyle", "comb", CustomItemType.HAIR_STYLE),
                ("hairstylecolor", "dye", CustomItemType.HAIR_COLOR)
            ),
            AddPages(("skinweapon", "sword", CustomItemType.WEAPON_SKIN), ("skinarmor", "jacket", CustomItemType.ARMOR_SKIN)),
            AddPages(
                ("bord", "border", CustomItemType.BORDER),
                ("title", "title", CustomItemType.TITLES),
                ("background", "backdrop", CustomItemType.BACKGROUNDS)
            ),
        ];

        // It comes last, since the pages' buttons reach under its rim.
        board.Add(
            new CloseCross(new Place(PanelWidth + CloseRightOverhang - CloseSide, TabHeight - CloseTopOverhang, CloseSide, CloseSide))
            {
                Does = Close,
            }
        );
    }

    DetailTab Tab(int index, string key, string icon) => new(key, icon, TabWidth, TabHeight, () => SwitchScreen(index));

    /// <summary>The sign with the player's name, and the round button on its end that opens the name screen.</summary>
    RoundButton AddNameSign()
    {
        var signBottom = PreviewBottom + SignOverhang;
        board.Add(
            new Image("NameSign", "Kit/sign")
            {
                Place = new(SignLeft, signBottom - SignHeight, SignWidth, SignHeight),
                Children =
                [
                    new Reading<string>("Name", Lettering.Main with { Size = 38 }, () => Hub.ShownName, name => name)
                    {
                        Place = new(24, 8, 240, 62),
                    },
                ],
            }
        );
        var buttonLeft = SignLeft + SignWidth + NameButtonOverhang - NameButtonSide;
        return board.Add(
            new RoundButton("NameButton", "Icons/quill", NameButtonSide)
            {
                Place = new(buttonLeft, signBottom - NameButtonSide, NameButtonSide, NameButtonSide),
                Opens = ShowCustomName,
            }
        );
    }

    /// <summary>The pages of one tab, whose buttons share the row above the list.</summary>
    Page[] AddPages(params (string Key, string Icon, CustomItemType Kind)[] kinds)
    {
        var width = (PagesWidth + PageButtonGap) / kinds.Length - PageButtonGap;
        List<Page> added = [];
        foreach (var (index, (key, icon, kind)) in kinds.Index())
        {
            var button = new PageButton(key, icon, width)
            {
                Place = new(PagesLeft + index * (width + PageButtonGap), PagesTop, width, PageButton.ButtonHeight),
                Does = () => SwitchSubScreen(index),
            };
            added.Add(new(kind, board.Add(button)));
        }
        return [.. added];
    }

    ScrollView MakeList(CustomItemType kind)
    {
        var count = LookTables.All(kind).Length;
        return count <= ShortListLength ? ShortList(kind, count) : LongList(kind);
    }

    /// <summary>Its cells fill the page.</summary>
    ScrollView ShortList(CustomItemType kind, int count)
    {
        var height = ListHeight - RoomBelowShortList;
        var (columns, rows) = ShortListShape(count);
        var cell = new Vector2(Arrangement.Share(PagesWidth, columns, CellGap), Arrangement.Share(height - ListTopPadding, rows, CellGap));
        return List(kind, new(PagesLeft, ListTop, PagesWidth + DotRoom, height), columns, cell, bottomPadding: 0);
    }

    ScrollView LongList(CustomItemType kind)
    {
        var width = PagesWidth - ScrollbarGap - ListEdges.ScrollbarWidth;
        var cellWidth = Arrangement.Share(width - DotRoom, LongListColumns, CellGap);
        return List(
            kind,
            new(PagesLeft, ListTop, width, ListHeight),
            LongListColumns,
            new(cellWidth, LongListCellHeight),
            ListBottomPadding
        );
    }

    ScrollView List(CustomItemType kind, Place place, int columns, Vector2 cell, float bottomPadding)
    {
        var cells = LookTables.All(kind).Select(look => new CustomItemSlot(look, cell.X, cell.Y) { Does = () => Choose(look) });
        var grid = new Grid("Content", columns, cell.X, cell.Y)
        {
            Place = new(0, 0, 0, 0) { Anchors = new(0, 0, 1, 0) },
            Gap = CellGap,
            Padding = (0, ListTopPadding, 0, bottomPadding),
            Children = [.. cells],
        };
        if (kind.IsOutfit())
        {
            var width = columns * (cell.X + CellGap) - CellGap;
            grid.Padding = grid.Padding with { Top = ListTopPadding + OutfitOfLevelCell.StripHeight + CellGap };
            grid.Add(
                new OutfitOfLevelCell(width)
                {
                    Place = new(0, ListTopPadding, width, OutfitOfLevelCell.StripHeight),
                    Does = WearOutfitOfLevel,
                }
            );
        }
        var list = new ScrollView(kind.ToString(), grid, ListEdges.Scrollbar(ScrollbarGap, ListTopPadding)) { Place = place };
        list.AddFade();
        return list;
    }

    /// <summary>Three titles are broad ribbons, one below the other. The others stand in two rows.</summary>
    static (int Columns, int Rows) ShortListShape(int looks) => looks <= 3 ? (1, looks) : ((looks + 1) / 2, 2);
}

/// <summary>Opens the list of one kind of look. The button of the open list is golden.</summary>
sealed class PageButton : Button
{
    public const float ButtonHeight = 80;

    const float Padding = 12;
    const float IconSide = 48;
    const float IconGap = 10;
    const float DotSide = 38;
    const float DotOverhang = 12;

    public readonly Image alert;

    public PageButton(string key, string icon, float width)
        : base(key, "Kit/segment")
    {
        var words = new Text("Text", Lettering.Heading with { Align = Align.Centre })
        {
            Key = key,
            Place = Across.Between(left: Padding + IconSide + IconGap, right: Padding, y: 10, height: 56),
        };
        Children =
        [
            words,
            new Image("Icon", "Icons/" + icon) { Components = [new LeadingIcon(words, IconSide, IconGap)] },
            alert = new Dot { Place = new(width + DotOverhang - DotSide, -DotOverhang, DotSide, DotSide) },
        ];
    }

    public bool Chosen
    {
        set => Picture = value ? "Kit/segment-active" : "Kit/segment";
    }
}
