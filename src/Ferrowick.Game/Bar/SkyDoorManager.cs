using static Ferrowick.BarPieces;

namespace Ferrowick;

/// <summary>A door in the sky that counts knocks. Behind it live the Void Lords.</summary>
public sealed class SkyDoorManager : Screen<SkyDoorManager>
{
    const float Side = 1080;
    const float TitleMargin = 100;
    const float DoorWidth = 800;
    const float DoorHeight = 720;
    const float PanelWidth = 860;
    const float PanelMargin = 34;
    const float CountsLeft = 122;
    const int KnocksToLookIn = 10_000;

    /// <summary>The text above the door and the counts below it are shown only to a player who owns this land.</summary>
    const string LandOfTheDoor = "t_heroi_000000163";

    readonly Image sky;
    readonly SceneObject door;
    readonly SceneObject counts;
    readonly Text unknownTxt;
    readonly Text knockDoorTxt;
    readonly Text knownVastLordsTxt;
    readonly Image lord;
    readonly Button lookIn;

    public static void Show()
    {
        Hub.Calls.Sound(Sfx.Press);
        if (instance is not null)
            return;
        Open(new SkyDoorManager());
        Hub.Calls.Sound("doorOpen");
    }

    SkyDoorManager()
        : base("SkyDoorManager", new SceneObject("Base") { Place = Place.At(0.5f, 0.5f, Side, Side) })
    {
        sky = Add(new Image("Sky", "Art/sky-high") { Place = Place.Fill });
        sky.Index = board.Index;
        unknownTxt = board.Add(
            Words("sky_door_somebody_home", Lettering.Button with { Size = 38 }, TitleMargin, Wide ? 20 : -30, Side - 2 * TitleMargin, 60)
        );
        door = board.Add(
            Group(
                "SkyDoor",
                (Side - DoorWidth) / 2,
                92,
                DoorWidth,
                DoorHeight,
                Picture("Art/sky-door", 0, 0, DoorWidth, DoorHeight),
                Words("sky_door_mat", Lettering.Step with { Size = 34, Colour = Lettering.Cream }, 280, 608, 240, 46),
                new Button("Knock") { Place = new(200, 50, 400, 530), Touched = KnockDoor }
            )
        );
        counts = board.Add(
            Piece(
                "panel-dark",
                (Side - PanelWidth) / 2,
                Wide ? 816 : 1060,
                PanelWidth,
                236,
                Icon("power", PanelMargin, 22, 72),
                knockDoorTxt = Blank("Knocks", Lettering.Counter with { Size = 44 }, CountsLeft, 22, 700, 72),
                new Plain("Line", DarkLine) { Place = new(PanelMargin, 104, PanelWidth - 2 * PanelMargin, 4) },
                lord = Picture(VastoLord.InOrder[0].Avatar, 30, 124, 80, 80),
                knownVastLordsTxt = Blank("KnownLords", Lettering.Counter with { Colour = Lettering.Lilac }, CountsLeft, 122, 430, 84),
                lookIn = Push("LookIn", "sky_door_look_in", "green", new(570, 118, 260, 96), VastoLordScreenManager.Show, 38)
            )
        );
        sky.Add(new CloseCross(CloseCross.InTheCorner) { Does = Close });
        UpdateTxts();
    }

    void UpdateTxts()
    {
        unknownTxt.Active = counts.Active = Hub.allBuyedLandUpgrades.ContainsKey(LandOfTheDoor);
        knockDoorTxt.Value = Translate("knock_on_door", MainBehaviour.InFull(Hub.KnockDoor), MainBehaviour.InFull(KnocksToLookIn));
        var answered = Hub.KnockDoor >= KnocksToLookIn;
        lookIn.Active = answered;
        lord.Grey = !answered;
        knownVastLordsTxt.Value = answered
            ? Translate("unknown_vast_lords", Hub.defeatedVastoLords.Count, VastoLord.Rows.Count)
            : Translate("sky_door_keep_knocking");
    }

    void KnockDoor()
    {
        Hub.Calls.Sound("knockDoor");
        Hub.KnockDoor++;
        MainCanvas.instance!.ShowDamageAndTouch(1, World.Current.Input.Pointer, isCritical: false, Orders.OverLands);
        if (Hub.effectsState)
            door.Move(0.08f, t => door.Scale = new(1, t < 1 ? 0.98f : 1));
        UpdateTxts();
    }

    protected override void OnFrame() => sky.Opacity = board.Opacity;

    protected override void OnClosing()
    {
        Hub.Calls.Sound(Sfx.Press);
        Hub.Calls.Sound("doorOpen");
    }
}
