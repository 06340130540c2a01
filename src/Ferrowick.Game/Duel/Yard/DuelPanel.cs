namespace Ferrowick;

/// <summary>
/// One duellist at the top of the fight: head, name, power and life, and below them his pets and statuses.
/// The opponent's panel is the mirror image of the player's.
/// </summary>
public sealed class DuelPanel : SceneObject
{
    const float BarHeight = 56;
    const float BarRight = 20;
    const float LineHeight = 52;
    const float NameIndent = 8;
    const float StatusesIndent = 2;
    const float PowerWidth = 188;
    const float PowerRight = 24;

    readonly Duellist duellist;
    readonly bool mirrored;
    readonly Slider lifeSlider;
    readonly Slider lifeSliderYellow;
    readonly Image deadMark;

    public DuelPanel(Duellist duellist, bool mirrored)
        : base(mirrored ? "Enemy2" : "You2")
    {
        this.duellist = duellist;
        this.mirrored = mirrored;
        Place = Place.At(mirrored ? 1 : 0, 0, Across, 400, mirrored ? -6 : 6);

        // In landscape the bar lies beside the head; in portrait, below it.
        var left = Wide ? 196 : 176;
        var barLeft = Wide ? left : 26;
        var bar = Box(barLeft, Wide ? 86 : 180, Across - barLeft - BarRight, BarHeight);
        var boardLeft = Wide ? 136 : 12;
        var boardRight = Wide ? 0 : 4;
        var board = Box(boardLeft, Wide ? 22 : 30, Across - boardLeft - boardRight, Wide ? 138 : 220);
        var namePlace = Box(left + NameIndent, Wide ? 32 : 50, Wide ? 440 : 316, LineHeight);
        var powerPlace = Box(Wide ? Across - PowerRight - PowerWidth : left, Wide ? 33 : 110, PowerWidth, LineHeight);
        var shelves = Wide ? Box(left + StatusesIndent, 152, 0, 0) : Box(boardLeft, 244, 0, 0);
        var avatar = new Avatar("Avatar") { Place = Wide ? Box(-6, -6, 216, 216) : Box(-2, 2, 190, 190) };
        avatar.Show(duellist.Recipe, duellist.Player.borda);
        deadMark = avatar.Add(new Image("XDead", "Art/duel-cross") { Place = Place.At(0.5f, 0.53f, 112, 112), Active = false });
        var name = Lettering.Main with { Size = 38, Rim = 0, Align = mirrored ? Align.Right : Align.Left, Markup = false };
        var power = new Text("Pos", Lettering.Counter with { Colour = Lettering.Gold }) { Value = $"{duellist.Player.totalDamage}" };
        Children =
        [
            new Image("Board", "Kit/panel-dark") { Place = board },
            avatar,
            new Text("PlayerName", name) { Value = duellist.Name, Place = namePlace },
            new Chip("Power", "Icons/power", power, LineHeight) { Place = powerPlace },
            lifeSliderYellow = Bar("LifeYellow", "Kit/bar-track", "Kit/bar-fill-gold", bar),
            lifeSlider = Bar("Life", "", mirrored ? "Kit/bar-fill-ruby" : "Kit/bar-fill-green", bar),
            Statuses = new PvpStatusController(duellist, mirrored) { Place = shelves },
        ];
    }

    public PvpStatusController Statuses { get; }

    static bool Wide => MainCanvas.Wide;
    static float Across => Wide ? 880 : 528;

    Place Box(float x, float y, float width, float height) => new(mirrored ? Across - x - width : x, y, width, height);

    Slider Bar(string name, string track, string fill, Place place) =>
        new(name, track, fill, 7)
        {
            Place = place,
            Max = duellist.totalLife,
            Value = duellist.curLife,
            Scale = new(mirrored ? -1 : 1, 1),
        };

    protected override void OnFrame()
    {
        duellist.Bar.Step(World.Current.Game.Delta);
        lifeSlider.Value = duellist.Bar.True;
        lifeSliderYellow.Value = duellist.Bar.Delayed;
        if (!duellist.died || deadMark.Active)
            return;
        deadMark.Active = true;
        deadMark.Animate(0.2f, t => deadMark.Scale = new(Ease.Between(3, 1, Ease.In(t))));
    }
}
