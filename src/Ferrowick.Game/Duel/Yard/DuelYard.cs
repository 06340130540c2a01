using SkiaSharp;
using static Ferrowick.YardPicture;

namespace Ferrowick;

/// <summary>
/// The place of a duel: the yard with its crowd and its goose, the light, and the layers on which the fight is played.
/// All layers have their corner on the ground in the middle of the ring, so that a <see cref="SceneObject.Shift"/> is a place in the ring.
/// </summary>
public sealed class DuelYard : SceneObject
{
    /// <summary>The hardest shake, and so the room that the picture needs beyond the screen's edges.</summary>
    public const float HardestShake = 24;

    /// <summary>The crowd has two pictures, and shows each for so long while it cheers.</summary>
    const float Hop = 0.2f;

    const float RefereeAboveGallery = 40;
    const float FrontRowHeight = 400;
    const float RollSeconds = 0.6f;

    public static readonly SKColor Night = new(0x20, 0x14, 0x4A);

    /// <summary>Under the fighters: light, pets, and what lies on the ground.</summary>
    public readonly SceneObject ground = Layer("Ground");
    public readonly SceneObject fighters = Layer("Fighters");
    public readonly SceneObject effects = Layer("Effects");
    public readonly SceneObject words = Layer("Words");

    readonly SceneObject scenery;
    readonly SceneObject light = new("Light") { Place = Place.Fill };
    readonly Image crowd;
    readonly Figure referee;
    SceneObject? parlour;
    float cheersFor;

    public DuelYard()
        : base("Yard")
    {
        Place = Place.Fill;
        crowd = Backdrop(Mood.Calm);
        referee = new Figure("Referee", "Yard referee")
        {
            Patient = true,
            Canvas = 136,
            Place = Place.At(0.5f, 0.5f, 0, 0, 0, GroundBelowMiddle(Wide) - Grown * (Ground - Gallery + RefereeAboveGallery)),
        };
        var night = new Plain("Night", Night) { Place = Place.Inside(-HardestShake) };
        scenery = new SceneObject("Scenery") { Place = Place.Fill, Children = [night, crowd, referee] };
        Children = [scenery, light, ground, fighters, effects, FrontRow(), words];
    }

    static bool Wide => MainCanvas.Wide;

    /// <summary>How much larger the yard is drawn in a window that is wider than its drawings.</summary>
    static float Grown => Math.Max(1, World.Current.Stage.Width / Side);

    /// <summary>How far from the middle a duellist rests.</summary>
    public static float Rest => Wide ? 410 : 240;

    /// <summary>How large everything in the ring is drawn.</summary>
    public static float Zoom => Wide ? 0.94f : 0.8f;

    /// <summary>Nothing but the night can be seen yet.</summary>
    public bool IsAwaited => crowd.IsAwaited;

    /// <summary>The size of a picture of the whole yard.</summary>
    public Vector2 BackdropSize => crowd.Size;

    public static Image Backdrop(Mood mood) => new(mood.ToString(), YardPicture.Name(mood)) { Place = Place.Inside(-HardestShake) };

    public static SceneObject Layer(string name) => new(name) { Place = Place.At(0.5f, 0.5f, 0, 0, 0, GroundBelowMiddle(Wide)) };

    /// <summary>The backs of those in the first row, at the lower edge of the screen.</summary>
    public static Image FrontRow() =>
        new("FrontRow", "Art/duel-front")
        {
            Place = Place.At(0.5f, 1, Grown * Side, Grown * FrontRowHeight, 0, Wide ? Grown * FrontRowHeight / 2 : 0),
        };

    public void Cheer(float seconds)
    {
        cheersFor = Math.Max(cheersFor, seconds);
        referee.Play("cheer");
    }

    protected override void OnFrame()
    {
        cheersFor = Math.Max(0, cheersFor - World.Current.Game.Delta);
        crowd.Picture = Name(cheersFor % (2 * Hop) > Hop / 2 ? Mood.Cheering : Mood.Calm);
    }

    /// <summary>Nothing shakes for a player who has switched the effects off.</summary>
    public void Shake(float units)
    {
        if (Hub.effectsState)
            this.Animate(0.3f, t => Shift = new Vector2(Motion.Wave(t, 0.3f), Motion.Wave(t, 0.22f)) * units * (1 - t));
    }

    /// <summary>Darkens the yard. Answers with the layer that lies over the darkness and behind the fighters.</summary>
    public SceneObject Dim()
    {
        light.Add(new Plain("Dim", Night.WithAlpha(190)) { Place = Place.Inside(-HardestShake) });
        light.Animate(0.2f, t => light.Opacity = t);
        return light;
    }

    // A duellist's domain

    /// <summary>Wallpaper rolls down over the yard, which becomes the parlour of a duellist, with his likeness on the wall.</summary>
    public void RollDownParlour(string owner)
    {
        // The upper edges of the two things on the wall, in the yard's square.
        const float LikenessTop = 700;
        const float SamplerTop = 1000;
        parlour?.Destroy();
        var wall = Layer("Wall");
        var likeness = wall.Add(
            new Image("Frame", "Art/duel-frame")
            {
                Place = new(-130, LikenessTop - Ground, 260, 300),
                Pivot = new(0.5f, 1),
                Children = [new Image("Likeness", "portrait " + owner) { Place = new(55, 91, 150, 150) }],
            }
        );
        wall.Add(
            new Image("Sampler", "Kit/row")
            {
                Place = new(-150, SamplerTop - Ground, 300, 70),
                Children = [new Text("Rule", Lettering.Step with { Size = 30 }) { Key = "duel_house_rule", Place = Place.Inside(12) }],
            }
        );
        var room = new SceneObject("Room") { Children = [Backdrop(Mood.Parlour), wall] };
        var roll = parlour = Add(new SceneObject("Parlour") { Clips = true, Children = [room] });
        roll.Index = scenery.Index + 1;
        roll.Animate(RollSeconds, t => Unroll(roll, Ease.Out(t)), () => scenery.Active = parlour != roll);
        likeness.Animate(3, t => likeness.Turn = 12 * (1 - t) * Motion.Wave(t, 0.3f));
    }

    public void RollUpParlour()
    {
        if (parlour is not { } roll)
            return;
        parlour = null;
        scenery.Active = true;
        roll.Animate(RollSeconds, t => Unroll(roll, 1 - Ease.In(t)), roll.Destroy);
    }

    /// <summary>The roll shows the upper part of the room, which itself stays where it is.</summary>
    static void Unroll(SceneObject roll, float part)
    {
        const float Edge = HardestShake;
        var screen = new Vector2(World.Current.Stage.Width, World.Current.Stage.Height);
        var whole = part >= 1;
        roll.Clips = !whole;
        roll.Place = whole ? Place.Fill : new(-Edge, -Edge, screen.X + 2 * Edge, (screen.Y + 2 * Edge) * part);
        roll.Children[0].Place = whole ? Place.Fill : new(Edge, Edge, screen.X, screen.Y);
    }
}
