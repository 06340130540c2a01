namespace Ferrowick.Tests.Sound;

public class PlayingTests
{
    static readonly float[] moment = new float[2 * 4800];

    /// <summary>A game whose sounds are made, with a tenth of a second of each asked for by hand.</summary>
    static GameFixture Sounding(params string[] names)
    {
        var game = new GameFixture();
        foreach (var name in names)
            game.World.Sounds.Find(name)!.Make();
        return game;
    }

    static float Loudness(World world)
    {
        world.Mixer.Read(moment);
        return moment.Sum(x => x * x);
    }

    [Fact]
    public void A_sound_is_heard_once_a_frame_and_not_asleep_nor_switched_off()
    {
        using var game = Sounding("pop", "normal");
        var audio = AudioManager.instance!;
        Assert.NotNull(audio.Play("pop"));
        Assert.Null(audio.Play("pop"));
        game.Play(0.05f);
        Assert.NotNull(audio.Play("pop"));
        game.Play(0.05f);

        Hub.sfxState = false;
        Assert.Null(audio.Play("pop"));
        Assert.NotNull(audio.Play(audio.GetVoice(Voice.HOMEM), AudioType.SFX, 1, 1.2f));
        Hub.sfxState = true;
        Hub.Sleeping = true;
        Assert.Null(audio.Play("pop"));
        Assert.Null(audio.GetVoice(Voice.HOMEM));
    }

    [Fact]
    public void A_paused_sound_is_silent_and_goes_on_where_it_stood()
    {
        using var game = Sounding("victory");
        game.World.Mixer.VolumeBGM = -80;
        var fanfare = game.World.Mixer.Play(game.World.Sounds.Find("victory")!)!;
        Assert.True(Loudness(game.World) > 0);

        fanfare.Paused = true;
        Loudness(game.World);
        for (var tenths = 0; tenths < 100; tenths++)
            Assert.Equal(0, Loudness(game.World));

        fanfare.Paused = false;
        Assert.True(Loudness(game.World) > 0);
    }

    [Fact]
    public void No_take_comes_twice_running_and_no_group_is_overcrowded()
    {
        using var game = Sounding("toque_na_tela", "atk1", "victory", "rebirth");
        var tap = game.World.Sounds.Find("toque_na_tela")!;
        var takes = Enumerable.Range(0, 200).Select(_ => tap.NextTake()).ToList();
        Assert.True(takes.Distinct().Count() > 2);
        Assert.DoesNotContain(takes.Zip(takes.Skip(1)), pair => pair.First == pair.Second);

        var mixer = game.World.Mixer;
        // Blows beyond the limit of their group are left out, and each copy is softer than the one before.
        var blows = Enumerable.Range(0, 9).Select(_ => mixer.Play(game.World.Sounds.Find("atk1")!)?.Volume).OfType<float>().ToList();
        Assert.Equal(5, blows.Count);
        Assert.All(blows.Zip(blows.Skip(1)), pair => Assert.True(pair.Second < pair.First));
        var first = mixer.Play(game.World.Sounds.Find("victory")!)!;
        var second = mixer.Play(game.World.Sounds.Find("rebirth")!)!; // of fanfares the newest counts
        Assert.Equal((false, true), (first.IsPlaying, second.IsPlaying));
    }

    [Fact]
    public void Music_makes_way_for_a_fanfare_and_for_a_screen_and_comes_back()
    {
        using var game = Sounding("MainTheme", "Town", "victory");
        var (world, music) = (game.World, MainMusic.instance!);
        Hub.sfxState = false; // only the music is measured
        float Level()
        {
            Loudness(world);
            return Enumerable.Range(0, 20).Sum(_ => Loudness(world));
        }
        game.Play(0.5f); // the music fades in
        var before = Level();
        var fanfare = world.Mixer.Play(world.Sounds.Find("victory")!)!;
        Assert.InRange(Level() / before, 0.1f, 0.7f);
        fanfare.Stop();
        Assert.InRange(Level() / before, 0.7f, 1.5f);

        music.UnpriorizeMusic();
        game.Play(0.3f);
        Assert.InRange(music.audioSource.Volume, 0.09f, 0.15f);
        game.Play(0.3f);
        Assert.False(music.audioSource.IsPlaying);
        music.PriorizeMusic();
        game.Play(0.2f);
        music.UnpriorizeMusic();
        game.Play(0.2f);
        music.PriorizeMusic(); // closed again before the music was gone: it must not stay away
        game.Play(0.6f);
        Assert.True(music.audioSource is { IsPlaying: true, Volume: 0.3f } && music.cityLoopSource is { IsPlaying: true, Volume: 0.15f });
        Assert.True(Loudness(world) > 0);
        Hub.bgmState = false;
        game.Play(0.1f);
        Loudness(world);
        Assert.Equal(0, Loudness(world));
    }

    [Fact]
    public void The_towns_two_pieces_take_turns()
    {
        using var game = Sounding("MainTheme", "Town");
        var music = MainMusic.instance!;
        Assert.Equal("MainTheme", music.audioSource.Clip!.Name);
        game.Step(music.audioSource.Clip.Seconds);
        game.Play(3.1f);
        Assert.Equal(("Town", true, 0.3f), (music.audioSource.Clip.Name, music.audioSource.IsPlaying, music.audioSource.Volume));

        music.UnpriorizeMusic();
        game.Play(0.6f);
        music.PriorizeMusic();
        Assert.Equal("MainTheme", music.audioSource.Clip.Name);
    }
}
