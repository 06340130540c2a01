namespace Ferrowick;

/// <summary>The player's fighter as he is dressed now, in the place that he has chosen; with ornaments, his head in its border and his title.</summary>
public sealed class LookPreview : SceneObject
{
    readonly Scenery background;
    readonly SceneObject doll,
        plaque;
    readonly Avatar card;
    readonly Text title;
    (bool, string, string, string, string) seen;

    public LookPreview(float width, float height)
        : base("Preview")
    {
        var size = height * 0.86f;
        Children =
        [
            new SceneObject("Window")
            {
                Place = new(9, 9, width - 18, height - 18),
                Clips = true,
                Children =
                [
                    background = new Scenery("") { Place = new(0, 0, 0, 26) { Anchors = new(0, 0, 1, 1) } },
                    doll = new Doll { Canvas = height * 0.74f, Place = new(0, 0, width - 18, height - 92) },
                    card = new Avatar("Card") { Place = Place.At(0.5f, 0, size, size, 0, 0), Active = false },
                ],
            },
            new Image("Frame", "Kit/frame-picture") { Place = Place.Fill },
            plaque = new Image("Plaque", "Kit/chip")
            {
                Place = new(width - 238, height - 50, 224, 64),
                Children =
                [
                    title = new Text("Title", Type.Chip with { Align = Align.Centre, Colour = Type.Gold }) { Place = Place.Inside(14) },
                ],
            },
        ];
    }

    public bool Ornament
    {
        set
        {
            doll.Active = !value;
            card.Active = value;
        }
    }

    protected override void OnFrame()
    {
        var now = (card.Active, Hub.OwnRecipe, Hub.borda, Hub.title, Hub.background);
        if (now == seen)
            return;
        seen = now;
        background.Picture = Hub.Worn(CustomItemType.BACKGROUNDS).words;
        var named = Hub.Worn(CustomItemType.TITLES);
        title.Key = named.Title;
        plaque.Active = card.Active && named.name != "none";
        if (card.Active)
            card.Show(Hub.OwnRecipe, Hub.borda);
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
        if (seen != Hub.OwnLook)
        {
            seen = Hub.OwnLook;
            wanted = Dressed;
        }
        if (wanted != Who && Figures.instance!.Get(wanted, (int)MathF.Round(Canvas * World.Current.Stage.Scale)).Exact)
            Who = wanted;
    }
}
