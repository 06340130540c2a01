/*
 * Turns the name and state of an effect into what is seen and heard in the ring. PlayEffect is the
 * way in: it shows short effects at once, gives lasting ones to a fighter until a later state
 * takes them away, and passes those of a mount on to Lead. The titan's boot needs several timed
 * steps and therefore runs as a routine of its own, Stamp. Names and states that nothing here
 * handles are noted as missing, and the duel goes on.
 */
namespace Ferrowick;

/// <summary>The effects that do more than pop up: what flies, what lasts, and who comes to help.</summary>
public sealed partial class DuelStage
{
    // Seconds from the start of the titan's effect until his boot lands with the blow, and until he lifts it again.
    const float BootLands = 1.42f;
    /// <summary>
    /// Counted from the start of the effect, like the landing, so the boot rests for 2.42 - 1.42 =
    /// 1 second.
    /// </summary>
    const float BootLifts = 2.42f;

    // Seconds for which the understudy stands in the ring, and for which the duellist is hidden behind him.
    const float UnderstudyStays = 0.6f;
    /// <summary>
    /// Must not be shorter than the understudy's stay, or both would stand in the same place. As it
    /// is, the ring is empty there for 0.2 seconds.
    /// </summary>
    const float OwnerIsHidden = 0.8f;

    /// <summary>The boot reaches beyond the top of the screen in both layouts.</summary>
    public static DuelProp Boot => DuelProp.Boot.Times(MainCanvas.Wide ? 0.96f : 1.3f);

    /// <summary>
    /// The side is the one the effect is named for, which is not always the one who acts: for a
    /// strike or a projectile that hits it is the victim, and for a thrown pickaxe or fish the
    /// thrower.
    /// </summary>
    void PlayEffect(string name, string state, DuelSide side, DuelSide other)
    {
        var fighter = side.Fighter;
        switch (name, state)
        {
            case (EffectId.Dust, _):
                RaiseDust(fighter.Shift, fighter);
                break;
            // A case with a particular state has to stand above the one that takes any state of
            // the same effect, here and for Combo, Stink and Breakfast.
            case (EffectId.Strike, EffectState.Quick):
                other.Fighter.Swing();
                var slashes = Put(DuelProp.Slashes, fighter, 0, 210);
                // A random angle keeps quick blows in a row from looking alike.
                slashes.Turn = Random.Shared.Next(360);
                Blink(slashes, 0.2f);
                break;
            case (EffectId.Strike, _):
                Blink(Put(DuelProp.Star, fighter, 130, 150), 0.18f);
                break;
            case (EffectId.Combo, EffectState.Hide):
                side.Words.HideCombo();
                break;
            case (EffectId.Combo, _):
                side.Words.ShowCombo(fighter.Duellist.comboCount);
                break;

            case (EffectId.PickaxeFlies, _):
                fighter.Swing();
                ProjectileController.FromHand(yard.effects, DuelProp.Pickaxe, fighter, other.Fighter, turns: 2);
                break;
            case (EffectId.FishFlies, _):
                fighter.Swing();
                ProjectileController.FromHand(yard.effects, DuelProp.Fish, fighter, other.Fighter, turns: 0.2f);
                break;
            case (EffectId.Projectile, _):
                ProjectileController.FromWings(yard.effects, fighter, other.Fighter);
                break;
            case (EffectId.ProjectileHits, _):
                // The wings belong to the other duellist, who shot, so both the picture and the
                // sound are taken from his tag.
                Blink(Put(DuelProp.ProjectileHit(other.Fighter.Duellist.WingTag), fighter, 90, 190), 0.3f);
                Hub.Calls.Sound(DuelSounds.OfWings(other.Fighter.Duellist.WingTag));
                break;

            case (EffectId.Stink, EffectState.Hide):
                fighter.Drop(DuelProp.Stink);
                break;
            case (EffectId.Stink, _):
                // Stays on the fighter until the state Hide drops the same prop.
                fighter.Carry(DuelProp.Stink, 240, behind: true, sways: 10);
                break;
            case (EffectId.Breakfast, EffectState.Hide):
                fighter.Drop(DuelProp.Egg);
                break;
            case (EffectId.Breakfast, _):
                fighter.Carry(DuelProp.Egg, 240, behind: true, sways: 6);
                fighter.Cheer(1.4f);
                Hub.Calls.Sound("evolucaoContruco");
                break;
            // The parlour and the slippers last until DomainEnds, which has to undo both. The
            // slippers are worn by the opponent, not by the one whose domain it is.
            case (EffectId.Domain, EffectState.DomainBegins):
                yard.RollDownParlour(fighter.Duellist.Recipe);
                fighter.Cheer(1.4f);
                other.Fighter.Carry(DuelProp.Slippers, 30, behind: false);
                break;
            case (EffectId.Domain, EffectState.DomainEnds):
                yard.RollUpParlour();
                other.Fighter.Drop(DuelProp.Slippers);
                Hub.Calls.Sound("doorClose");
                break;

            case (EffectId.TitanStamps, _):
                // He cheers until the boot lifts again, while the routine started next runs on by
                // itself.
                fighter.Cheer(BootLifts);
                Start(Stamp(other.Fighter));
                break;
            case (EffectId.Understudy, _):
                fighter.Vanish(OwnerIsHidden);
                Put(DuelProp.Curtain, fighter, 0, 240).PopAndFade(UnderstudyStays);
                Put(DuelProp.Understudy, fighter, 0, 160).PopAndFade(UnderstudyStays);
                break;
            // Without a helper this case does not match, and the effect falls through to the note
            // about missing ones.
            case (EffectId.Mount, _) when side.Helper is { } helper:
                Lead(helper, state, fighter);
                break;
            default:
                Missing.Note("duel effect", $"{name} {state}");
                break;
        }
    }

    /// <summary>
    /// The mount's run over, its blow and its way back are separate states, so the order comes from
    /// the caller and not from here. Only the appearance makes the owner cheer and plays the
    /// mount's own sound.
    /// </summary>
    void Lead(HelperEntity helper, string state, DuelFighter owner)
    {
        switch (state)
        {
            case EffectState.MountAppears:
                helper.SpawnEntity();
                owner.Cheer(1);
                Hub.Calls.Sound(DuelSounds.OfMount(owner.Duellist.Player.mountedIdWithoutLevel));
                break;
            case EffectState.MountRuns:
                RaiseDust(helper.Shift, owner);
                helper.RunOver();
                break;
            case EffectState.MountStrikes:
                helper.Attack();
                break;
            case EffectState.MountReturns:
                helper.RunBack();
                break;
            case EffectState.MountLeaves:
                helper.Leave();
                break;
            default:
                Missing.Note("duel effect", $"helper {state}");
                break;
        }
    }

    /// <summary>A fighter who starts to run leaves dust where he stood, unless the player has switched the effects off.</summary>
    void RaiseDust(Vector2 feet, DuelFighter side)
    {
        // Only the dust and the speed lines are left out; the run itself goes on.
        if (!Hub.effectsState)
            return;
        // Offset turns the distances round for a mirrored fighter, so the dust lies 40 behind the
        // feet on either side. The speed lines last as long as the run, the dust half a second.
        Blink(yard.ground.Add(DuelProp.Dust.At(feet + side.Offset(-40, 40), side.Mirrored)), 0.5f);
        Blink(yard.ground.Add(DuelProp.Speed.At(feet + side.Offset(0, 170), side.Mirrored)), Duel.Run);
    }

    /// <summary>
    /// A shadow grows before the victim, a boot comes down on it, rests, and lifts. No more of the titan is ever seen.
    /// </summary>
    IEnumerator<Wait> Stamp(DuelFighter victim)
    {
        const float Falling = 0.14f;
        const float Lifting = 0.6f;
        const float QuakeHeight = 70;

        // How far the boot's middle is above its sole, as a share of its picture's height.
        const float MiddleAboveSole = 0.49f;
        // The spot on the ground where the boot will stand; the shadow, the boot and the quake are
        // all placed from it.
        var sole = victim.Point(MainCanvas.Wide ? 350 : 240, 0);
        // Images are placed by their middle, so the boot has to stop this far above the ground. In
        // landscape at a zoom of 1 that is 0.49 * 1344, about 659.
        var down = sole + new Vector2(0, MiddleAboveSole * Boot.Size.Y);
        // A whole screen higher than its resting place, so the boot starts and ends out of sight.
        var up = down + new Vector2(0, World.Current.Stage.Height);

        var shadow = yard.ground.Add(DuelProp.Shadow.Times(2.2f).At(sole, mirrored: false));
        var boot = yard.ground.Add(Boot.At(up, victim.Mirrored));
        shadow.Animate(BootLands, t => shadow.Scale = new(t));
        // The shadow grows for the full 1.42 seconds, but the wait is only 1.28: the fall takes
        // the other 0.14, so the boot lands just as the shadow is full.
        yield return Wait.Seconds(BootLands - Falling);

        boot.Animate(Falling, t => boot.Shift = Vector2.Lerp(up, down, Ease.In(t)));
        yield return Wait.Seconds(Falling);

        // The quake, the shaking and the crowd wait for the end of the fall, so that they come
        // with the landing.
        yard.effects.Add(DuelProp.Quake.At(sole + new Vector2(0, QuakeHeight), mirrored: false)).PopAndFade(PropStays);
        yard.Shake(DuelYard.HardestShake);
        yard.Cheer(1.2f);
        yield return Wait.Seconds(BootLifts - BootLands);

        // Both animations run side by side for 0.6 seconds and then destroy what they moved, so
        // neither boot nor shadow is left on the ground layer.
        boot.Animate(Lifting, t => boot.Shift = Vector2.Lerp(down, up, Ease.In(t)), boot.Destroy);
        shadow.Animate(Lifting, t => shadow.Opacity = 1 - t, shadow.Destroy);
    }
}
