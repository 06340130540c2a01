using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>The street with the bar's door, the bounty board and the rats. It is wider than the view and is dragged sideways.</summary>
public sealed class BarStreet : SceneObject
{
    public const float DoorMiddle = 720;

    const float Across = 1500;
    const float Down = 1080;
    const float DoorTop = 568;
    const float DoorWidth = 204;
    const float DoorHeight = 238;

    const float GuardRightOfDoor = 6;
    const float SignWidth = 452;
    const float SignMargin = 30;
    const float EnterWidth = 340;
    const float BoardWidth = 340;
    const float BoardHeight = 400;
    const float BoardRoofHeight = 90;

    // How fast the layers move with a drag.
    const float SkySpeed = 0.5f;
    const float ForegroundSpeed = 1.15f;

    const float WheelStep = 90;
    const float ArrowAboveEdge = 170;

    // The offer buttons stand in two columns under the round buttons of the corner.
    const float ButtonsLeft = 34;
    const float ButtonsTop = 20;
    const float ButtonStep = 138;
    const float OffersTop = 156;
    const float OfferRowStep = 130;

    /// <summary>Once the street is dragged this share of its way, the board is out of sight and an arrow leads back to its news.</summary>
    const float BoardOutOfSight = 0.2f;
    const int TouchesForSecretChest = 20;
    const int ChampionOffers = 4;

    // Walking in, in seconds: the door swings, then the street grows around it and fades.
    const float DoorSwings = 0.25f;
    const float StreetFades = 0.35f;
    const float BeforeDoorCloses = 0.1f;

    const float WayToBoardSeconds = 0.5f;
    const float OfferCheckPeriod = 1;

    /// <summary>The share by which the street has grown around the door when it has faded.</summary>
    const float StreetGrows = 0.3f;

    readonly SceneObject content;
    readonly Image sky;
    readonly Button door;
    readonly SceneObject guard;
    readonly SceneObject missionBoard;
    readonly Image alertBoard;
    readonly RoundButton alertBoardBox;
    readonly Rats rats = new();
    readonly RoundButton[] championTreasureButtons;

    Routine? walking;
    int touchCount;

    public BarStreet(Action enter)
        : base("Street")
    {
        Place = BarScreenManager.ScenePlace;
        Catches = true;
        var lift = MainCanvas.Wide ? 0 : 50;
        Children =
        [
            content = Group(
                "BarBG",
                0,
                -lift,
                Across,
                Down,
                sky = Sky(),
                Houses(),
                door = new Button("PivotDoor", "Art/bar-door")
                {
                    Place = DoorPlace,
                    Pivot = new(0, 0.5f),
                    Travel = 0,
                    Touched = () => Hub.Calls.Sound("knockDoor"),
                    Clicked = enter,
                },
                Sign(),
                Standing("Saddled boar", 1330, 868, 250, mirrored: true),
                missionBoard = Group(
                    "MissionBoard",
                    76,
                    446,
                    BoardWidth,
                    BoardHeight,
                    Picture("Art/bar-board", 0, 0, BoardWidth, BoardHeight),
                    Piece("sign", 62, 290, 216, 72, Words("bar_bounties", Lettering.Label with { Size = 30 }, 18, 12, 180, 48)),
                    new Button("Roof") { Place = new(0, 0, BoardWidth, BoardRoofHeight), Clicked = MissionBoardTouch },
                    new Button("Bounties") { Place = new(20, BoardRoofHeight, 300, 276), Clicked = ShowBountyBoard },
                    alertBoard = Mark(296, 62)
                ),
                guard = Standing("Bar guard", DoorMiddle + GuardRightOfDoor, 872, 340),
                rats,
                Push("Enter", "enter", "green", new(DoorMiddle - EnterWidth / 2, 896, EnterWidth, 118), enter, 48, "door")
            ),
            Round("Seasons", "podium", "bar_seasons", ButtonsLeft, ButtonsTop, () => Press(SeasonboardScreenManager.Show)),
            Round("Heropedia", "book", "bar_heropedia", ButtonsLeft + ButtonStep, ButtonsTop, () => Press(HeropediaScreenManager.Show)),
            .. championTreasureButtons = [.. Enumerable.Range(1, ChampionOffers).Select(OfferButton)],
            alertBoardBox = Round("ToTheBoard", "back", "bar_bounties", ButtonsLeft, Place.Height - ArrowAboveEdge, GoToBountyBoard),
        ];
        alertBoardBox.alert.Active = true;
        Offset = MainCanvas.Wide ? 0 : 52;
    }

    static Place DoorPlace => new(DoorMiddle - DoorWidth / 2, DoorTop, DoorWidth, DoorHeight);

    static Image Sky() => Picture("Art/bar-sky", 0, 0, Across, Down);

    static Image Houses() => Picture("Art/bar-street", 0, 0, Across, Down);

    static Image Sign() =>
        Piece(
            "sign",
            DoorMiddle - SignWidth / 2,
            446,
            SignWidth,
            100,
            Words("bar_name", Lettering.Title with { Size = 40, Colour = Lettering.Sand }, SignMargin, 18, SignWidth - 2 * SignMargin, 66)
        );

    /// <summary>The front of the bar as a mere picture, for a window in a popup.</summary>
    public static SceneObject Backdrop(float x, float y) =>
        Group("BarBG", x, y, Across, Down, Sky(), Houses(), new Image("Door", "Art/bar-door") { Place = DoorPlace }, Sign());

    static void Press(Action open)
    {
        Hub.Calls.Sound(Sfx.Press);
        open();
    }

    public void ShowGuard(bool shown) => guard.Active = shown;

    // Dragging the street sideways

    float Longest => Across - Place.Width;

    /// <summary>How far the view has moved to the right.</summary>
    public float Offset
    {
        get;
        private set
        {
            field = Math.Clamp(value, 0, Longest);
            content.Shift = new(-field, 0);
            sky.Shift = new(field * (1 - SkySpeed), 0);
            rats.Shift = new(field * (1 - ForegroundSpeed), 0);
            SetBoardAlerts(alertBoard.Active);
        }
    }

    protected override void OnDragged(Vector2 by) => Offset -= by.X;

    protected override void OnFrame()
    {
        var input = World.Current.Input;
        if (input.Rolled != 0 && World.Current.Stage.At(input.Pointer)?.Above<BarStreet>() == this)
            Offset -= input.Rolled * WheelStep;
    }

    // Through the door

    public void WalkIn()
    {
        Touchable = false;
        Walk(Steps());

        IEnumerator<Wait> Steps()
        {
            yield return Wait.For(this.Move(DoorSwings, t => OpenDoor(Ease.Out(t))));
            yield return Wait.For(this.Move(StreetFades, Fade));
            Active = false;
        }
    }

    public void WalkOut(Action arrived)
    {
        Active = true;
        Walk(Steps());

        IEnumerator<Wait> Steps()
        {
            After(World.Current.Real, BeforeDoorCloses, () => Hub.Calls.Sound("doorClose"));
            yield return Wait.For(this.Move(StreetFades, t => Fade(1 - t)));
            arrived();
            yield return Wait.For(this.Move(DoorSwings, t => OpenDoor(1 - Ease.Out(t))));
            Touchable = true;
        }
    }

    void Walk(IEnumerator<Wait> steps)
    {
        walking?.Stop();
        walking = Start(steps);
    }

    void OpenDoor(float part) => door.Scale = new(1 - 0.9f * part, 1);

    void Fade(float part)
    {
        Opacity = 1 - part;
        content.Pivot = new(DoorMiddle / Across, 1 - (DoorTop + DoorHeight / 2) / Down);
        content.Scale = new(Hub.effectsState ? 1 + StreetGrows * part : 1);
    }

    // The champions' offers

    static string OfferId(int number) => $"champion_treasure_{number}";

    static RoundButton OfferButton(int number)
    {
        var button = Round($"ChampionTreasure{number}", "treasure-champion", null, 0, 0, () => PromoScreenManager.Show(OfferId(number)));
        button.Add(Blank("Prize", Lettering.Label, -20, 84, 136, 36, Translate("bar_offer", number)));
        var timer = new OfferTimer(OfferId(number), Lettering.Chip with { Size = 21, Align = Align.Centre }) { Place = Place.Fill };
        button.Add(new Pill("TimeLeft") { Place = new(-4, 62, 104, 26), Children = [timer] });
        button.Active = false;
        return button;
    }

    protected override void OnEnabled()
    {
        CheckPromos();
        Every(OfferCheckPeriod, OfferCheckPeriod, CheckPromos);
    }

    /// <summary>Shows a button for each running offer, without gaps between them.</summary>
    void CheckPromos()
    {
        var shown = 0;
        foreach (var (i, button) in championTreasureButtons.Index())
        {
            button.Active = Hub.IsOnOffer(OfferId(i + 1));
            button.Place = button.Place with { X = ButtonsLeft + shown % 2 * ButtonStep, Y = OffersTop + shown / 2 * OfferRowStep };
            if (button.Active)
                shown++;
        }
    }

    // The bounty board

    public void SetBoardAlerts(bool state)
    {
        alertBoard.Active = state;
        alertBoardBox.Active = state && Offset / Longest >= BoardOutOfSight;
    }

    void ShowBountyBoard()
    {
        BountyBoard.MarkSeen();
        SetBoardAlerts(false);
        BountyBoardScreen.Show();
    }

    void GoToBountyBoard()
    {
        Hub.Calls.Sound(Sfx.Press);
        var from = Offset;
        this.Move(WayToBoardSeconds, t => Offset = from * (1 - Ease.Out(t)));
    }

    /// <summary>Enough taps on the board's roof give a secret chest, once in a save.</summary>
    void MissionBoardTouch()
    {
        missionBoard.Wobble();
        touchCount++;
        if (touchCount < TouchesForSecretChest || Hub.secretChestInMissionBoard)
            return;
        Hub.secretChestInMissionBoard = true;
        Hub.Recieve("bau_lendario", 1);
        FirebaseManager.instance!._SendSecretChest();
    }
}
