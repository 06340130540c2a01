namespace Ferrowick;

/// <summary>What a step of a growth fund brings, as it is shown on the step's card.</summary>
static class GrowthPresent
{
    const float Padding = 12;

    // An ordinary card has its day above the present, and room for a bar below.
    const float Top = 62;
    const float Bottom = 26;
    const float NameHeight = 44;
    const float NameLetters = 28;

    // The great prize stands as large as its card, and its words beside it.
    const float GreatShape = 1.5f;
    const float GreatWordsShare = 0.46f;
    const float GreatNameTop = 62;
    const float GreatNameBottom = 40;
    const float GreatNameLetters = 40;
    const float FeetAboveEdge = 14;
    const float HeadRoom = 12;

    public static bool IsGreat(Place card) => card.Width > GreatShape * card.Height;

    /// <summary>Where the words of a card stand.</summary>
    public static (float Left, float Width) WordsOn(Place card)
    {
        var width = IsGreat(card) ? GreatWordsShare * card.Width : card.Width;
        return (card.Width - width, width);
    }

    public static SceneObject Of(Good[] goods, Place card)
    {
        if (IsGreat(card))
            return Great(goods[0], card);
        var place = new Place(Padding, Top, card.Width - 2 * Padding, card.Height - Top - Bottom);
        return goods[0].NameKey.Length > 0 ? Named(goods[0], place) : new GoodsTable(goods, place, asTimes: true);
    }

    /// <summary>A hero, a mount, wings or a weapon, with its name below.</summary>
    static SceneObject Named(Good good, Place place)
    {
        var feet = place.Height - NameHeight;
        return new("Named")
        {
            Place = place,
            Children =
            [
                PictureOf(good, place.Width / 2, feet, Math.Min(feet, place.Width)),
                NameOf(good, NameLetters, new(0, feet, place.Width, NameHeight)),
            ],
        };
    }

    static SceneObject Great(Good good, Place card)
    {
        var (wordsLeft, wordsWidth) = WordsOn(card);
        var feet = card.Height - FeetAboveEdge;
        return new("Great")
        {
            Place = Place.Fill,
            Children =
            [
                PictureOf(good, wordsLeft / 2, feet, feet - HeadRoom),
                NameOf(
                    good,
                    GreatNameLetters,
                    new(wordsLeft + Padding, GreatNameTop, wordsWidth - 2 * Padding, card.Height - GreatNameTop - GreatNameBottom)
                ),
            ],
        };
    }

    static SceneObject PictureOf(Good good, float x, float feet, float side) =>
        Hub.Heroes.TryGetValue(good.name, out var hero)
            ? new Standing(hero.name, x, feet, side)
            : Staging.Decor(good.Picture, x - side / 2, feet - side, side);

    static Text NameOf(Good good, float letters, Place place) =>
        new("Name", Lettering.RowName with { Size = letters, Align = Align.Centre, Wrap = true }) { Key = good.NameKey, Place = place };
}
