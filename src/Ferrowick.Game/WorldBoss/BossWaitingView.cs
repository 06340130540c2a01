namespace Ferrowick;

/// <summary>
/// Before the fight, seen from the town wall: the boss comes over the fields, and the wall carries the clock and the button.
/// </summary>
public sealed class BossWaitingView : BossView
{
    const float WallHeight = 760;

    /// <summary>How far below the top of the wall the lookouts' feet are.</summary>
    const float Walk = 184;
    const float LookoutSize = 220;
    const float ButtonSize = 112;
    const float TorchWidth = 112;
    const float ClockTextLeft = 120;
    const float ClockTextRight = 34;

    /// <summary>Each lookout is this share of a breath ahead of the one before him, so that they do not move in step.</summary>
    const float PhaseStep = 0.3f;

    // In seconds.
    const float Cheering = 1.2f;
    const float WarningShown = 4;
    const float Stamping = 1.8f;
    const int LastMinute = 60;

    const int Stamps = 3;
    const float StampDepth = 10;

    static readonly string[] Lookouts =
    [
        "small skin:s2 hair:grey bun spectacles apron:violet,white stewpot:ruby,gold ladle:gold grin",
        "Dwarf",
        "fazendeiro",
        "noob",
        "Knitter",
    ];

    /// <summary>The wall with all that stands on it or hangs from it.</summary>
    readonly SceneObject rampart = new("Rampart") { Place = Place.Fill };
    readonly SceneObject folk = new("Lookouts");
    readonly Image clock;

    /// <summary>Tells the player that he takes part. It comes when the button has gone.</summary>
    readonly Chip joined;
    readonly Image bell;
    readonly Animator animator;

    public BossWaitingView(GlobalBossManager fight)
        : base("Standby", fight, horizon: Wide ? 600 : 1130, size: Wide ? 1 : 1.15f, aside: Wide ? 0 : 200)
    {
        var settings = fight.bossSettings;
        Boss = Block.Add(Wide ? new BossFigure(settings, 1330, 880, 880) : new BossFigure(settings, 544, 1450, 1020));
        Block.Add(rampart).Add(Masonry("Wall", "Art/rampart", WallTop, WallHeight));
        rampart.Add(folk);
        AddLookouts();

        Block.Add(Title());
        Speech = Block.Add(
            new BossSpeech(Wide ? 40 : 42, Wide ? 0.84f : 0.2f) { Place = Wide ? new(210, 196, 650, 180) : new(60, 290, 760, 170) }
        );
        bell = new Image("Icon", "Icons/bell") { Place = Place.At(0, 0.5f, 84, 84, Wide ? 34 : 60, -4) };
        clock = rampart.Add(Clock());
        joined = rampart.Add(
            new Chip("Joined", "Icons/check", new Text("Text", Lettering.Chip with { Size = 34 }) { Key = "boss_joined" }, 72)
            {
                Place = Wide ? new(1230, 950, 340, 72) : new(350, 1490, 380, 72),
                Active = false,
            }
        );
        rampart.Add(JoinButton(Wide ? new(960, 912, 530, 146) : new(230, 1712, 620, 156), Wide ? 50 : 58, OnJoined));
        AddTorches();
        AddRoundButtons();
        Add(Cross(GlobalBossManager.Close));

        animator = Attach(new Animator { Unscaled = true, ["Stamp"] = new(Stamping, Shake) });
        Boss.Rise();
    }

    static float WallTop => Wide ? 664 : 1230;
    bool HasCome => Fight.Phase != BossPhase.Standby;
    int SecondsLeft => (int)Math.Clamp(Fight.timeToStart.TotalSeconds, 0, TimeSpan.SecondsPerDay);

    /// <summary>The townsfolk stand from the left, and the player at the right end.</summary>
    void AddLookouts()
    {
        var feet = WallTop + Walk;
        var first = Wide ? 150 : 136;
        var step = Wide ? 160 : 150;
        var playerFromEdge = Wide ? 150 : 130;
        foreach (var (i, who) in Lookouts.Take(Wide ? 5 : 3).Index())
            Stand(folk, "Lookout", new(who) { size = LookoutSize, phase = PhaseStep * i % 1 }, new(first + step * i, feet));
        Stand(folk, "Player", new(Hub.OwnRecipe) { size = LookoutSize, facesLeft = true }, new(Room.X - playerFromEdge, feet));
    }

    void AddTorches()
    {
        var fromEdge = Wide ? 304 : 104;
        var belowTop = Wide ? 226 : 246;
        foreach (var x in new[] { fromEdge, Room.X - fromEdge })
            rampart.Add(new Torch { Place = new(x - TorchWidth / 2, WallTop + belowTop, TorchWidth, 182) });
    }

    void AddRoundButtons()
    {
        var margin = Wide ? 70 : 50;
        var top = Wide ? 918 : 1720;
        rampart.Add(LootButton(margin, top, ButtonSize));
        rampart.Add(HelpButton(Room.X - margin - ButtonSize, top, ButtonSize));
    }

    /// <summary>The boss has reached the wall, and stamps.</summary>
    public void Warn()
    {
        Hub.Calls.Sound("warning_boss");
        var board = Block.Add(new WarningScreenView("boss", Fight.bossSettings.ShownName, WarningShown));
        board.Place = board.Place with { X = Wide ? -680 : -250, Y = Wide ? 440 : 1500 };
        animator.Play("Stamp");
    }

    /// <summary>The wall sinks out of the picture while the rest fades, and so gives way to the view that lies behind this one.</summary>
    public void SinkAway(float seconds)
    {
        var fading = Children.Concat(Block.Children).Where(part => part != Block && part != rampart).ToList();
        Animate(
            seconds,
            gone =>
            {
                rampart.Shift = new(0, -gone * (Room.Y - WallTop + LookoutSize));
                fading.ForEach(part => part.Opacity = 1 - gone);
            }
        );
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        const float RestingDegrees = 12;
        const float SwingsPerSecond = 1.5f;
        var rings = SecondsLeft <= LastMinute;
        bell.Turn = RestingDegrees * (rings ? (float)Math.Cos(Math.Tau * SwingsPerSecond * World.Current.Real.Now) : 1);
        clock.Active = !HasCome;
        Boss!.Nods = Speech!.IsTalking;
    }

    void Shake(float t) => Block.Shift = new(0, t < 1 ? -StampDepth * (1 - Ease.Out(t * Stamps % 1)) : 0);

    /// <summary>The clock takes the room that the button leaves, and the town cheers.</summary>
    void OnJoined(float part)
    {
        joined.Active = part >= 1;
        clock.Shift = (Wide ? new Vector2(280, 0) : new Vector2(0, -90)) * Ease.Out(part);
        if (part < 1 || !Running)
            return;
        Rest("cheer");
        After(World.Current.Real, Cheering, () => Rest("idle"));

        void Rest(string pose)
        {
            foreach (var lookout in folk.Children.OfType<FighterView>())
                lookout.Figure.rest = pose;
        }
    }

    Image Title() =>
        new("Ribbon", "Kit/ribbon")
        {
            Place = Wide ? new(50, 34, 780, 110) : new(90, 120, 900, 120),
            Children =
            [
                new Reading<bool>(
                    "CommingBossText",
                    Lettering.Title,
                    () => HasCome,
                    come => come ? DefeatBossTitle(Fight.bossSettings) : World.Current.Texts["global_boss_is_comming"]
                )
                {
                    Place = Across.Of(6, Wide ? 78 : 88, 66),
                },
            ],
        };

    Image Clock() =>
        new("Clock", "Kit/board-danger")
        {
            Place = Wide ? new(430, 910, 500, 152) : new(200, 1486, 680, 190),
            Children =
            [
                bell,
                new Text("Caption", Lettering.Plaque with { Size = Wide ? 26 : 32 })
                {
                    Key = "boss_arrives_in",
                    Place = Across.Between(ClockTextLeft, ClockTextRight, Wide ? 26 : 30, 34),
                },
                new Reading<int>("TimeText", Lettering.Rubies with { Size = Wide ? 66 : 88 }, () => SecondsLeft, WriteCountdown)
                {
                    Place = Across.Between(ClockTextLeft, ClockTextRight, Wide ? 54 : 62, Wide ? 74 : 96),
                },
            ],
        };

    static string WriteCountdown(int seconds) => Durations.Countdown(TimeSpan.FromSeconds(seconds));

    /// <summary>It flickers by mirroring its picture.</summary>
    sealed class Torch() : Image("Torch", "Art/torch")
    {
        const int FlickersPerSecond = 4;

        protected override void OnFrame() => Mirrored = (long)(World.Current.Real.Now * FlickersPerSecond) % 2 == 0;
    }
}
