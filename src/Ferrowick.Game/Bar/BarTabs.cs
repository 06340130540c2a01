using static Ferrowick.BarPieces;

namespace Ferrowick;

public enum BarScreens
{
    BAR,
    RANKING,
    STALL,
}

/// <summary>The panel inside the bar, with its three pages: the hall, the ranking and the stall.</summary>
sealed class BarTabs : SceneObject
{
    const float PanelTop = 102;
    const float TabsLeft = 18;
    const float TabGap = 3;
    const float TabMargin = 12;
    const float TabIcon = 58;

    static readonly (string Name, string Key, string Icon)[] labels =
    [
        ("HallTab", "bar_tab_hall", "mug"),
        ("RankingTab", "bar_tab_ranking", "trophy"),
        ("StallTab", "bar_tab_stall", "bag"),
    ];

    public readonly Hall hall;

    readonly DuelRanking ranking;
    readonly BarStall stall;
    readonly SceneObject emptyRoom;

    /// <summary>Every tab has two looks: a button behind the panel, and a picture in front of it for when it is chosen.</summary>
    readonly Image[] unclickedButtons;
    readonly Image[] clickedButtons;
    bool afterHours;

    public BarTabs(Action<BarScreens> choose)
        : base("InsideBarArea")
    {
        var panel = BarScreenManager.PanelPlace;
        var page = BarScreenManager.PagePlace;
        var screens = Enum.GetValues<BarScreens>();
        unclickedButtons =
        [
            .. screens.Select(screen =>
                Tab(new Button(labels[(int)screen].Name, "Kit/tab-inactive") { Clicked = () => choose(screen) }, screen)
            ),
        ];
        clickedButtons = [.. screens.Select(screen => Tab(new Image("ChosenTab", "Kit/tab-active"), screen))];
        Children =
        [
            .. unclickedButtons,
            Piece("panel-tabbed", 0, PanelTop, panel.Width, panel.Height - PanelTop),
            .. clickedButtons,
            Group(
                "Pages",
                page.X,
                page.Y,
                page.Width,
                page.Height,
                hall = new(page.Width, page.Height),
                ranking = new(page.Width, page.Height),
                stall = new(page.Width, page.Height),
                emptyRoom = AfterHours(page.Width, page.Height)
            ),
        ];
    }

    public BarScreens currentScreen { get; private set; }

    static Image Tab(Image face, BarScreens screen)
    {
        var chosen = face is not Button;
        var step = MainCanvas.Wide ? 200f : 346f;
        var width = step - TabGap;
        var (_, key, icon) = labels[(int)screen];
        face.Place = new(TabsLeft + (int)screen * step, chosen ? 0 : 8, width, chosen ? 126 : 112);
        face.Add(Icon(icon, MathF.Floor((width - TabIcon) / 2), 9, TabIcon));
        face.Add(
            Words(
                key,
                (chosen ? Lettering.Tab : Lettering.TabAway) with
                {
                    Size = 26,
                },
                TabMargin,
                chosen ? 70 : 62,
                width - 2 * TabMargin,
                32
            )
        );
        return face;
    }

    /// <summary>After hours there are no other players to list. The stall never closes.</summary>
    public void Open(bool afterHours)
    {
        this.afterHours = afterHours;
        Show(BarScreens.BAR);
        Active = true;
    }

    public void Show(BarScreens screen)
    {
        currentScreen = screen;
        for (var i = 0; i < labels.Length; i++)
        {
            clickedButtons[i].Active = i == (int)screen;
            unclickedButtons[i].Active = i != (int)screen;
        }
        hall.Active = screen == BarScreens.BAR && !afterHours;
        ranking.Active = screen == BarScreens.RANKING && !afterHours;
        stall.Active = screen == BarScreens.STALL;
        emptyRoom.Active = screen != BarScreens.STALL && afterHours;
    }
}
