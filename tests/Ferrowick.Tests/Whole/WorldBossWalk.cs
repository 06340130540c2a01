namespace Ferrowick.Tests.Whole;

/// <summary>
/// The world boss's scenes follow the room and not the buttons, so the walk through every screen plays the operator here.
/// </summary>
static class WorldBossWalk
{
    public static void SeeEveryScene(GameFixture game, Sightings seen)
    {
        var room = game.Records;
        room.Set(BossRoom.TimeToStart, "01/01/2100 00:00:00");
        room.Set(BossRoom.CurrentSelectedBoss, "guest");
        room.Set($"{BossRoom.Bosses}/guest/topExtraRewards/1", "gold;500");
        room.Set($"{BossRoom.Tops}/1", $"{game.Id};Somebody;1234");
        room.Set($"{BossRoom.Positions}/a_1;Somebody", 1);
        FirebaseManager.instance!.SendPlayerSocialStats();

        GlobalBossManager.Init(silentInit: false);
        See(BossPhase.Standby);
        GlobalBossManager.instance!.Join(countBossJoin: true);
        Close();
        room.Set(BossRoom.BossStarted, true);
        game.Play(0.1f);
        GlobalBossManager.Init(silentInit: false);
        See(BossPhase.Fight);
        room.Set(BossRoom.BossStarted, false);
        See(BossPhase.Over);
        foreach (var popup in new[] { "Loot", "Help" })
        {
            ((Button)game.Named(popup)).Click();
            game.Play(0.4f);
            seen.LookAt(game);
        }
        Close();
        room.Set(BossRoom.TimeToStart, "");

        void See(BossPhase phase)
        {
            Assert.True(game.Until(() => GlobalBossManager.instance?.Phase == phase, within: 10));
            game.Play(1);
            seen.LookAt(game);
        }

        void Close()
        {
            GlobalBossManager.Close();
            game.Play(0.6f);
        }
    }
}
