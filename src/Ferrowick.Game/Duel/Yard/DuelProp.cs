/*
 * Lists the pictures that can appear in a duel, each with the width and height it has beside a
 * full-size duellist. The path of a picture and its size stay together in one immutable record, so
 * code that paints it beforehand and code that shows it later agree on both. Size multiplies the
 * measures by the zoom of the yard, Times makes a larger or smaller variant, and At turns the
 * record into a new image that the caller adds to a layer. The fixed props are shared, while those
 * of wings and pets are made on each call from a tag or name.
 */
namespace Ferrowick;

/// <summary>
/// A drawing that appears in a duel, and its size beside a duellist of full size. All are drawn for the side that faces right.
/// </summary>
public sealed record DuelProp(string Picture, float Width, float Height)
{
    // csharpier-ignore-start
    public static readonly DuelProp Bleed      = Art("bleed",      330,  286);
    public static readonly DuelProp Boot       = Art("boot",       620, 1400);
    public static readonly DuelProp Bow        = Art("bow",        289,  221);
    public static readonly DuelProp Bricks     = Art("bricks",     240,  240);
    public static readonly DuelProp Cat        = Art("cat",        418,  361);
    public static readonly DuelProp Combo      = Art("combo",      206,  206);
    public static readonly DuelProp Cone       = Art("cone",       630,  900);
    public static readonly DuelProp Counter    = Art("counter",    289,  221);
    public static readonly DuelProp Curtain    = Art("curtain",    520,  520);
    public static readonly DuelProp Cut        = Art("cut",        320,  320);
    public static readonly DuelProp Dizzy      = Art("dizzy",      260,  110);
    public static readonly DuelProp Dust       = Art("dust",       260,  130);
    public static readonly DuelProp Egg        = Art("egg",        576,  576);
    public static readonly DuelProp FairBell   = Art("fair-bell",  240,  240);
    public static readonly DuelProp Fish       = Art("fish",       280,  220);
    public static readonly DuelProp Glass      = Art("glass",      320,  340);
    public static readonly DuelProp Grudge     = Art("grudge",     304,  240);
    public static readonly DuelProp Gust       = Art("gust",       294,  238);
    public static readonly DuelProp Heal       = Art("heal",       560,  588);
    public static readonly DuelProp Lid        = Art("lid",        300,  340);
    public static readonly DuelProp OneMore    = Art("one-more",   240,  240);
    public static readonly DuelProp Pan        = Art("pan",        380,  380);
    public static readonly DuelProp Pickaxe    = Art("pickaxe",    300,  300);
    public static readonly DuelProp Pie        = Art("pie",        240,  240);
    public static readonly DuelProp Pillow     = Art("pillow",     240,  240);
    public static readonly DuelProp Plaster    = Art("plaster",    240,  260);
    public static readonly DuelProp Potion     = Art("potion",     270,  306);
    public static readonly DuelProp Quake      = Art("quake",      820,  260);
    public static readonly DuelProp Rosette    = Art("rosette",    240,  240);
    public static readonly DuelProp Rubies     = Art("rubies",     525,  475);
    public static readonly DuelProp Screw      = Art("screw",      300,  320);
    public static readonly DuelProp Shadow     = Art("shadow",     300,   64);
    public static readonly DuelProp Shards     = Art("shards",     352,  352);
    public static readonly DuelProp Slashes    = Art("slashes",    494,  418);
    public static readonly DuelProp Slippers   = Art("slippers",   234,   99);
    public static readonly DuelProp Speed      = Art("speed",      420,  240);
    public static readonly DuelProp Splat      = Art("splat",      320,  320);
    public static readonly DuelProp Stink      = Art("stink",      550,  575);
    public static readonly DuelProp Stitches   = Art("stitches",   380,  340);
    /// <summary>
    /// The field and its picture have different names here: this one draws Art/duel-tally.
    /// </summary>
    public static readonly DuelProp Strokes    = Art("tally",      342,  216);
    public static readonly DuelProp Swing      = Art("swing",      360,  440);
    public static readonly DuelProp Tray       = Art("tray",       228,   95);
    public static readonly DuelProp Understudy = Art("understudy", 320,  352);
    /// <summary>
    /// Its picture is Art/duel-weight, so a search for the field's name will not find the file.
    /// </summary>
    public static readonly DuelProp IronWeight = Art("weight",     240,  240);
    /// <summary>
    /// The two stars call the constructor themselves because their pictures begin with Art/fx-, and
    /// Art would put Art/duel- in front.
    /// </summary>
    public static readonly DuelProp Star       = new("Art/fx-hit",      200, 200);
    public static readonly DuelProp RedStar    = new("Art/fx-critical", 260, 260);
    // csharpier-ignore-end

    public static DuelProp Projectile(string wingTag) => new("Images/UI/Wings/Projectiles/" + wingTag, 280, 120);

    /// <summary>
    /// The tag is that of the duellist who shot, not of the one who is struck, so the hit matches
    /// the projectile that caused it. Its path begins with UI, unlike that of the projectile.
    /// </summary>
    public static DuelProp ProjectileHit(string wingTag) => new("UI/ProjectileHitEffect_" + wingTag, 280, 280);

    /// <summary>
    /// The path comes from Duel.PetPicture. The square of 200 matches the full size of the pet that
    /// rides on the tray.
    /// </summary>
    public static DuelProp Pet(string petName) => new(Duel.PetPicture(petName), 200, 200);

    /// <summary>
    /// Puts the common beginning before a short name: "bleed" becomes Art/duel-bleed. A picture
    /// stored elsewhere needs the constructor instead.
    /// </summary>
    static DuelProp Art(string name, float width, float height) => new("Art/duel-" + name, width, height);

    /// <summary>Its size in the ring of this layout.</summary>
    public Vector2 Size => new Vector2(Width, Height) * DuelYard.Zoom;

    /// <summary>
    /// One factor for both sides keeps the proportions, and the shared prop stays as it was because
    /// a new record is returned. Shadow with a factor of 2.2 goes from 300 by 64 to 660 by 140.8,
    /// before the zoom.
    /// </summary>
    public DuelProp Times(float factor) => new(Picture, Width * factor, Height * factor);

    /// <summary>A new picture of it with its middle at a point; y points up.</summary>
    public Image At(Vector2 point, bool mirrored) =>
        new(Picture, Picture)
        {
            Place = Motion.Around(Size.X, Size.Y),
            Shift = point,
            Mirrored = mirrored,
        };
}
