/*
 * Lays out and animates one row of a ranking, in a long or a short form that is settled by the
 * width given at construction. The constructor shows a pulsing placeholder; SocialItem later calls
 * Build with the arrived record, which swaps the placeholder for the real content and fades it in
 * or shows it at once. After that, Pop may change the value as often as needed. Build sets the
 * fields that Pop, the animations and OnDestroyed rely on, so it has to come before Pop.
 */
using System.Globalization;
using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// What is seen of a <see cref="SocialItem"/>: place, head in its border, name, facts and the value that counts. A long card also shows
/// the whole figure. Until the record has arrived it shows blanks and an hourglass.
/// </summary>
public sealed class PlayerCard : Image
{
    const float HeightWithFacts = 152;
    const float HeightWithoutFacts = 124;

    /// <summary>From this width on the whole figure fits.</summary>
    const float LongWidth = 860;
    const float RankSize = 84;
    const float MedalSize = 44;
    const float MedalGap = 6;
    const float GlassSide = 56;

    /// <summary>The head's border reaches a little beyond the card.</summary>
    const float HeadOverhang = 4;

    /// <summary>The card's picture has a thick lower edge, so what is centred on it stands this much higher.</summary>
    const float Lift = 3;

    // The whole figure, and what the words leave free for it and for the value.
    const float FigureShorterBy = 18;
    const float FigureBeforeValue = 26;
    const float FigureRoom = 170;
    const float WordsBeforeValue = 20;

    const float NameTopWithFacts = 9;
    const float NameTopWithoutFacts = 35;
    const float FactsTop = 52;
    const float FactStep = 26;
    public const float YouWidth = 84;
    public const float YouHeight = 40;
    /// <summary>
    /// Rosette needs a picture "Icons/place-N" for each place up to this one.
    /// </summary>
    const int PlacesWithRosette = 3;

    const float PulseSeconds = 0.8f;
    const float FadeInSeconds = 0.15f;
    const float PopSeconds = 0.2f;
    static readonly SKColor BlankColour = new(0xE3, 0xCD, 0xA1);

    readonly RankingKind kind;
    readonly bool isLong;
    readonly float headSize;
    readonly float headX;
    readonly float wordsX;
    readonly Place valuePlace;
    readonly Animator animator;
    SceneObject? loadingArea;
    /// <summary>
    /// Null until Build. "Arrive" and Pop use it unchecked, so neither may run earlier.
    /// </summary>
    SceneObject? area;
    /// <summary>
    /// Set by ValueChip during Build, and then changed by Pop and scaled by Swell.
    /// </summary>
    Text? fameText;
    /// <summary>
    /// Null until Build, which tells OnDestroyed that a card was removed while still loading and
    /// has no pictures to forget.
    /// </summary>
    string? recipe;

    /// <summary>
    /// The width decides between the long and the short layout once; the positions computed here
    /// are not computed again if the card is resized.
    /// </summary>
    public PlayerCard(RankingKind kind, float width)
        : base("SocialItem", "Kit/row")
    {
        this.kind = kind;
        isLong = width >= LongWidth;
        headSize = HeightOf(kind) + HeadOverhang;
        var beforeHead = isLong ? 16 : -2;
        var afterHead = isLong ? 14 : -4;
        headX = RankSize + beforeHead;
        // A long fame card has its head at 84 + 16 = 100 and its words at 100 + 156 + 14 = 270. On
        // a short card of days these are 84 - 2 = 82 and 82 + 128 - 4 = 206; the negative gaps let
        // the parts overlap a little to save width.
        wordsX = headX + headSize + afterHead;
        valuePlace = isLong ? Place.At(1, 0.5f, 220, 68, -22, -Lift) : Place.At(1, 1, 160, 48, -14, -19);

        var blanks = Blanks();
        loadingArea = Add(LoadingArea(blanks));
        // The loading pulse starts at full opacity, sinks to 0.6 halfway and is back at 1 at the
        // end, so its loop shows no jump. The other two animations touch parts that exist only
        // after Build, and are played only from Build and Pop.
        animator = Attach(
            new Animator
            {
                Unscaled = true,
                ["Loading"] = new(PulseSeconds, t => blanks.Opacity = 0.8f + 0.2f * MathF.Cos(t * MathF.Tau)) { Loops = true },
                ["Arrive"] = new(FadeInSeconds, t => area!.Opacity = t),
                ["Play"] = new(PopSeconds, Swell),
            }
        );
        animator.Play("Loading");
    }

    /// <summary>
    /// Static because RankingList needs the height to place rows and size its content before any
    /// card exists. A change here moves all the rows of a list.
    /// </summary>
    public static float HeightOf(RankingKind kind) => kind == RankingKind.Days ? HeightWithoutFacts : HeightWithFacts;

    /// <summary>The rosette of one of the first three places.</summary>
    public static Image Rosette(int place, Place box) =>
        new("Rosette", $"Icons/place-{place}")
        {
            Place = box,
            Children =
            [
                new Text("RankText", Lettering.Label with { Size = box.Width * 0.33f, Rim = box.Width * 0.036f })
                {
                    Value = $"#{place}",
                    Place = Across.Of(0, box.Height * 0.86f),
                },
            ],
        };

    /// <summary>The golden tag that marks the player himself among others.</summary>
    public static Image You(Place place) =>
        new("You", "Kit/segment-active")
        {
            Place = place,
            Children = [new Text("Text", Lettering.Step with { Size = 24 }) { Key = "boss_you", Place = Across.Of(0, 37, 6) }],
        };

    /// <summary>
    /// Needs row.player to be set. It removes only the loading area, so a second call on the same
    /// card would lay another area over the first.
    /// </summary>
    internal void Build(SocialItem row, bool fadesIn)
    {
        var player = row.player!;
        // Comes before the avatar and the figure, since both take their picture from it.
        recipe = player.Recipe(canBeMounted: false);
        loadingArea?.Destroy();
        loadingArea = null;

        area = Add(new SceneObject("Area") { Place = Place.Fill, Opacity = fadesIn ? 0 : 1 });
        // pRank counts from 0, the shown place from 1.
        area.Add(Rank(row.pRank + 1));
        area.Add(new Avatar("Avatar") { Place = new(headX, -8, headSize, headSize) }).Show(recipe, player.borda);
        AddName(area, player);
        AddFacts(area, player, row.IsOwn);
        if (isLong)
            area.Add(
                new Image("Figure", FigurePicture)
                {
                    Place = Place.At(1, 1, Height, Height - FigureShorterBy, -valuePlace.Width - FigureBeforeValue, -12),
                }
            );
        area.Add(ValueChip(row.Value));
        // The border and the tag are added to the card itself and not to the area, so they don't
        // fade in with the rest.
        if (row.IsOwn)
        {
            Picture = "Kit/row-maxed";
            Add(
                new Image("MyBorder", "Kit/select")
                {
                    Place = Place.Inside(-3),
                    Children = [You(Place.At(1, 0, YouWidth, YouHeight, -24, -8))],
                }
            );
        }
        // Starting from 1 skips the fade, for a record that was already known when the card
        // appeared.
        animator.Play("Arrive", from: fadesIn ? 0 : 1);
    }

    /// <summary>Shows a new value, with a pop.</summary>
    internal void Pop(string value)
    {
        // SocialItem starts listening for damage only after Build and stops before it drops the
        // card, so the text and the area exist here.
        fameText!.Value = value;
        // A value may arrive while the card is still fading in. If the pop cuts that fade short,
        // this keeps the area from staying half transparent.
        area!.Opacity = 1;
        animator.Play("Play");
    }

    /// <summary>Thousands of strangers may pass through a list, so their pictures leave the cache with their cards.</summary>
    protected override void OnDestroyed()
    {
        // The pictures of the player's own look on foot stay in the cache.
        if (recipe == null || recipe == Hub.OwnRecipeOnFoot)
            return;
        World.Current.Pictures.Forget(Avatar.HeadPicture(recipe));
        World.Current.Pictures.Forget(FigurePicture);
    }

    /// <summary>
    /// Build asks for the picture by this key and OnDestroyed forgets it by the same one, so recipe
    /// must not change in between.
    /// </summary>
    string FigurePicture => "figure " + recipe;

    /// <summary>How much of the right side the name and the facts leave to the figure and the value.</summary>
    float RightOfWords => isLong ? valuePlace.Width + FigureRoom : 24;

    SceneObject Rank(int place)
    {
        var box = Place.At(0, 0.5f, RankSize, RankSize, isLong ? 18 : 8, -2);
        // Places from 100 on get smaller letters, to fit the same box with one more digit.
        return place <= PlacesWithRosette
            ? Rosette(place, box)
            : new Text("RankText", Lettering.Heading with { Size = place < 100 ? 34 : 27, Align = Align.Centre })
            {
                Value = $"#{place}",
                Place = box,
            };
    }

    void AddName(SceneObject area, SocialPlayer player)
    {
        const float MedalBelowName = 1;
        var (x, y) = (wordsX, kind == RankingKind.Days ? NameTopWithoutFacts : NameTopWithFacts);
        // Rows of the world boss never show a medal, nor do players of level 0.
        if (kind != RankingKind.Boss && player.iapLevel > 0)
        {
            var medal = area.Add(
                new MedalController("Medal", MedalControllerType.EXTERNAL) { Place = new(x, y + MedalBelowName, MedalSize, MedalSize) }
            );
            medal.SetExternalValue(player.iapLevel.ToString(CultureInfo.InvariantCulture));
            // Known only after SetExternalValue. With a medal the name moves 44 + 6 = 50 to the
            // right; without one it starts level with the facts.
            if (medal.HasMedal)
                x += MedalSize + MedalGap;
        }
        // Markup is off because the name is another player's text: tags in it should show as plain
        // letters.
        area.Add(
            new Text("NameText", Lettering.RowName with { Size = isLong ? 36 : 31, Markup = false })
            {
                Value = player.ShownName,
                Place = Across.Between(x, RightOfWords, y, 46),
            }
        );
    }

    void AddFacts(SceneObject area, SocialPlayer player, bool isOwn)
    {
        var texts = World.Current.Texts;
        var heroes = $"{texts["hero_count"]} {player.heroesCount}";
        // Days has no facts, which is why its cards are lower and its name sits further down.
        string[] facts = kind switch
        {
            RankingKind.Fame => [$"{texts["max_day_total"]}: {player.DaysInAll}", $"{texts["rebirths"]}: {player.Rebirths}", heroes],
            RankingKind.Boss => [$"{texts["player"]}: {player.ShownSocialName}", $"{texts["total_atk"]} {player.totalDamage}", heroes],
            _ => [],
        };
        var style = Lettering.Remark with { Size = 24, Colour = isOwn ? Lettering.Brown : Lettering.Note, Markup = false };
        // The lines start at 52, 78 and 104, so the third ends at 132, within the height of 152.
        // On a short card the first line leaves 24 free on the right and the others 160 + 20 =
        // 180.
        foreach (var (line, fact) in facts.Index())
        {
            // On a short card the value lies beside the lower lines.
            var right = isLong || line == 0 ? RightOfWords : valuePlace.Width + WordsBeforeValue;
            area.Add(new Text("StatsText", style) { Value = fact, Place = Across.Between(wordsX, right, FactsTop + FactStep * line, 28) });
        }
    }

    /// <summary>
    /// Also keeps the text in fameText, without which Pop and Swell have nothing to work on.
    /// </summary>
    Chip ValueChip(string value)
    {
        var icon = kind switch
        {
            RankingKind.Fame => "Icons/star",
            RankingKind.Days => "Icons/sun",
            _ => "Icons/sword",
        };
        fameText = new Text("FameText", Lettering.Counter with { Size = isLong ? 36 : 28, Align = Align.Centre, Markup = false })
        {
            Value = value,
        };
        return new Chip("Value", icon, fameText, valuePlace.Height) { Place = valuePlace };
    }

    SceneObject LoadingArea(SceneObject blanks) =>
        new("LoadingArea")
        {
            Place = Place.Fill,
            Children =
            [
                blanks,
                new Image("Slot", "Kit/slot-empty") { Place = InsteadOfHead(headSize * 0.7f) },
                new Spinner { Place = InsteadOfHead(GlassSide) },
                new Text("Text", Lettering.Remark with { Size = 28 }) { Key = "loading", Place = Place.At(0, 0.5f, 220, 40, wordsX, -22) },
            ],
        };

    /// <summary>
    /// Centres a square on the spot where the head will be. On a short card of days the hourglass
    /// starts at 82 + (128 - 56) / 2 = 118.
    /// </summary>
    Place InsteadOfHead(float side) => Place.At(0, 0.5f, side, side, headX + (headSize - side) / 2, -Lift);

    /// <summary>
    /// The bars use the same wordsX and valuePlace as the real content, so little shifts when the
    /// record arrives.
    /// </summary>
    SceneObject Blanks() =>
        new("Blanks")
        {
            Place = Place.Fill,
            Children =
            [
                new Blank { Place = Place.At(0, 0.5f, 56, 30, isLong ? 32 : 22, -Lift) },
                new Blank { Place = Place.At(0, 0.5f, 190, 20, wordsX, 20) },
                new Blank { Place = valuePlace },
            ],
        };

    /// <summary>
    /// The sine goes from 0 to 1 and back, so the text grows to 1.15 and ends at its normal size;
    /// repeated pops don't add up.
    /// </summary>
    void Swell(float t) => fameText!.Scale = new(1 + 0.15f * MathF.Sin(t * MathF.PI));

    /// <summary>A pale bar in the place of a text that has not arrived.</summary>
    sealed class Blank() : SceneObject("Blank")
    {
        protected override void OnDraw(Painter painter) => painter.Box(BlankColour, 0, 0, Width, Height, Height / 2);
    }
}
