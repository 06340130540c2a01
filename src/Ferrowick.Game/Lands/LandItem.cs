namespace Ferrowick;

/// <summary>One land on the map: out of reach, being conquered, or the player's.</summary>
public sealed partial class LandItem : Button
{
    public readonly LandUpgrade land;
    readonly LandScreenManager map;

    /// <summary>It has just come into reach. Its camp drops in once the popup of another land has closed.</summary>
    public void Unlock() => Start(WaitToUnlock());

    /// <summary>It has just been won. Its home springs up once the popup is out of the way.</summary>
    public void Celebrate() => Start(WaitToCelebrate());

    IEnumerator<Wait> WaitToCelebrate()
    {
        yield return Wait.Until(() => LandStatScreenManager.instance is not { closing: false });
        animator.Play("Won");
    }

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
        if (land.IsWitchShopLandUpgrade && Hub.IsReached(land) && World.Current.Device.Preferences.Get(WitchMet, 0) == 0)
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

    /// <summary>The preference that is set once the witch of this land has introduced herself.</summary>
    string WitchMet => "witch_" + land.upgradeName;

    void Greet()
    {
        var witch = Array.IndexOf(MainBehaviour.landUpgradesWitchShop, land.upgradeName);
        DialogueScreenManager.Show(
            DialogueTable.LockedWitch(witch == 0 ? "locked_witch_1" : $"locked_witch_1-{witch + 1}"),
            heard =>
            {
                if (!heard)
                    return;
                World.Current.Device.Preferences.Set(WitchMet, 1);
                LandStatScreenManager.Show(this);
            }
        );
    }

    // A drag that begins on a land moves the map too.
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
