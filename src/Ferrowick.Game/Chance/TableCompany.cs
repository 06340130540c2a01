namespace Ferrowick;

/// <summary>
/// The bar's guests behind the far edge of the dice table, with their mugs before them. A cat among them explains the rings until the die is
/// thrown.
/// </summary>
sealed class TableCompany : SceneObject
{
    /// <summary>The table hides this share of a figure: all below the chin.</summary>
    const float Hidden = 0.36f;

    // Berta's chin is lower than the others', and the bun on her head needs room too.
    const float BertaHidden = 0.31f;
    static float BertaSize => Wide ? 196 : 250;

    /// <summary>So far below the table's far edge stand the things on it.</summary>
    const float OnWood = 38;

    const float BubbleTop = 16;
    const float SecondsToMiddle = 0.4f;

    /// <summary>By this share of a pose each guest is ahead of the last.</summary>
    const float OutOfStep = 0.23f;

    readonly List<Figure> guests = [];
    readonly Figure cat;
    readonly Image bubble;

    static bool Wide => MainCanvas.Wide;

    static float GuestSize => Wide ? 220 : 250;
    static float CatSize => Wide ? 190 : 225;

    /// <summary>The height of the room that is seen over the table.</summary>
    public static float Depth => Wide ? 112 : 146;

    /// <summary>How far the two candles stand from the middle.</summary>
    public static float Candles => Wide ? 470 : 345;

    /// <summary>While the cat speaks it sits at the left of its bubble.</summary>
    static float CatX => Wide ? -330 : -212;

    public TableCompany()
        : base("Company")
    {
        Place = Across.Of(0, Depth);
        Touchable = false;
        var people = Add(new SceneObject("People") { Place = Place.Fill, Clips = true });
        void Seat(string who, float x, float? size = null, float hidden = Hidden)
        {
            var guest = people.Add(Guest(who, x, size ?? GuestSize, hidden));
            guest.Play(guest.Rest, from: guests.Count * OutOfStep);
            guest.Speed = 0;
            guests.Add(guest);
        }
        if (Wide)
        {
            Seat("Camper", -840);
            Seat("Bard (she)", 850);
        }
        Seat("Regular", Wide ? -610 : -452);
        Seat("Berta toasting", Wide ? 610 : 452, BertaSize, BertaHidden);
        guests.Add(cat = people.Add(Guest("Night Shift Cat", CatX, CatSize)));
        Children =
        [
            Thing("Art/bar-supper", -Candles, 90, 130),
            Thing("Art/bar-supper", Candles, 90, 130),
            Thing("Icons/mug", Wide ? -728 : -590, 84),
            Thing("Icons/coins-pile", Wide ? 732 : 590, 74),
            bubble = Bubble(),
        ];
    }

    static Image Bubble() =>
        new("Bubble", "Kit/tooltip")
        {
            Place = Wide ? Place.At(0.5f, 0, 664, 72, 88, BubbleTop) : Place.At(0.5f, 0, 404, 102, 92, BubbleTop),
            Children =
            [
                new Image("Tail", "Kit/tooltip-tail") { Place = new(-30, 26, 44, 30), Turn = -90 },
                new Text("Words", Lettering.Body with { Size = 30, Weight = Weight.ExtraBold })
                {
                    Key = "dice_rings",
                    Place = Place.Inside(18, 4, 18, 8),
                },
            ],
        };

    /// <summary>Everybody looks to the middle.</summary>
    static Figure Guest(string who, float x, float size, float hidden = Hidden) =>
        new("Guest", who)
        {
            Canvas = size,
            Mirrored = x > 0,
            Patient = true,
            Place = Place.At(0.5f, 1, size, size, x, size * hidden),
        };

    static Image Thing(string picture, float x, float width, float? height = null) =>
        new("Thing", picture) { Place = Place.At(0.5f, 1, width, height ?? width, x, OnWood) };

    /// <summary>
    /// All held their breath until the throw. From then on no ring can be unlocked. So the cat has nothing left to explain, and takes the
    /// best seat.
    /// </summary>
    public void Watch()
    {
        bubble.Active = false;
        cat.Move(SecondsToMiddle, t => cat.Shift = new(-CatX * Ease.Out(t), 0));
        foreach (var guest in guests)
            guest.Speed = 1;
    }

    public void Cheer()
    {
        foreach (var guest in guests)
            guest.Rest = "cheer";
    }
}
