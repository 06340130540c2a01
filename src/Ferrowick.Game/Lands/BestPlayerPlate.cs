namespace Ferrowick;

/// <summary>The player who got furthest in a land, with both his names. An hourglass turns while he is looked up.</summary>
public sealed class BestPlayerPlate : SceneObject
{
    public const float PlateWidth = 400;
    public const float PlateHeight = 144;
    const float WordsX = 136;

    readonly int expeditionID;
    readonly Image rotatingEffect;
    readonly SceneObject loadedPlayerRect;
    readonly Figure playerTopOneEntity;
    readonly Text playerTopOneName;
    readonly Text nobody;

    public BestPlayerPlate(int expeditionID)
        : base("BestPlayer")
    {
        this.expeditionID = expeditionID;
        var words = Across.Between(WordsX, 24, 50, 72);
        Children =
        [
            new Image("Face", "Kit/sign") { Place = Place.Fill },
            new Text("Caption", Type.Plaque with { Align = Align.Left })
            {
                Key = "land_best_player",
                Place = Across.Between(WordsX, 24, 18, 32),
            },
            rotatingEffect = new Image("Spinner", "Icons/hourglass") { Place = new(42, 38, 60, 60) },
            nobody = new Text("Nobody", Type.Chip with { Size = 25, Wrap = true })
            {
                Key = "land_no_best_player",
                Active = false,
                Place = words,
            },
            loadedPlayerRect = new SceneObject("Loaded")
            {
                Active = false,
                Place = Place.Fill,
                Children =
                [
                    playerTopOneEntity = FramedScene.Person("", 72, PlateHeight - 22, 124),
                    playerTopOneName = new Text("Names", Type.Chip with { Size = 25, Wrap = true, Markup = false }) { Place = words },
                ],
            },
        ];
        rotatingEffect
            .Attach(
                new Animator
                {
                    Unscaled = true,
                    ["Turn"] = new(1.6f, t => rotatingEffect.Turn = -360 * t) { Loops = true },
                }
            )
            .Play("Turn");
    }

    protected override void OnCreated() => FirebaseManager.instance!.PegarTopOne(Show, expeditionID);

    void Show(SocialPlayer? player)
    {
        rotatingEffect.Active = false;
        if (player == null)
        {
            nobody.Active = true;
            Add(new Image("Podium", "Icons/podium") { Place = rotatingEffect.Place });
            return;
        }
        playerTopOneEntity.Who = player.Recipe(canBeMounted: false);
        playerTopOneName.Value = $"{player.ShownName}\n({player.ShownSocialName})";
        loadedPlayerRect.Active = true;
    }
}
