namespace Ferrowick;

/// <summary>
/// Has the pictures of a duel painted while the two still face each other. Many are seen only for a blink,
/// which would be over before they were ready, and no file is read in the middle of the fight.
/// Pictures that nobody asks for again are neither painted nor kept, so it asks in every frame of the duel.
/// </summary>
public sealed class DuelRehearsal(DuelYard yard, DuelSide sideA, DuelSide sideB) : Component
{
    /// <summary>
    /// It begins so late, because pictures are painted in the order in which they are asked for,
    /// and by then the two who face each other have asked for theirs.
    /// </summary>
    const float SecondsBeforeAsking = 0.5f;

    /// <summary>In the order in which a duel needs them.</summary>
    static readonly string[] poses = ["idle", "fall", "walk", "attack", "hit", "cheer", "die"];

    // csharpier-ignore
    static readonly DuelProp[] ofEveryDuel =
    [
        DuelProp.Dust, DuelProp.Speed, DuelProp.Swing, DuelProp.Star, DuelProp.RedStar, DuelProp.Heal, DuelProp.Dizzy, DuelProp.Cone,
    ];

    readonly List<(string Picture, Vector2 Size, bool Mirrored)> pictures = [];
    readonly List<(FighterFigure Figure, string Who, string Pose)> figures = [];
    float age;

    protected override void OnFirstFrame()
    {
        foreach (var mood in new[] { YardPicture.Mood.Calm, YardPicture.Mood.Cheering })
            pictures.Add((YardPicture.Name(mood), yard.BackdropSize, false));
        pictures.Add((DuelVersus.Mark, new(DuelVersus.MarkBetweenTheBars.Width), false));
        Prepare(DuelProp.Combo, mirrored: false);
        foreach (var source in (string[])[Duel.HealPicture, Duel.BleedPicture])
            pictures.Add((source, new(DuelWords.SourceSize(source)), false));
        PrepareSide(sideA, sideB.Fighter);
        PrepareSide(sideB, sideA.Fighter);
    }

    /// <summary>Only what this duellist can do is painted.</summary>
    void PrepareSide(DuelSide side, DuelFighter other)
    {
        var fighter = side.Fighter;
        var duellist = fighter.Duellist;
        figures.AddRange(poses.Select(pose => (fighter.Figure, fighter.Figure.who, pose)));
        if (side.Helper?.Figure is { } mount)
            figures.AddRange([(mount, mount.who, "walk"), (mount, mount.who, "idle")]);
        if (duellist.HasTalent(TalentId.BrokenWeapon))
            figures.Add((other.Figure, other.Unarmed, "idle"));

        // A status icon waits switched off on its shelf, and would ask for its pictures only when it pops up.
        pictures.AddRange(
            side.Panel.Below<Image>()
                .Where(image => !image.Running && image.Picture != "")
                .Select(image => (image.Picture, image.Size, false))
        );

        var effects = DuelEffectTable.Rows.Values.Where(effect => effect.Talent == "" || duellist.HasTalent(effect.Talent));
        foreach (var prop in ofEveryDuel.Concat(effects.Select(effect => effect.Prop).OfType<DuelProp>()))
            Prepare(prop, fighter.Mirrored);
        foreach (var pet in duellist.Pets.Where(pet => pet != duellist.Flying))
            Prepare(DuelProp.Pet(pet.petName), fighter.Mirrored);
        if (duellist.WingTag is { Length: > 0 } wings)
        {
            Prepare(DuelProp.Gust, mirrored: false);
            Prepare(DuelProp.Gust, mirrored: true);
            Prepare(DuelProp.Projectile(wings), fighter.Mirrored);
            Prepare(DuelProp.ProjectileHit(wings), other.Mirrored);
        }
        if (duellist.HasTalent(TalentId.Kaioken))
            Prepare(DuelProp.Egg, fighter.Mirrored);
        if (duellist.HasTalent(TalentId.Peixe))
            Prepare(DuelProp.Stink, other.Mirrored);
        if (duellist.HasTalent(TalentId.Battousai))
            Prepare(DuelProp.Slashes, other.Mirrored);
        if (duellist.HasTalent(TalentId.Kawarimi))
        {
            Prepare(DuelProp.Curtain, fighter.Mirrored);
            Prepare(DuelProp.Understudy, fighter.Mirrored);
        }
        if (duellist.HasTalent(TalentId.Titan))
        {
            Prepare(DuelStage.Boot, other.Mirrored);
            Prepare(DuelProp.Quake, mirrored: false);
        }
        if (duellist.HasTalent(TalentId.Expansao))
            pictures.Add((YardPicture.Name(YardPicture.Mood.Parlour), yard.BackdropSize, false));
    }

    void Prepare(DuelProp prop, bool mirrored) => pictures.Add((prop.Picture, prop.Size, mirrored));

    protected override void OnFrame()
    {
        age += World.Current.Game.Delta;
        if (age < SecondsBeforeAsking)
            return;
        var stage = World.Current.Stage;
        foreach (var (picture, size, mirrored) in pictures)
            stage.Prepare(picture, size, new(Mirrored: mirrored));
        foreach (var (figure, who, pose) in figures)
            Figures.instance?.Prepare(who, (int)MathF.Round(figure.size * stage.Scale), pose, figure.facesLeft);
    }
}
