using static Ferrowick.Staging;

namespace Ferrowick;

/// <summary>The player who got furthest in a region, on a plinth with both his names. An hourglass turns there while he is looked up.</summary>
public sealed class BestPlayerPlinth : SceneObject
{
    const float PlinthTop = 332;
    const float SignWidth = 400;
    const float TurnSeconds = 1.6f;

    readonly int expeditionID;
    readonly Image rotatingEffect;
    readonly Standing playerTopOneEntity;
    readonly Text playerTopOneName;

    /// <param name="middle">of the scene that it stands in</param>
    public BestPlayerPlinth(int expeditionID, float middle)
        : base("BestPlayer")
    {
        this.expeditionID = expeditionID;
        Place = Place.Fill;
        var names = Type.Button with { Size = 30, Rim = 3, Wrap = true, Markup = false };
        Children =
        [
            Decor("Kit/glow", middle - 230, 10, 460),
            Decor("Art/podium", middle - 140, PlinthTop, 280, 112),
            rotatingEffect = Decor("Icons/hourglass", middle - 60, PlinthTop - 140, 120),
            playerTopOneEntity = new Standing("", middle, PlinthTop + 20, 310) { Active = false },
            new Image("Sign", "Kit/sign")
            {
                Place = new(middle - SignWidth / 2, 428, SignWidth, 116),
                Children = [playerTopOneName = new Text("Names", names) { Value = "...", Place = new(28, 14, SignWidth - 56, 84) }],
            },
        ];
        var turning = new Clip(TurnSeconds, t => rotatingEffect.Turn = -360 * t) { Loops = true };
        rotatingEffect.Attach(new Animator { Unscaled = true, ["Turn"] = turning }).Play("Turn");
    }

    protected override void OnCreated() => FirebaseManager.instance!.PegarTopOne(Show, expeditionID);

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
