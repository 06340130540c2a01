namespace Ferrowick;

/// <summary>
/// Plays what a <see cref="Duel"/> tells. It changes nothing of the fight, and the fight never waits for it.
/// A name that it does not know is noted in <see cref="Missing"/>.
/// </summary>
public sealed partial class DuelStage : SceneObject
{
    /// <summary>Seconds for which the prop of an effect stands between popping up and fading.</summary>
    const float PropStays = 0.6f;

    readonly Duel duel;
    readonly DuelYard yard = new();

    /// <summary>The names of talents. They are read in a second, and so lie over the numbers and the shelves of the statuses.</summary>
    readonly SceneObject names = DuelYard.Layer("Names");
    readonly Image mark = new("Mark", DuelVersus.Mark) { Place = DuelVersus.MarkBetweenTheBars, Active = false };
    readonly DuelSide sideA;
    readonly DuelSide sideB;
    readonly SoundClip[] wantedSounds;

    public DuelStage(Duel duel)
        : base("Stage")
    {
        this.duel = duel;
        sideA = new(duel.A, onTheRight: false);
        sideB = new(duel.B, onTheRight: true);
        wantedSounds = [.. DuelSounds.Of(duel.A), .. DuelSounds.Of(duel.B)];
        Place = Place.Fill;
        Children = [yard, sideA.Panel, sideB.Panel, mark, names];
        Attach(new DuelRehearsal(yard, sideA, sideB));
    }

    /// <summary>A slow machine may still be painting the yard.</summary>
    public bool IsAwaited => yard.IsAwaited;

    protected override void OnCreated()
    {
        foreach (var sound in wantedSounds)
            sound.Want();
    }

    protected override void OnDestroyed()
    {
        foreach (var sound in wantedSounds)
            sound.Forget();
    }

    public void ShowFighters()
    {
        foreach (var side in new[] { sideA, sideB })
        {
            side.Enter(yard);
            side.Words.Names = names;
        }
        mark.Active = MainCanvas.Wide;
        yard.Cheer(1);
    }

    public void Play(Sight sight)
    {
        var (side, other) = sight.At == duel.A ? (sideA, sideB) : (sideB, sideA);
        switch (sight.Kind)
        {
            case SightKind.EFFECT when DuelEffectTable.Rows.TryGetValue(sight.Name, out var effect):
                PlayFromTable(effect, side);
                if (sight.Name == EffectId.WeaponBreaks)
                    side.Fighter.LoseWeapon();
                break;
            case SightKind.EFFECT:
                PlayEffect(sight.Name, sight.State, side, other);
                break;
            case SightKind.POSE:
                PlayPose(sight.Name, side.Fighter);
                break;
            case SightKind.SOUND:
                Hub.Calls.Sound(sight.Name);
                break;
            case SightKind.NUMBER:
                ShowNumber(sight, side);
                break;
            case SightKind.MISS:
                side.Words.Call("MISS");
                break;
            case SightKind.PET:
                side.ShowPet(sight.Name, yard);
                break;
        }
    }

    void PlayFromTable(DuelEffect effect, DuelSide side)
    {
        if (effect.Talent.Length > 0)
            side.Words.ShowTalent(effect.Talent, () => PopUp(effect, side));
        else
            PopUp(effect, side);
    }

    void PopUp(DuelEffect effect, DuelSide side)
    {
        if (effect.Prop is { } prop)
            Put(prop, side.Fighter, effect.X, effect.Y).PopAndFade(PropStays);
        if (effect.Word.Length > 0)
            side.Words.Call(World.Current.Texts[effect.Word]);
        if (effect.Sound.Length > 0)
            Hub.Calls.Sound(effect.Sound);
    }

    void PlayPose(string name, DuelFighter fighter)
    {
        switch (name)
        {
            case PoseId.Run:
                fighter.RunToTheOther(Duel.Run);
                break;
            case PoseId.QuickRun:
                fighter.RunToTheOther(Duel.Run / 2);
                break;
            case PoseId.Attack:
                fighter.Swing();
                Blink(Put(DuelProp.Swing, fighter, 170, 240), 0.15f);
                break;
            case PoseId.RunBack or PoseId.QuickRunBack:
                fighter.RunHome();
                break;
            case PoseId.Idle:
                fighter.Stand();
                break;
            case PoseId.Dodge:
                fighter.Dodge();
                break;
            case PoseId.Flinch:
                fighter.Flinch();
                break;
            case PoseId.ThrownUp:
                fighter.BeThrownUp();
                break;
            case PoseId.Triumph:
                fighter.Flash(0.25f);
                fighter.Cheer(1);
                break;
            case PoseId.OpenWings:
                fighter.Fly(1.5f);
                yard.ground.Add(DuelProp.Gust.At(fighter.Point(-170, 130), !fighter.Mirrored)).PopAndFade(1);
                yard.ground.Add(DuelProp.Gust.At(fighter.Point(170, 130), fighter.Mirrored)).PopAndFade(1);
                break;
            case PoseId.Die:
                fighter.Fall();
                yard.Cheer(2);
                break;
            default:
                Missing.Note("duel pose", name);
                break;
        }
    }

    void ShowNumber(Sight number, DuelSide side)
    {
        side.Words.ShowDamage(number.Amount, number.Critical, number.Name);
        if (number.Amount < 0)
            yard.ground.Add(DuelProp.Heal.At(side.Fighter.Point(0, 190), side.Fighter.Mirrored)).PopAndFade(PropStays);
        if (!number.Critical)
            return;
        Blink(Put(DuelProp.RedStar, side.Fighter, 130, 150), 0.25f);
        yard.Shake(8);
        yard.Cheer(0.8f);
    }

    /// <summary>Puts a prop beside a duellist, where he stands now.</summary>
    Image Put(DuelProp prop, DuelFighter at, float x, float y) => yard.effects.Add(prop.At(at.Point(x, y), at.Mirrored));

    /// <summary>Shows a prop at once, and fades it out in the second half of its time.</summary>
    static void Blink(Image prop, float seconds) => prop.Animate(seconds, t => prop.Opacity = Math.Min(1, 2 * (1 - t)), prop.Destroy);

    // The end

    /// <summary>The yard goes dark but for the two duellists, who make room for the result.</summary>
    /// <param name="light">What shines behind the result.</param>
    public void ShowEnd(SceneObject light)
    {
        yard.Dim().Add(light);
        yard.Cheer(3);
        foreach (var side in (DuelSide[])[sideA, sideB])
        {
            var place = MainCanvas.Wide ? new Vector2(620, 20) : new(270, -130);
            side.Fighter.TakeBow(place with { X = -side.Fighter.Facing * place.X }, won: (side == sideA) == duel.Won);
            foreach (var leaving in (SceneObject?[])[side.Panel.Statuses, side.Pet, side.Words])
                leaving?.Animate(0.2f, t => leaving.Opacity = 1 - t);
        }
    }
}
