namespace Ferrowick;

/// <summary>The player's fighter as he is dressed now, in the place that he has chosen; with ornaments, his head in its border and his title.</summary>
public sealed class LookPreview : SceneObject
{
    readonly Scenery background;
    readonly SceneObject doll, card, plaque;
    readonly Image head, border;
    readonly Text title;

    public LookPreview(float width, float height) : base("Preview")
    {
        var size = height * 0.78f;
        Children =
        [
            new SceneObject("Window")
            {
                Place = new(9, 9, width - 18, height - 18),
                Clips = true,
                Children =
                [
                    background = new Scenery("") { Place = new(0, 0, 0, 26) { Anchors = new(0, 0, 1, 1) } },
                    doll = new Doll { Canvas = height * 0.98f, Place = new(0, 0, width - 18, height - 92) },
                    card = new SceneObject("Card")
                    {
                        Place = Place.At(0.5f, 0, size, size, 0, 16),
                        Active = false,
                        Children =
                        [
                            // The hole in the border's drawing, and a little below its edge
                            new SceneObject("Hole")
                            {
                                Place = new(size * 0.24f, size * 0.28f, size * 0.51f, size * 0.51f), Clips = true,
                                Children = [new Plain("Sky", new(0xBF, 0xE6, 0xF7)) { Place = Place.Fill }, head = new Image("Head") { Place = Place.Fill }],
                            },
                            border = new Image("Border") { Place = Place.Fill },
                        ],
                    },
                ],
            },
            new Image("Frame", "Kit/frame-picture") { Place = Place.Fill },
            plaque = new Image("Plaque", "Kit/chip") { Place = new(width - 272, height - 50, 258, 64), Children = [title = new Text("Title", Type.Chip with { Align = Align.Centre, Colour = Type.Gold }) { Place = Place.Inside(14) }] },
        ];
    }

    public bool Ornament { set => (doll.Active, card.Active) = (!value, value); }

    protected override void OnFrame()
    {
        background.Picture = Hub.Worn(CustomItemType.BACKGROUNDS).words;
        var (worn, named) = (Hub.Worn(CustomItemType.BORDER), Hub.Worn(CustomItemType.TITLES));
        border.Picture = worn.words.Length > 0 ? "Art/" + worn.words : "";
        if (card.Active) head.Picture = "portrait " + Hub.OwnRecipe;
        plaque.Active = card.Active && named.name != "none";
        title.Key = named.Title;
    }
}

/// <summary>Changes his clothes when the new ones are painted, not before: else he would be a shadow for a moment at every press. He leaves his mount outside.</summary>
sealed class Doll() : Figure("Doll", Dressed)
{
    PlayerLook seen = Hub.OwnLook;
    string wanted = Dressed;

    static string Dressed => (Hub.OwnLook with { mount = "" }).Recipe();

    protected override void OnFrame()
    {
        base.OnFrame();
        if (seen != Hub.OwnLook) (seen, wanted) = (Hub.OwnLook, Dressed);
        if (wanted != Who && Figures.instance!.Get(wanted, (int)MathF.Round(Canvas * World.Current.Stage.Scale)).Exact) Who = wanted;
    }
}
