namespace Ferrowick;

/// <summary>
/// One duellist at the top of the fight: head, name, power and life, and below them his pets and statuses. The rival's is the mirror
/// image.
/// </summary>
public sealed class DuelPanel : SceneObject
{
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
        var bar = Wide ? Box(left, 86, Across - left - 20, 56) : Box(26, 180, Across - 46, 56);
        var avatar = new Avatar("Avatar") { Place = Wide ? Box(-6, -6, 216, 216) : Box(-2, 2, 190, 190) };
        avatar.Show(duellist.Recipe, duellist.Player.borda);
        deadMark = avatar.Add(new Image("XDead", "Art/duel-cross") { Place = Place.At(0.5f, 0.53f, 112, 112), Active = false });
        var name = Type.Main with { Size = 38, Rim = 0, Align = mirrored ? Align.Right : Align.Left, Markup = false };
        var power = new Text("Pos", Type.Counter with { Colour = Type.Gold }) { Value = $"{duellist.Player.totalDamage}" };
        Children =
        [
            new Image("Board", "Kit/panel-dark") { Place = Wide ? Box(136, 22, Across - 136, 138) : Box(12, 30, Across - 16, 220) },
            avatar,
            new Text("PlayerName", name) { Value = duellist.Name, Place = Wide ? Box(left + 8, 32, 440, 52) : Box(left + 8, 50, 316, 52) },
            new Chip("Power", "Icons/power", power, 52) { Place = Wide ? Box(Across - 212, 33, 188, 52) : Box(left, 110, 188, 52) },
            lifeSliderYellow = Bar("LifeYellow", "Kit/bar-track", "Kit/bar-fill-gold", bar),
            lifeSlider = Bar("Life", "", mirrored ? "Kit/bar-fill-ruby" : "Kit/bar-fill-green", bar),
            Statuses = new PvpStatusController(duellist, mirrored) { Place = Wide ? Box(left + 2, 152, 0, 0) : Box(12, 244, 0, 0) },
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
