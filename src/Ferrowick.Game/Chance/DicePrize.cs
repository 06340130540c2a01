namespace Ferrowick;

/// <summary>The board on the felt that shows what a throw has won.</summary>
sealed class DicePrize : Image
{
    const float BoardHeight = 172;
    const float NameHeight = 40;
    const float LeastForName = 360;

    /// <summary>The name stands in what is the lower rim of a board without one.</summary>
    const float NameOverlap = 34;

    // Between the parts of the prize, and beside them.
    const float Gap = 24;
    const float Margin = 70;

    const float SecondsBetweenParts = 0.5f;
    const float PopSeconds = 0.25f;

    readonly Image itemImg;
    readonly Image itemx2;
    readonly Text itemQuantity;

    /// <summary>What a doubled prize comes to.</summary>
    readonly Text total;

    /// <summary>Coins need none, and of a hero it stands in the place of the amount.</summary>
    readonly Text name;

    public DicePrize()
        : base("Prize", "Kit/panel")
    {
        Active = false;
        Children =
        [
            itemImg = new Image("ItemImg") { Place = new(0, 32, 104, 104), Active = false },
            itemQuantity = new Text("ItemQuantity", Lettering.Reward with { Align = Align.Left }) { Place = new(0, 32, 440, 104) },
            itemx2 = new Image("Itemx2", "Kit/stamp")
            {
                Place = new(0, 24, 124, 124),
                Active = false,
                Children =
                [
                    new Text("Text", Lettering.Title with { Size = 58 })
                    {
                        Value = "×2",
                        Place = new(2, 16, 120, 84),
                        Turn = 8,
                    },
                ],
            },
            total = new Text("Total", Lettering.Reward with { Align = Align.Left, Colour = Lettering.Gold })
            {
                Place = new(0, 32, 440, 104),
                Active = false,
            },
            name = new Text("ItemName", Lettering.Heading with { Align = Align.Centre })
            {
                Place = Across.Of(BoardHeight - NameOverlap, NameHeight, margin: 30),
                Active = false,
            },
        ];
    }

    /// <summary>The amount comes first, then the picture, and last the stamp of a doubled prize.</summary>
    public IEnumerator<Wait> Show(DieFace face, int times)
    {
        var isHero = face.item == "hero";
        Hub.Calls.Sound("wooosh");
        itemQuantity.Value = isHero ? Translate(face.NameKey) : MainBehaviour.FormatNumber(face.Count, true, true);
        var paid = MainBehaviour.CountOf(face, times);
        var isDoubled = paid > face.Count;
        total.Value = $"= {MainBehaviour.FormatNumber(paid, true, true)}";
        name.Active = !isHero && face.item != "gold";
        name.Key = face.NameKey;
        LineUp(isDoubled ? [itemImg, itemQuantity, itemx2, total] : [itemImg, itemQuantity]);
        yield return Wait.RealSeconds(SecondsBetweenParts);

        Hub.Calls.Sound("wooosh");
        itemImg.Picture = isHero ? Hub.Heroes[face.amount].heroPath : MainBehaviour.items[face.item].bigPath;
        PopUp(itemImg);
        if (!isDoubled)
            yield break;
        yield return Wait.RealSeconds(SecondsBetweenParts);

        Hub.Calls.Sound("dadoEncimaDoBonus");
        PopUp(itemx2);
        total.Active = true;
    }

    /// <summary>Puts the parts next to each other, and makes the board as large as they and the name need.</summary>
    void LineUp(SceneObject[] parts)
    {
        var needed = parts.Sum(Needed) + Gap * (parts.Length - 1);
        var width = Math.Max(needed + 2 * Margin, name.Active ? LeastForName : 0);
        var at = (width - needed) / 2;
        foreach (var part in parts)
        {
            part.Place = part.Place with { X = at };
            at += Needed(part) + Gap;
        }
        var height = name.Active ? BoardHeight + NameHeight : BoardHeight;
        Place = Place.At(0.5f, 1, width, height, 0, MainCanvas.Wide ? -60 : -190);

        static float Needed(SceneObject part) => part is Text text ? Math.Min(text.Width, text.Ink.X) : part.Width;
    }

    void PopUp(Image image)
    {
        image.Active = true;
        Start(Tween.Over(PopSeconds, t => image.Scale = new(Ease.Back(t))));
    }
}
