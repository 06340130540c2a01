using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// Shows a building or a hero turning into its next form. The game is paused until this screen has gone.
/// It closes by itself, or at a press once the new form is shown.
/// </summary>
public sealed class EvolutionScreen : Screen<EvolutionScreen>, ICeremony
{
    const float SecondsToChange = 1.75f;
    const float SecondsShown = 4;
    const float FlashOutSeconds = 0.5f;
    const float BoardWidth = 960;
    const float BoardHeight = 790;
    const float StageWidth = 860;
    const float StageHeight = 520;
    const float RibbonWidth = 652;
    const float TextMargin = 40;

    readonly SceneObject curEvo,
        nextEvo;
    readonly Text evolingText,
        finishText;
    readonly Plain flash;
    double opened;
    bool changed;

    public static void Show(Building old, Building next) =>
        Show($"Buildings/{old.name}", $"Buildings/{next.name}", Scene(old), Scene(next));

    public static void Show(Hero old, Hero next) =>
        Show($"Heroes/{old.originalName}", $"Heroes/{next.originalName}", Hero(old), Hero(next));

    static void Show(string old, string next, SceneObject from, SceneObject to)
    {
        if (instance is null)
            Open(new EvolutionScreen(World.Current.Texts[old], World.Current.Texts[next], from, to), "");
    }

    static SceneObject Scene(Building building) =>
        new SceneObject("Scene")
        {
            Place = new(0, 0, StageWidth, 510),
            Children =
            [
                new Image("Picture", "Buildings/" + building.name) { Place = Place.Inside(5) },
                new Image("Frame", "Kit/frame-picture") { Place = Place.Fill },
            ],
        };

    static SceneObject Hero(Hero hero) =>
        new Image("Figure", hero.evolutionPath) { Place = new((StageWidth - StageHeight) / 2, 0, StageHeight, StageHeight) };

    EvolutionScreen(string old, string next, SceneObject from, SceneObject to)
        : base("EvolutionScreen", new SceneObject("Board") { Place = Place.Fill })
    {
        var texts = World.Current.Texts;
        Order = Orders.Reveal;
        curEvo = from;
        nextEvo = to;
        board.Add(new Rays(new SKColor(0xFF, 0xC8, 0x3D)) { Place = Rays.BeyondWindow });
        var stage = new SceneObject("Stage")
        {
            Place = new((BoardWidth - StageWidth) / 2, 96, StageWidth, StageHeight),
            Children = [curEvo, nextEvo],
        };
        nextEvo.Active = false;
        var line = new Place(TextMargin, 22, BoardWidth - 2 * TextMargin, 90);
        evolingText = new Text("EvolingText", Lettering.Title) { Value = $"{texts["evolve1"]} {old} {texts["evolve2"]}", Place = line };
        finishText = new Text("FinishText", Lettering.Title)
        {
            Value = $"{old} {texts["evolve3"]} {next}",
            Place = line,
            Active = false,
        };
        board.Add(
            new SceneObject("Announcement")
            {
                Place = Place.At(0.5f, 0.5f, BoardWidth, BoardHeight),
                Children =
                [
                    stage,
                    new TitleRibbon("evolution_title", BoardWidth, RibbonWidth, top: 0),
                    new Image("Sign", "Kit/sign") { Place = new(0, 636, BoardWidth, 146), Children = [evolingText, finishText] },
                ],
            }
        );
        board.Add(
            flash = new Plain("Flash", SKColors.White)
            {
                Place = Place.Fill,
                Opacity = 0,
                Touchable = false,
            }
        );
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        opened = World.Current.Real.Now;
        World.Current.TimeScale = 0;
    }

    protected override void OnDestroyed() => World.Current.TimeScale = Bag.UsualTimeScale;

    protected override void OnFrame()
    {
        var age = (float)(World.Current.Real.Now - opened);
        if (!changed)
        {
            // The old form trembles and swells until the flash hides it.
            curEvo.Shift = new(6 * MathF.Sin(age * 60) * Math.Min(1, age), 0);
            curEvo.Scale = new(1 + 0.08f * Math.Min(1, age / SecondsToChange));
            flash.Opacity = Ease.In(Math.Min(1, age / SecondsToChange));
            if (age >= SecondsToChange)
                ComeOut();
            return;
        }
        var since = age - SecondsToChange;
        flash.Opacity = Math.Max(0, 1 - since / FlashOutSeconds);
        nextEvo.Scale = new(Ease.Back(Math.Min(1, 0.4f + since / 0.4f)));
        if (since > SecondsShown)
            Close();
    }

    void ComeOut()
    {
        changed = true;
        curEvo.Active = false;
        nextEvo.Active = true;
        evolingText.Active = false;
        finishText.Active = true;
        Hub.Calls.Sound("evolucaoContruco");
        Hub.Calls.Sound("quando_aparece_o_heroi_na_tela_evoluido_depois_que_ele_clic_em_evolve_button_vai_abrir_essa_tela");
        MainCanvas.instance!.Explosion(nextEvo, "Icons/star", pieces: 20);
    }

    protected override bool MayClose() => changed;

    protected override void OnReleased(bool inside) => Close();
}
