using static Ferrowick.Staging;

namespace Ferrowick;

/// <summary>A land seen from its road: a flag for each step, the player at the last one, and the camp with its guard at the end.</summary>
public sealed class LandStepScene : SceneObject
{
    public const float SceneWidth = 768;
    public const float SceneHeight = 380;
    const float PlayerFeet = 288;
    const float FirstPostX = 38;
    const float PostPitch = 88;
    const float PlayerStartX = 70;
    const float Stride = 44;
    const float FlagDrop = 160;
    const float FlagSeconds = 0.2f;
    const float StepSeconds = 0.5f;
    const float FlightSeconds = 0.6f;

    /// <summary>Far enough to be out of the picture.</summary>
    const float Away = 420;

    readonly LandUpgrade land;
    readonly Image camp;
    readonly Standing guard;
    readonly Standing player;
    readonly Standing goose;
    readonly Image[] posts;
    readonly Animator animator;
    int steps;

    public LandStepScene(LandUpgrade land)
        : base("Road")
    {
        this.land = land;
        Place = Place.Fill;
        var reached = Hub.IsReached(land);
        Add(
            land.IsExpeditionLandUpgrade
                ? Country(Lands.GetExpedition(land.affected)!.id, 520, 140, 160)
                : Decor("Art/march", 0, 0, SceneWidth, SceneHeight)
        );
        if (!reached)
        {
            Add(Decor("Art/fog-bank", 0, 100, SceneWidth, 280));
            Add(Decor("Art/map-far-1", 470, -10, 280));
            Add(Decor("Art/map-far-4", 330, 70, 220));
        }
        goose = Add(new Standing("goose:white,orange cute", 170, feet: 286, size: 250) { Active = !reached });
        camp = Add(
            new Image("Camp")
            {
                Active = reached,
                Place = new(490, 26, 270, 270),
                Pivot = new(0.5f, 0.1f),
            }
        );
        var isGuarded = reached && !Hub.IsConquered(land) && !land.IsExpeditionLandUpgrade;
        guard = Add(new Standing("kobold", 520, feet: 282, size: 180, facesLeft: true) { Active = isGuarded });
        player = Add(new Standing(Hub.OwnRecipeOnFoot, PlayerStartX, PlayerFeet, 220) { Active = reached }.Walking());
        posts =
        [
            .. Enumerable.Range(0, LandUpgrade.Steps).Select(i => Add(Decor("Art/map-post", FirstPostX + i * PostPitch, 242, 70, 105))),
        ];
        animator = Attach(
            new Animator
            {
                Unscaled = true,
                ["Conquest"] = new(StepSeconds, Advance),
                ["Scout"] = new(FlightSeconds, t => FlyOff(Ease.In(t))),
                ["Return"] = new(FlightSeconds, t => FlyOff(1 - Ease.Out(t))),
            }
        );
        ShowSteps();
    }

    bool IsWon => steps >= LandUpgrade.Steps;

    /// <summary>A step was bought: its flag falls into its hole and the player walks on. At the last one the guard runs off.</summary>
    public void Step()
    {
        ShowSteps();
        if (IsWon)
        {
            guard.figure.Mirrored = false;
            guard.Walking();
        }
        else
            guard.figure.Play("hit");
        Advance(0);
        animator.Play("Conquest");
    }

    /// <summary>The goose flies off to scout while the video runs.</summary>
    public void SendGoose() => animator.Play("Scout");

    public void CallGooseBack() => animator.Play("Return");

    void ShowSteps()
    {
        steps = Math.Min(Hub.LandSteps(land), LandUpgrade.Steps);
        camp.Picture = LandItem.PictureOf(land, IsWon);
        player.Shift = new(Stride * steps, 0);
        if (IsWon)
            player.figure.Rest = "cheer";
        foreach (var (i, post) in posts.Index())
        {
            post.Picture = i < steps ? "Art/map-post-won" : "Art/map-post";
            post.Shift = default;
        }
    }

    void Advance(float t)
    {
        posts[steps - 1].Shift = new(0, FlagDrop * (1 - Ease.In(Math.Min(1, t * StepSeconds / FlagSeconds))));
        player.Shift = new(Stride * (steps - 1 + Ease.Out(t)), 0);
        if (!IsWon)
            return;
        guard.Shift = new(Away * t, 0);
        camp.Scale = new(1, Math.Max(0.01f, Ease.Back(t)));
    }

    void FlyOff(float gone) => goose.Shift = new Vector2(Away * gone);
}
