using SkiaSharp;

namespace Ferrowick;

/// <summary>The country with its lands, and the controls on a beam above and on two plates in the lower corners.</summary>
public sealed partial class LandScreenManager
{
    const float BeamHeight = 116;
    const float CapitalSide = 270;
    const float CapitalAboveSpot = 186;
    const float SockSide = 44;
    const float SockLeftOfSpot = 50;
    const float ShortestBeam = 2600;
    static readonly SKColor Sea = new(0x3E, 0x9B, 0xC4);
    static readonly Vector2 CountrySize = new(KingdomPicture.Across, KingdomPicture.Down);

    LandScreenManager()
        : base("LandScreenManager", new SceneObject("Map") { Place = Place.Fill })
    {
        Add(sea = new Plain("Sea", Sea) { Place = Place.Fill }).Index = 1;
        dim.Active = false;

        var capital = KingdomPicture.Spot(KingdomMap.Capital);
        landItems = [.. LandUpgradeTable.Rows.Select(land => new LandItem(this, land))];
        SceneObject[] places =
        [
            new Image("Capital", "Art/map-capital")
            {
                Place = OnMap(capital - new Vector2(CapitalSide / 2, CapitalAboveSpot), CapitalSide),
            },
            .. landItems,
        ];
        content = new SceneObject("Content")
        {
            Children =
            [
                ground = new KingdomGround { Place = Place.Fill },
                Sock(out sock),
                // What stands further down is drawn in front.
                .. places.OrderBy(place => place.Place.Anchors.W),
            ],
        };
        scrollRect = board.Add(new SceneObject("Scroll") { Place = Place.At(0.5f, 0.5f, 0, 0, 0, BeamHeight / 2), Children = [content] });
        LayOutForZoom();

        ribbon = AddHeader();
        board.Add(new MapOffers());
        var ways = board.Add(new CornerPlate("Ways", atLeft: false));
        ways.AddSeat("SkyDoor", "Icons/sky-door", "map_sky_door", SkyDoorManager.Show);
        ways.AddSeat("Recenter", "Icons/castle", "map_capital", Recenter);
    }

    /// <summary>A square of the country, in the units of its drawing. It keeps its spot at every zoom.</summary>
    public static Place OnMap(Vector2 corner, float side) => Place.Scaling(new(corner.X, corner.Y, side, side), CountrySize);

    /// <summary>The hidden thing of the map: a lost sock in the pond beside the capital.</summary>
    Button Sock(out Animator jump)
    {
        const float restingTurn = 30;
        var pond = KingdomPicture.Spot((-1, 0));
        var lost = new Button("Sock", "Icons/sock")
        {
            Place = OnMap(pond with { X = pond.X - SockLeftOfSpot }, SockSide),
            Turn = restingTurn,
            Reach = 20,
            Clicked = FindSock,
        };
        jump = lost.Attach(new Animator { Unscaled = true, ["Play"] = new(0.8f, Somersault) });
        return lost;

        void Somersault(float t)
        {
            lost.Turn = restingTurn + 360 * t;
            lost.Shift = new(0, 70 * MathF.Sin(t * MathF.PI));
        }
    }

    /// <summary>Returns the ribbon, which hides while a popup shows its own.</summary>
    Image AddHeader()
    {
        var width = Wide ? 720 : 560;
        board.Add(
            new Image("Beam", "Art/map-beam")
            {
                Place = Place.At(0.5f, 0, Math.Max(ShortestBeam, World.Current.Stage.Width), 136),
                Catches = true,
            }
        );
        board.Add(new Counter("TotalHorn", "Icons/horn", () => Hub.horns) { Place = new(24, 24, Wide ? 270 : 226, 62) });
        var banner = board.Add(new Image("Ribbon", "Kit/ribbon") { Place = Place.At(0.5f, 0, width, 106, 0, 18) });
        banner.Add(
            new Reading<int>("TotalConquered", Lettering.Title, () => Hub.TotalConqueredLands, Conquered)
            {
                Place = Across.Of(6, 76, margin: 50),
            }
        );
        board.Add(new CloseCross(Place.At(1, 0, 88, 88, -24, 12)) { Does = Close });
        return banner;
    }

    static string Conquered(int lands) =>
        Translate("Territorios/savekingdom_territory", lands).Replace("all_lands", $"{LandUpgradeTable.Rows.Count}");
}
