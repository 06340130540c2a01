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
    const float Rim = BarScreenManager.PanelRim;
    const float Top = 136;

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
        var width = panel.Width - 2 * Rim;
        var height = panel.Height - Top - 36;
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
            Piece("panel-tabbed", 0, 102, panel.Width, panel.Height - 102),
            .. clickedButtons,
            Group(
                "Pages",
                Rim,
                Top,
                width,
                height,
                hall = new(width, height),
                ranking = new(width, height),
                stall = new(width, height),
                emptyRoom = AfterHours(width, height)
            ),
        ];
    }

    public BarScreens currentScreen { get; private set; }

    static Image Tab(Image face, BarScreens screen)
    {
        var chosen = face is not Button;
        var step = MainCanvas.Wide ? 200f : 346f;
        var (_, key, icon) = labels[(int)screen];
        face.Place = new(18 + (int)screen * step, chosen ? 0 : 8, step - 3, chosen ? 126 : 112);
        face.Add(Icon(icon, step / 2 - 31, 9, 58));
        face.Add(Words(key, (chosen ? Type.Tab : Type.TabAway) with { Size = 26 }, 12, chosen ? 70 : 62, step - 27, 32));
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
