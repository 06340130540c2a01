namespace Ferrowick;

/// <summary>
/// The button of one of the dwarf's skills. A gold ring shows that it is ready and runs out while it works; a shadow shows the cooldown.
/// </summary>
public sealed class SkillButton : Button
{
    public const float Side = 102;
    const float Inset = 21;
    const float IconLift = 4;
    const float LockTextMargin = 10;
    const float CooldownFromFoot = 38;
    const float LockFromFoot = 8;
    const float LightInset = 10;
    const float GlowSeconds = 0.9f;
    const float RingSteps = 100;

    /// <summary>In the order of the hub's skills.</summary>
    public static readonly string[] Icons = ["Icons/flame", "Icons/ruby", "Icons/ghost-dwarf"];

    readonly SkillController skill;
    readonly Image icon,
        ring,
        shade,
        glow,
        locker;
    readonly OneTimeAlert alert;
    readonly Text cooldownText,
        lockText;
    float glowed = GlowSeconds;
    bool wasReady;

    public SkillButton(SkillController skill, string icon)
        : base(skill.skill.ToString(), "Kit/round-dark")
    {
        this.skill = skill;
        Down = "Kit/round-dark-pressed";
        Travel = 4;
        Does = Use;
        Children =
        [
            glow = new Image("Glow", "Kit/glow") { Place = Place.Inside(-16), Active = false },
            // A skill that he has never used shines.
            alert = new OneTimeAlert($"skill_seen_{Name}") { Picture = "Kit/glow", Place = Place.Inside(LightInset) },
            this.icon = new Image("Icon", icon) { Place = new(Inset, Inset - IconLift, Side - 2 * Inset, Side - 2 * Inset) },
            shade = new Image("CooldownFill", "Kit/skill-shade")
            {
                Place = Place.Fill,
                Radial = true,
                Scale = new(-1, 1),
            },
            ring = new Image("Ring", "Kit/skill-ring") { Place = Place.Fill, Radial = true },
            locker = new Image("Locker", "Kit/lock") { Place = Place.At(0.5f, 1, 38, 38, 0, -LockFromFoot) },
            lockText = new Reading<int>(
                "LockText",
                Lettering.Small with
                {
                    Wrap = true,
                },
                () => skill.dayToUnlock,
                day => $"{World.Current.Texts["day"]}\n{day}"
            )
            {
                Place = new(LockTextMargin, 18, Side - 2 * LockTextMargin, 62),
            },
            cooldownText = new Text("CooldownText", Lettering.Small) { Place = new(0, Side - CooldownFromFoot, Side, 34) },
        ];
    }

    void Use()
    {
        if (skill.Ready)
            alert.DismissAlert();
        skill.UseSkill();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        var unlocked = skill.Unlocked;
        var fits = skill.FitExtraCondition(showMsg: false);
        var ready = skill.Ready;
        var atWork = skill.CooldownTime;
        var rest = skill.CooldownToUseAgain;
        var open = unlocked && fits;
        icon.Grey = !open;
        icon.Opacity = ready || atWork > 0 ? 1 : 0.75f;
        locker.Active = !fits;
        lockText.Active = fits && !unlocked;
        shade.Active = fits && !ready && atWork <= 0;
        shade.Filled = open ? Step(rest / skill.DefaultCooldownToUseAgain) : 1;
        ring.Active = ready || atWork > 0;
        ring.Filled = ready ? 1 : Step(atWork / skill.DefaultCooldownTime);
        cooldownText.Active = open && !ready;
        if (cooldownText.Active)
            cooldownText.Value = Durations.Remaining(atWork > 0 ? atWork : rest);
        alert.Wanted = ready;
        Shine(ready);
    }

    /// <summary>It lights up once when it becomes ready.</summary>
    void Shine(bool ready)
    {
        if (ready && !wasReady)
            glowed = 0;
        wasReady = ready;
        glow.Active = glowed < GlowSeconds;
        if (!glow.Active)
            return;
        glowed += World.Current.Real.Delta;
        var t = Math.Min(1, glowed / GlowSeconds);
        glow.Opacity = 1 - t;
        glow.Scale = new(0.8f + 0.5f * Ease.Out(t));
    }

    /// <summary>Rounds the filled part of a ring up to a step, so that most frames have nothing to draw again.</summary>
    static float Step(float part) => MathF.Ceiling(part * RingSteps) / RingSteps;
}
