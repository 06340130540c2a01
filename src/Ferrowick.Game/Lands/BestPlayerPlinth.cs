using static Ferrowick.Staging;

namespace Ferrowick;

/// <summary>
/// The player who got furthest in a region, on a plinth with both his names. An hourglass turns there while he is looked up.
/// </summary>
public sealed class BestPlayerPlinth : SceneObject
{
    const float PlinthTop = 332;
    const float PlinthWidth = 280;
    const float GlowSide = 460;
    const float HourglassSide = 120;
    const float HourglassLift = 140;

    /// <summary>How far below the plinth's upper edge the figure's feet are.</summary>
    const float FeetOnPlinth = 20;
    const float SignWidth = 400;
    const float SignPadding = 28;
    const float TurnSeconds = 1.6f;

    readonly int expeditionID;
    readonly Image rotatingEffect;
    readonly Standing playerTopOneEntity;
    readonly Text playerTopOneName;

    /// <param name="middle">the x of the middle of the scene that it stands in</param>
    public BestPlayerPlinth(int expeditionID, float middle)
        : base("BestPlayer")
    {
        this.expeditionID = expeditionID;
        Place = Place.Fill;
        var names = Lettering.Button with { Size = 30, Rim = 3, Wrap = true, Markup = false };
        Children =
        [
            Decor("Kit/glow", middle - GlowSide / 2, 10, GlowSide),
            Decor("Art/podium", middle - PlinthWidth / 2, PlinthTop, PlinthWidth, 112),
            rotatingEffect = Decor("Icons/hourglass", middle - HourglassSide / 2, PlinthTop - HourglassLift, HourglassSide),
            playerTopOneEntity = new Standing("", middle, PlinthTop + FeetOnPlinth, 310) { Active = false },
            new Image("Sign", "Kit/sign")
            {
                Place = new(middle - SignWidth / 2, 428, SignWidth, 116),
                Children = [playerTopOneName = new Text("Names", names) { Value = "...", Place = Across.Of(14, 84, SignPadding) }],
            },
        ];
        var turning = new Clip(TurnSeconds, t => rotatingEffect.Turn = -360 * t) { Loops = true };
        rotatingEffect.Attach(new Animator { Unscaled = true, ["Turn"] = turning }).Play("Turn");
    }

    protected override void OnCreated() => FirebaseManager.instance!.PegarTopOne(this, Show, expeditionID);

    void Show(SocialPlayer? player)
    {
        rotatingEffect.Active = false;
        if (player == null)
        {
            playerTopOneName.Key = "land_no_best_player";
            return;
        }
        playerTopOneEntity.figure.Who = player.Recipe(canBeMounted: false);
        playerTopOneEntity.Active = true;
        playerTopOneName.Value = $"{player.ShownName}\n({player.ShownSocialName})";
    }
}
