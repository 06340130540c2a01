using SkiaSharp;

namespace Ferrowick;

/// <summary>
/// Something is opened in front of the player: it drops in, waits for his tap, is worked at, and in a flash of light shows what was in it.
/// A screen of this kind says what lies there, what the tap does, how it gives way, and what comes out.
/// </summary>
public abstract class SurpriseScreen<T> : Screen<T>, ICeremony
    where T : SurpriseScreen<T>
{
    // The middle of the thing to open, measured from the upper edge of the stage.
    protected const float Middle = 420;
    const float StageSide = 1080;
    const float GlowSide = 760;
    const float PromptWidth = 900;
    const float FallHeight = 900;
    const float FallSeconds = 0.5f;
    const float SquashSeconds = 0.35f;
    const float SecondsUntilPrompt = 2 * FallSeconds;
    const float FlashInSeconds = 0.35f;
    const float FlashOutSeconds = 0.5f;

    /// <summary>A square in the middle of the window.</summary>
    protected readonly SceneObject stage;
    protected readonly SceneObject gift;
    readonly Image glow;
    readonly Text prompt;
    readonly Plain flash;
    readonly float work;
    Rays rays;
    float age;

    /// <summary>Seconds since the tap, or -1 before it.</summary>
    float since = -1;

    /// <param name="prompt">the key of the text that asks for the tap</param>
    /// <param name="work">seconds from the tap to the flash</param>
    protected SurpriseScreen(string name, string prompt, float work, Vector2 size)
        : base(name, new SceneObject("Screen") { Place = Place.Fill })
    {
        Order = Orders.Reveal;
        this.work = work;
        board.Add(rays = new Rays(new(0x35, 0x8A, 0xA8), 14) { Place = Place.Fill });
        board.Add(
            stage = new SceneObject("Stage")
            {
                Place = Place.At(0.5f, 0.5f, StageSide, StageSide),
                Children =
                [
                    glow = new Image("Glow", "Kit/glow") { Place = AroundMiddle(new(GlowSide)) },
                    gift = new SceneObject("Gift") { Place = AroundMiddle(size), Pivot = new(0.5f, 0.1f) },
                    this.prompt = new Text("TapToOpen", Lettering.Title)
                    {
                        Key = prompt,
                        Place = new((StageSide - PromptWidth) / 2, 760, PromptWidth, 80),
                        Active = false,
                    },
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

    static Place AroundMiddle(Vector2 size) => new((StageSide - size.X) / 2, Middle - size.Y / 2, size.X, size.Y);

    /// <summary>Called at the tap. It decides the prize and gives it to the player.</summary>
    protected abstract void Begin();

    /// <summary>Animates the opening, from 0 to 1.</summary>
    protected abstract void Work(float t);

    /// <summary>Called when it is open, to show the prize.</summary>
    protected abstract void Reveal();

    /// <summary>Called every frame after the reveal, with the seconds since.</summary>
    protected abstract void Settle(float since);

    /// <summary>The light takes another colour: the rarer, the more rays.</summary>
    protected void Light(SKColor colour, int number)
    {
        rays.Destroy();
        board.Add(rays = new Rays(colour, number) { Place = Place.Fill }).Index = 0;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        MainMusic.instance?.UnpriorizeMusic();
        After(World.Current.Real, FallSeconds, () => Hub.Calls.Sound(Sfx.Landing));
    }

    protected override void OnDestroyed() => MainMusic.instance?.PriorizeMusic();

    protected override void OnReleased(bool inside)
    {
        if (since >= 0 || age < SecondsUntilPrompt)
            return;
        since = 0;
        prompt.Active = false;
        Hub.Calls.Sound(Sfx.Press);
        Begin();
    }

    protected override void OnFrame()
    {
        age += World.Current.Real.Delta;
        if (since < 0)
        {
            AwaitTap();
            return;
        }
        var before = since;
        since += World.Current.Real.Delta;
        if (since < work)
        {
            Work(since / work);
            glow.Opacity = 0.4f + 0.6f * since / work;
            flash.Opacity = Ease.In(Math.Max(0, 1 - (work - since) / FlashInSeconds));
            return;
        }
        if (before < work)
        {
            gift.Shift = default;
            gift.Turn = 0;
            gift.Scale = Vector2.One;
            Reveal();
        }
        glow.Opacity = Math.Max(0.3f, 1 - (since - work));
        flash.Opacity = Math.Max(0, 1 - (since - work) / FlashOutSeconds);
        Settle(since - work);
    }

    /// <summary>The gift falls in, is squashed as it lands, and rocks now and then.</summary>
    void AwaitTap()
    {
        var fallen = Math.Min(1, age / FallSeconds);
        var landed = Math.Clamp((age - FallSeconds) / SquashSeconds, 0, 1);
        var squash = 0.12f * MathF.Sin(landed * MathF.PI);
        gift.Shift = new(0, FallHeight * (1 - fallen * fallen));
        gift.Scale = new(1 + squash, 1 - squash);
        gift.Turn = 4 * MathF.Sin(age * 5) * Math.Max(0, MathF.Sin(age * 1.7f)) * landed;
        glow.Opacity = (0.35f + 0.1f * MathF.Sin(age * 2)) * landed;
        prompt.Active = age > SecondsUntilPrompt;
        prompt.Scale = new(1 + 0.04f * MathF.Sin(age * 4));
    }
}
