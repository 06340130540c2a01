using Ferrowick.Cloud;

namespace Ferrowick.Tests;

/// <summary>A cloud with keepers on which the boss "cabbage" is announced, and players who have come far enough to fight him.</summary>
public sealed class BossFixture : IDisposable
{
    public BossFixture(bool townsfolk = false, CloudPlace place = CloudPlace.InTheProgram)
    {
        Cloud = new(townsfolk: townsfolk, place: place) { Now = new(2026, 3, 4, 14, 0, 0, DateTimeKind.Utc) };
        Cloud.Keep();
        Start = Cloud.Now.AddMinutes(20);
        RoomKeeper.Summon(Records, Start, "cabbage");
    }

    public CloudFixture Cloud { get; }
    public Records Records => Cloud.Records;
    public DateTime Start { get; }

    /// <summary>The fight as the current game has it.</summary>
    public static GlobalBossManager Fight => GlobalBossManager.instance!;

    public GameFixture Player(string name = "Ann", int day = 666, bool wide = true)
    {
        var game = Cloud.Join(
            new SaveFile
            {
                playerName = name,
                maxReachedDay = day,
                maxReachedDayExpeditions = { [0] = day },
            },
            wide
        );
        Hub.playerName = name;
        Assert.True(Cloud.Until(() => MainCanvas.instance!.topView.globalBossButton.Active, within: 30));
        FirebaseManager.instance!.SendPlayerSocialStats();
        Cloud.Hurry(1.5f);
        return game;
    }

    /// <summary>Presses the button on the main screen, and waits until the boss is shown.</summary>
    public void Open(GameFixture game)
    {
        game.Click("WorldBoss");
        Assert.True(Cloud.Until(() => GlobalBossManager.IsOpen && Fight.Phase != BossPhase.Loading, within: 30));
        Cloud.Hurry(0.7f);
    }

    public void Join(GameFixture game)
    {
        Open(game);
        game.Click("Join");
        Cloud.Hurry(0.4f);
    }

    /// <summary>Sets the clock to so many minutes after the start, and lets the keepers and the games notice.</summary>
    public void GoTo(double minutes)
    {
        Cloud.Now = Start.AddMinutes(minutes);
        Cloud.Keep();
        Cloud.Play(0.1f);
    }

    public static string KeyOf(GameFixture game) => game.Ask(() => FirebaseManager.instance!.BossRoomKey);

    public BigInteger Reported(GameFixture game) => BossRoom.ParseDamage(Records.Get($"{BossRoom.Players}/{KeyOf(game)}").ToString());

    public long? PlaceOf(GameFixture game) => Records.Get($"{BossRoom.Positions}/{KeyOf(game)}").Whole;

    public static string Read(GameFixture game, string path) => ((Text)game.Named(path)).Value;

    /// <summary>Plays until a condition holds that depends on other threads, however long this machine takes.</summary>
    public static void Await(GameFixture game, Func<bool> condition) =>
        Assert.True(
            SpinWait.SpinUntil(
                () =>
                {
                    game.Step(0);
                    return condition();
                },
                TimeSpan.FromMinutes(1)
            )
        );

    public void Dispose() => Cloud.Dispose();
}
