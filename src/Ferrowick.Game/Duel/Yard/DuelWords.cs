using SkiaSharp;

namespace Ferrowick;

/// <summary>What is written over one duellist: numbers, calls such as "MISS", the combo count, and the names of his talents.</summary>
public sealed class DuelWords(DuelFighter fighter) : SceneObject("Words")
{
    // A number or a call rises so far in its life, and is gone.
    const float Life = 1;
    const float Rise = 90;

    /// <summary>About how wide a digit is, as a share of the size of its letters.</summary>
    const float DigitWidth = 0.6f;

    const float ComboWidth = 200;
    const float ComboStays = 0.9f;
    const float RibbonStays = 1.2f;

    /// <summary>Seconds for which a ribbon can be read before the next one may take its place.</summary>
    const float RibbonAtLeast = 0.7f;

    static readonly SKColor Called = new(0xBF, 0xE6, 0xF7);

    /// <summary>Quick numbers take these places in turn, so that each can be read. A sixth replaces the first.</summary>
    static readonly Vector2[] places = [new(120, 400), new(-140, 330), new(190, 500), new(-110, 450), new(-60, 220)];

    readonly SceneObject?[] numbers = new SceneObject?[places.Length];
    readonly Queue<(string Talent, Action Named)> talents = [];
    int nextPlace;
    SceneObject? call;
    SceneObject? combo;
    SceneObject? ribbon;

    /// <summary>The layer for the ribbons. Without one they lie among the other words.</summary>
    public SceneObject? Names { private get; set; }

    static float Zoom => DuelYard.Zoom;

    /// <param name="amount">A negative one is a heal.</param>
    /// <param name="source">The picture of where it comes from, or "".</param>
    public void ShowDamage(int amount, bool critical, string source)
    {
        var style = Lettering.Reward with { Size = (critical ? 116 : 80) * Zoom, Rim = (critical ? 9 : 7) * Zoom };
        if (amount < 0 || critical)
            style = style with { Colour = amount < 0 ? Lettering.Mint : Lettering.Critical.Colour };
        var words = amount < 0 ? $"+{-(long)amount}" : MainBehaviour.FormatNumber(amount, true, true);
        var number = Written("Damage", style, words);
        if (source.Length > 0)
        {
            var size = SourceSize(source);

            var left = words.Length * style.Size * DigitWidth / 2 + size / 2;
            number.Add(new Image("Icon", source) { Place = Motion.Around(size, size), Shift = new(-left, 8) });
        }

        if (numbers.All(old => old is null or { Destroyed: true }))
            nextPlace = 0;
        var place = nextPlace++ % places.Length;
        numbers[place]?.Destroy();
        numbers[place] = Float(number, fighter.Point(places[place].X, places[place].Y));
    }

    public static float SourceSize(string source) => (source.Contains("Pets") ? 130 : 84) * Zoom;

    /// <summary>A miss, a block or a counter, in one word.</summary>
    public void Call(string word)
    {
        call?.Destroy();
        var style = Lettering.Reward with { Size = 72 * Zoom, Rim = 7 * Zoom, Colour = Called };

        // The two call at the same place when they stand face to face.
        // So one begins where the other's word ends, and both stay below the numbers.
        call = Float(Written("Call", style, word), fighter.Point(190, fighter.Mirrored ? 290 : 130));
    }

    static SceneObject Written(string name, TextStyle style, string words) =>
        new(name) { Children = [new Text("Value", style) { Value = words, Place = Motion.Around(520, style.Size * 1.5f) }] };

    SceneObject Float(SceneObject words, Vector2 from)
    {
        Add(words)
            .Animate(
                Life,
                t =>
                {
                    words.Scale = new(Motion.Popping(t * Life / 0.1f));
                    words.Shift = from + new Vector2(0, Rise * Zoom * Ease.Out(t));
                    words.Opacity = Math.Min(1, (1 - t) / 0.2f);
                },
                words.Destroy
            );
        return words;
    }

    /// <summary>How many blows have landed on him in this round.</summary>
    public void ShowCombo(int count)
    {
        HideCombo();
        var digits = Lettering.Reward with { Size = 116 * Zoom, Rim = 8 * Zoom };
        var label = Lettering.Main with { Size = 44 * Zoom };
        var badge = new SceneObject("HitAnim")
        {
            Shift = MainCanvas.Wide ? fighter.Point(-350, 520) : fighter.Point(90, 780),
            Children =
            [
                DuelProp.Combo.At(default, mirrored: false),
                new Text("Hit", digits)
                {
                    Value = $"{count}",
                    Place = Motion.Around(ComboWidth, 170),
                    Shift = new(0, 12 * Zoom),
                },
                new Text("Hits", label)
                {
                    Key = count == 1 ? "duel_hit" : "duel_hits",
                    Place = Motion.Around(ComboWidth, 66),
                    Shift = new(0, -66 * Zoom),
                },
            ],
        };
        var tilt = count % 2 == 0 ? -16 : 16;
        combo = Add(badge);
        badge.PopAndFade(ComboStays, age => badge.Turn = tilt * Motion.ThereAndBack(age / 0.3f));
    }

    public void HideCombo() => combo?.Destroy();

    /// <summary>Names a talent that works just now. Talents that work in the same blow are named one after the other.</summary>
    /// <param name="named">What else is shown together with its ribbon.</param>
    public void ShowTalent(string talent, Action named)
    {
        if (talents.Any(waiting => waiting.Talent == talent))
            return;
        talents.Enqueue((talent, named));
        if (talents.Count == 1)
            ShowNextTalent();
    }

    void ShowNextTalent()
    {
        if (!talents.TryPeek(out var next))
            return;
        Hub.Calls.Sound(DuelSounds.OfTalent(next.Talent));
        ShowRibbon(next.Talent);
        next.Named();
        After(
            RibbonAtLeast,
            () =>
            {
                talents.Dequeue();
                ShowNextTalent();
            }
        );
    }

    /// <summary>The talent's icon and name, on a ribbon of its owner's colour.</summary>
    void ShowRibbon(string talent)
    {
        ribbon?.Destroy();
        var band = new Image("Talent", fighter.Mirrored ? "Kit/ribbon" : "Kit/ribbon-blue")
        {
            Place = Motion.Around(500, 96),
            Children =
            [
                new Image("Plate", "Kit/round") { Place = new(26, -18, 112, 112) },
                new Image("Icon", Array.Find(InnateAbility.Rows, row => row.attrName == talent)!.attrIconPath)
                {
                    Place = new(45, -3, 74, 74),
                },
                new Text("Name", Lettering.Main with { Size = 38 }) { Key = "PVPPets/" + talent, Place = new(142, 4, 304, 68) },
            ],
        };
        var place = MainCanvas.Wide ? new Vector2(-fighter.Facing * 380, 570) : new(-fighter.Facing * 270, 790);
        ribbon = (Names ?? this).Add<SceneObject>(band);
        band.PopAndFade(
            RibbonStays,
            age => band.Shift = place - new Vector2(fighter.Facing * 300 * (1 - Ease.Out(Motion.Part(age, 0, 0.25f))), 0)
        );
    }
}
