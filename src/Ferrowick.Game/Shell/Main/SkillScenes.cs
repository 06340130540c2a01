namespace Ferrowick;

/// <summary>The mine while a skill is at work: the dwarf red with rage, or a ruby that fills half of it.</summary>
public sealed class SkillScenes : SceneObject
{
    const float GrowSeconds = 0.5f;
    const float HeatSide = 420;
    const float MegaRubyShift = -8;
    const float RageSwingSpeed = 3;

    /// <summary>A hit starts a new swing only when the last one is further along than this share.</summary>
    const float NextSwingFrom = 0.7f;

    // Places in the hub's list of skills.
    const int Berserk = 0;
    const int MegaRuby = 1;

    static readonly Vector2 HitPoint = new(0, -24);

    readonly Cave cave;
    readonly Place usualRockPlace;
    readonly Image heat;
    readonly Text x1000;
    readonly bool[] shown = new bool[SkillButton.Icons.Length];
    float grown = GrowSeconds;

    public SkillScenes(Cave cave)
        : base("SkillScenes")
    {
        this.cave = cave;
        usualRockPlace = cave.rock.Place;
        Touchable = false;
        Children =
        [
            x1000 = new Text("x1000", Lettering.Reward with { Colour = Lettering.Gold, Size = 46 })
            {
                Value = $"×{MainBehaviour.MegaRubyFactor}",
                Active = false,
                Place = new(40, 232, 210, 70) { Anchors = new(0.5f, 0, 0.5f, 0) },
            },
        ];
        heat = cave.Add(
            new Image("Heat", "Kit/heat")
            {
                Active = false,
                Place = cave.dwarf.Place with
                {
                    X = cave.dwarf.Place.X + (cave.dwarf.Width - HeatSide) / 2,
                    Y = -40,
                    Width = HeatSide,
                    Height = HeatSide,
                },
            }
        );
        heat.Index = cave.dwarf.Index;
    }

    static bool IsAtWork(int skill) =>
        skill switch
        {
            Berserk => Hub.berserker,
            MegaRuby => Hub.megaRuby,
            _ => Hub.spectralDwarf,
        };

    protected override void OnCreated() => Hub.Calls.BerserkHit += Strike;

    protected override void OnFrame()
    {
        for (var skill = 0; skill < shown.Length; skill++)
        {
            if (shown[skill] == IsAtWork(skill))
                continue;
            shown[skill] = !shown[skill];
            if (shown[skill] && !Hub.Sleeping)
                MainCanvas.instance!.topView.street.Announce(new SkillBanner(Hub.skillControllers[skill].skill, SkillButton.Icons[skill]));
            if (skill == Berserk)
                Rage(shown[skill]);
            if (skill == MegaRuby)
                Swell(shown[skill]);
        }
        if (Hub.skillControllers[Berserk].Ready)
            Paint();
        if (heat.Active)
            heat.Opacity = 0.75f + 0.25f * MathF.Sin((int)(World.Current.Game.Now * FighterFigure.PicturesPerSecond) * 0.9f);
        Grow();
    }

    // Berserk

    /// <summary>Has the raging dwarf painted in advance, so that he is there in the frame of the press.</summary>
    void Paint()
    {
        var size = (int)MathF.Round(cave.dwarf.Canvas * World.Current.Stage.Scale);
        foreach (var pose in (string[])["idle", "attack"])
            Figures.instance?.Prepare(Cave.Dwarf(raging: true), size, pose);
    }

    void Rage(bool on)
    {
        heat.Active = on;
        cave.dwarf.Speed = 1;
    }

    void Strike(BigInteger value)
    {
        if (Hub.Sleeping)
            return;

        // Behind an open screen he rages on in silence.
        if (cave.dwarf is not { Pose: "attack", Time: < NextSwingFrom })
        {
            cave.dwarf.Speed = RageSwingSpeed;
            cave.dwarf.Play("attack", from: Posture.WindUp);
            cave.Shake();
            cave.Land(earns: true);
        }
        if (MainCanvas.instance is { OnTop: true } canvas)
            canvas.ShowTouchEffect(MainCanvas.Middle(cave.rock) + HitPoint, value, isFromDwarf: true, liteEffect: true);
    }

    // Mega ruby

    void Swell(bool on)
    {
        x1000.Active = on;
        grown = on ? 0 : GrowSeconds;
        cave.rock.Picture = on ? "Art/mega-ruby" : "Art/ruby-stone";
        cave.rock.Place = on
            ? usualRockPlace with
            {
                X = usualRockPlace.X + MegaRubyShift,
                Y = 20,
                Width = 340,
                Height = 292,
            }
            : usualRockPlace;
        if (on || Hub.Sleeping)
            return;
        Add(new Burst("MegaRubiFade", number: 16, spread: 260, life: 0.9f, gravity: 700, size: 52, "Icons/ruby")).Position =
            MainCanvas.Middle(cave.rock);
    }

    void Grow()
    {
        if (grown >= GrowSeconds)
            return;
        grown = Math.Min(GrowSeconds, grown + World.Current.Real.Delta);
        cave.rock.Scale = x1000.Scale = new(Ease.Back(grown / GrowSeconds));
    }
}
