namespace Ferrowick.Tests.Duels;

/// <summary>A spectator can tell every talent, pet, pair of wings and mount from all the others, by eye and by ear.</summary>
public class OwnLookAndSoundTests
{
    static readonly string[] talents = [.. InnateAbility.Rows.Select(talent => talent.attrName)];
    static readonly string[] pets = [.. PetTable.Rows.Select(pet => pet.petName)];
    static readonly string[] wings = [.. LookTables.wings.Skip(1).Select(pair => pair.wingTag)];

    static readonly string[] sounds =
    [
        .. talents.Select(DuelSounds.OfTalent),
        .. pets.Select(DuelSounds.OfPet),
        .. wings.Select(DuelSounds.OfWings),
        .. StageTests.Mounts.Select(DuelSounds.OfMount),
    ];

    /// <summary>The talent, pet, wings or mount that a sight is about, named like its sound, and the picture that shows it.</summary>
    static (string Sound, string Picture)? Subject(Sight sight)
    {
        var mount = sight.At.Player.mountedIdWithoutLevel;
        var thrower = sight.At.Other.WingTag;
        var talent = Array.Find(InnateAbility.Rows, row => row.attrName == DuelEffectTable.Rows.GetValueOrDefault(sight.Name)?.Talent);
        return sight switch
        {
            { Kind: SightKind.PET } => (DuelSounds.OfPet(sight.Name), DuelProp.Pet(sight.Name).Picture),
            { Name: EffectId.ProjectileHits } => (DuelSounds.OfWings(thrower), DuelProp.ProjectileHit(thrower).Picture),
            { Name: EffectId.Mount, State: EffectState.MountAppears } => (DuelSounds.OfMount(mount), LookTables.mounts[mount]),
            _ when talent is not null => (DuelSounds.OfTalent(talent.attrName), talent.attrIconPath),
            _ => null,
        };
    }

    [Fact]
    public void Each_is_seen_and_heard_in_some_duel()
    {
        using var game = new GameFixture(width: 480, height: 270);
        var firstSights = new Dictionary<string, (Duel Duel, Sight Sight, string Picture)>();
        for (var seed = 0; seed < 600; seed++)
        {
            var opponent = seed % 5 == 0 ? VastoLord.InOrder[0].Player : StageTests.AllRounder(7 * seed + 3);
            var duel = new Duel(StageTests.AllRounder(seed), opponent, new(seed));
            duel.Seen = sight =>
            {
                // The pet of the first slot is in the ring all the time, so it would prove nothing.
                if (Subject(sight) is var (sound, picture) && sight.Name != sight.At.Flying?.petName)
                    firstSights.TryAdd(sound, (duel, sight, picture));
            };
            duel.ToTheEnd();
        }
        Assert.Empty(sounds.Except(firstSights.Keys));
        Assert.Distinct(firstSights.Values.Select(first => first.Picture));

        var heard = new List<string>();
        Hub.Calls.Sound += heard.Add;
        foreach (var (sound, (duel, sight, picture)) in firstSights)
        {
            var stage = StageTests.Open(duel);
            heard.Clear();
            stage.Play(sight);
            Assert.Contains(sound, heard);
            var images = game.Shown<Image>().Where(image => image.Parent is not PvpStatusController).Select(image => image.Picture);
            Assert.Contains(picture, images.Concat(game.Shown<HelperEntity>().Select(helper => helper.Figure.who)));
            stage.Destroy();
        }
    }

    [Fact]
    public void Every_talents_icon_and_prop_can_be_drawn_and_no_two_share_a_prop()
    {
        using var game = new GameFixture(width: 480, height: 270);
        var props = DuelEffectTable.Rows.Values.Where(effect => effect.Talent != "").Select(effect => effect.Prop).OfType<DuelProp>();
        Assert.Distinct(props);
        Assert.All(props, prop => Assert.NotNull(Cast.Pictures.Draw(prop.Picture)));
        Assert.All(InnateAbility.Rows, talent => Assert.NotNull(Cast.Pictures.Draw(talent.attrIconPath)));
    }

    [Fact]
    public void No_two_sound_alike()
    {
        var bank = new SoundBank(Path.Combine(AppContext.BaseDirectory, "assets", "Sounds"));
        Assert.Empty(sounds.Except(bank.Effects.Keys));
        Assert.Distinct(sounds.Select(sound => string.Join(' ', bank.Effects[sound].Voices.Select(voice => (voice.Timbre, voice.Notes)))));
    }

    [Fact]
    public void Only_the_sounds_of_the_two_duellists_are_made_and_only_while_they_fight()
    {
        using var game = new GameFixture();
        IEnumerable<string> Wanted() => sounds.Where(sound => game.World.Sounds.Find(sound)!.Wanted);
        Assert.Empty(Wanted());

        var rider = Script.Player("titan nonsense") with { wing = 2, mountedId = "javali;2" };
        var stage = StageTests.Open(new Duel(Script.Player("fat", "Fox"), rider, Script.Draws()));
        Assert.Equal(["talent_fat", "talent_titan", "pet_Fox", "wing_ice_wings", "mount_javali"], Wanted());

        var fox = game.World.Sounds.Find("pet_Fox")!;
        fox.Make();
        stage.Destroy();
        game.Play(GameFixture.Frame);
        Assert.Empty(Wanted());
        Assert.Null(fox.Takes);
    }

    [Fact]
    public void Talents_of_one_blow_are_named_in_turn_and_steady_ones_only_once()
    {
        using var game = new GameFixture();
        var duel = new Duel(Script.Player("supernatural_strength max_damage"), Script.Player(), Script.Draws());
        StageTests.Open(duel);
        string? Ribbon() => ((Text)game.Named("Talent/Name")).Key;
        void Strike() => new Hit(duel, duel.A, new(BlowKind.NORMAL, 0)).DoDamage();

        Strike();
        Assert.Equal("PVPPets/supernatural_strength", Ribbon());
        game.Play(1);
        Assert.Equal("PVPPets/max_damage", Ribbon());
        game.Play(2);
        Strike();
        Assert.DoesNotContain(game.Shown<Image>(), image => image.Name == "Talent");
    }
}
