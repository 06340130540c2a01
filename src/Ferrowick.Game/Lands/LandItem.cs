namespace Ferrowick;

/// <summary>One land on the map: out of reach, being conquered, or the player's.</summary>
public sealed class LandItem : Button
{
    public const float Side = 152,
        Pitch = 172;
    const float Frame = 88,
        Jump = 0.6f;

    public readonly LandUpgrade land;
    readonly LandScreenManager map;
    readonly Image icon,
        alert,
        counter;
    readonly Text quantity;
    readonly Animator animator;

    public LandItem(LandScreenManager map, LandUpgrade land)
        : base(land.upgradeName)
    {
        this.map = map;
        this.land = land;
        Travel = 8;
        Clicked = Choose;
        Children =
        [
            icon = new Image("Icon", land.upgradeImgPath) { Place = new((Side - Frame) / 2, 22, Frame, Frame) },
            counter = new Image("Counter", "Kit/badge-count")
            {
                Place = Place.At(0.5f, 1, 84, 44, 0, 8),
                Children = [quantity = new Text("Quantity", Type.Small with { Size = 27 }) { Place = Place.Inside(4) }],
            },
            alert = new Image("Alert", "Kit/badge") { Place = new(Side - 36, -6, 42, 42) },
        ];
        animator = Attach(
            new Animator { Unscaled = true, ["UpSucess"] = new(Jump, t => Shift = new(0, 46 * MathF.Sin(t * MathF.PI) * (1 - 0.5f * t))) }
        );
    }

    public void Build()
    {
        var reached = Hub.IsReached(land);
        var done = Hub.IsConquered(land);
        var face = land.tier switch
        {
            UpgradeTier.FOREST => "forest",
            UpgradeTier.SNOW => "snow",
            _ => !reached ? "unknown" : (land.IsWitchShopLandUpgrade ? "witch-" : "") + (done ? "green" : "red"),
        };
        Picture = $"Art/land-{face}";
        Down = $"Art/land-{face}-pressed";
        icon.Active = done && face == "green";
        counter.Active = reached && !done;
        quantity.Value = $"{Hub.LandSteps(land)}/{LandUpgrade.Steps}";
        AlertCheck();
    }

    public void AlertCheck() => alert.Active = Hub.CanPayNextStep(land);

    /// <summary>It has just come into reach. Whoever is still looking at another land sees it afterwards.</summary>
    public void Unlock() => Start(WaitToUnlock());

    IEnumerator<Wait> WaitToUnlock()
    {
        yield return Wait.Until(() => LandStatScreenManager.instance is null);
        Build();
        if (Hub.Sleeping)
            yield break;
        Add(
            new Burst("WaveParticleEffectRed", 14, 160, 0.7f, 200, 34, "Icons/star", "Icons/flag")
            {
                Place = Place.At(0.5f, 0.5f, 0, 0),
                Touchable = false,
            }
        );
        Hub.Calls.Sound("desbloqueia_novo_menu");
        animator.Play("UpSucess");
    }

    void Choose()
    {
        if (land.IsWitchShopLandUpgrade && Hub.IsReached(land) && World.Current.Device.Preferences.Get(Met, 0) == 0)
        {
            Greet();
            return;
        }
        if (!land.IsExpeditionLandUpgrade || (Hub.IsReached(land) && !Hub.IsGuarded(land)))
        {
            LandStatScreenManager.Show(this);
            return;
        }
        Hub.Refuse(land.tier == UpgradeTier.FOREST ? "need_reach_and_close_portal_e" : "need_reach_and_close_portal_d");
    }

    /// <summary>In the preferences: the witch of this land has introduced herself.</summary>
    string Met => "witch_" + land.upgradeName;

    void Greet()
    {
        var witch = Array.IndexOf(MainBehaviour.landUpgradesWitchShop, land.upgradeName);
        DialogueScreenManager.Show(
            DialogueTable.LockedWitch(witch == 0 ? "locked_witch_1" : $"locked_witch_1-{witch + 1}"),
            heard =>
            {
                if (!heard)
                    return;
                World.Current.Device.Preferences.Set(Met, 1);
                LandStatScreenManager.Show(this);
            }
        );
    }

    // A pull that begins on a land moves the map

    protected override void OnPressed(Vector2 at)
    {
        map.Grab();
        base.OnPressed(at);
    }

    protected override void OnDragged(Vector2 by) => map.Pull(by);

    protected override void OnReleased(bool inside)
    {
        map.LetGo();
        base.OnReleased(inside && !map.lastTouchMoved);
    }
}
