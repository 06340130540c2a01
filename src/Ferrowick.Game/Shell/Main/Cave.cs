namespace Ferrowick;

/// <summary>The dwarf at his stone. A press anywhere between the posts strikes it.</summary>
public sealed class Cave : SceneObject
{
    const float DwarfCanvas = 376;
    const float LampSide = 150;
    const float LampFromMiddle = 308;
    const float RockLeft = -30;
    const float RockWidth = 272;
    const float PostWidth = 160;
    const float ShakeSeconds = 0.16f;
    const float GlowSeconds = 0.9f;
    const float SwingSpeed = 2.4f;
    const float SecondsToImpact = 0.04f;

    /// <summary>A press starts a new swing only when the last one is further along than this share.</summary>
    const float NextSwingFrom = 0.55f;

    /// <summary>In a small window the dwarf has a larger head, which fits under the ruby board only on a smaller canvas.</summary>
    const float SmallDwarfCanvas = 0.9f * DwarfCanvas;

    // After this long without a strike the dwarf takes a break.
    const float SecondsToBreak = 40;

    // Where the pickaxe lands, counted from the middle of the stone.
    static readonly Vector2 HitPoint = new(-60, -10);

    public readonly Image rock;
    public readonly Figure dwarf;

    // Where the tutorial's hand points, high enough for the whole hand to be seen.
    public readonly SceneObject mark;
    readonly Image[] lamps;
    readonly Animator rockAnimator,
        lampAnimator;
    double struck;

    public Cave()
        : base("Cave")
    {
        var middle = new Vector4(0.5f, 0, 0.5f, 0);
        Children =
        [
            .. lamps = [
                .. new[] { -LampFromMiddle, LampFromMiddle }.Select(x => new Image("Lamp", "Kit/glow")
                {
                    Place = new(x - LampSide / 2, 6, LampSide, LampSide) { Anchors = middle },
                    Opacity = 0,
                    Touchable = false,
                }),
            ],
            new Button("Stone")
            {
                Travel = 0,
                Place = Place.Inside(PostWidth, 10, PostWidth, 10),
                Touched = Strike,
            },
            new Image("Shadow", "Art/shadow") { Place = new(-245, 296, 220, 28) { Anchors = middle } },
            rock = new Image("Rock", "Art/ruby-stone")
            {
                Place = new(RockLeft, 95, RockWidth, 216) { Anchors = middle },
                Pivot = new(0.5f, 0),
            },
            mark = new SceneObject("Mark") { Place = new(RockLeft, 20, RockWidth, 200) { Anchors = middle } },
            new PickaxeRing(this),
            dwarf = new Figure("Dwarf", "Dwarf")
            {
                Place = new(-290, 23, 300, 300) { Anchors = middle },
                Canvas = DwarfCanvas,
            },
        ];
        rockAnimator = rock.Attach(new Animator { ["Hit"] = new(ShakeSeconds, Shake) });
        lampAnimator = Attach(new Animator { ["Glow"] = new(GlowSeconds, Glow) });
    }

    protected override void OnCreated()
    {
        Hub.Calls.StoneHit += Answer;
        Hub.Calls.DayWon += Cheer;
        Hub.Calls.NewBuilding += _ => Cheer();
        Hub.Calls.UpgradeBought += (_, _) =>
        {
            if (!Hub.Sleeping)
                lampAnimator.Play("Glow");
        };
    }

    protected override void OnFrame()
    {
        var takesBreak = World.Current.Real.Now - struck > SecondsToBreak && !Hub.berserker && !IsGolden;
        dwarf.Who = takesBreak ? "Dwarf asleep" : Dwarf(Hub.berserker);
        dwarf.Canvas = Figures.IsBold(DwarfCanvas * World.Current.Stage.Scale) ? SmallDwarfCanvas : DwarfCanvas;
    }

    static bool IsGolden => Hub.buildingsList[0].name == "anao1";

    /// <summary>The dwarf's name in the cast.</summary>
    public static string Dwarf(bool raging)
    {
        if (IsGolden)
            return raging ? "Raging golden dwarf" : "Golden dwarf";
        return raging ? "Raging dwarf" : "Dwarf";
    }

    /// <summary>The stone and the dwarf react to every press, even one that earns nothing.</summary>
    void Strike()
    {
        struck = World.Current.Real.Now;
        Shake();
        var earns = Hub.OnCookieClicked();
        if (!Hub.berserker)
            Swing(earns);
    }

    void Cheer()
    {
        if (dwarf.Pose == "idle")
            dwarf.Play("cheer");
    }

    void Answer(BigInteger value)
    {
        MainCanvas.instance!.ShowTouchEffect(World.Current.Input.Pointer, value);
        if (MainCanvas.instance!.OnTop)
            Hub.Calls.Sound("toque_na_tela");
    }

    void Swing(bool earns)
    {
        if (Hub.Sleeping || dwarf is { Pose: "attack", Time: < NextSwingFrom })
            return;
        // The swing starts after the wind-up, so that the pickaxe comes down together with the press.
        dwarf.Speed = SwingSpeed;
        dwarf.Play("attack", () => dwarf.Speed = 1, from: Posture.WindUp);
        After(SecondsToImpact, () => Land(earns));
    }

    /// <summary>The dwarf's pickaxe meets the stone: its sound, its sparks, and if the blow earns something, a ruby for the counter.</summary>
    public void Land(bool earns)
    {
        if (MainCanvas.instance is not { OnTop: true })
            return;
        Hub.Calls.Sound(Hub.berserker ? "dwarf_hit_low" : "dwarf_hit");
        if (!Hub.effectsState || Hub.Sleeping)
            return;
        var at = MainCanvas.Middle(rock) + HitPoint;
        Add(new HitStar(size: Hub.megaRuby ? 210 : 160)).Position = at;
        Add(new Crumbs(number: Hub.megaRuby ? 14 : 7, floor: 84)).Position = at;
        if (!earns)
            return;
        var board = MainCanvas.instance.topView.rubies;
        MainCanvas.instance.effectArea.Add(new GoToEffect("Icons/ruby", size: 40, board.Icon, board.Pop)).From = at;
    }

    /// <summary>The lamps of the mine flare up when an upgrade is bought.</summary>
    void Glow(float t)
    {
        foreach (var lamp in lamps)
        {
            lamp.Opacity = 0.6f * (1 - t);
            lamp.Scale = new(0.7f + 0.6f * Ease.Out(t));
        }
    }

    public void Shake() => rockAnimator.Play("Hit");

    void Shake(float t)
    {
        var away = 1 - t;
        rock.Scale = new(1 + 0.03f * away, 1 - 0.04f * away);
        rock.Shift = new(4 * away * MathF.Sin(t * 3 * MathF.PI), 0);
    }
}
