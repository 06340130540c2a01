namespace Ferrowick.Tests.Bar;

/// <summary>The bar's share of the walk through every screen. Pressing buttons at random would not reach all its screens.</summary>
static class BarWalk
{
    public static void OpenEverything(Language language, bool wide, Whole.Sightings seen)
    {
        using var game = new GameFixture(wide, wide ? 960 : 540, wide ? 540 : 960, townsfolk: true);
        game.World.Texts.Language = language;
        game.BecomeRegular("Season_1");
        game.Device.Preferences.Delete("Season_1");
        foreach (var land in LandUpgradeTable.Rows)
            Hub.allBuyedLandUpgrades[land.upgradeName] = LandUpgrade.Steps;
        Hub.canAcessPets = true;
        Hub.activePvpBonuses["flee"] = 0.1f;

        var bar = game.OpenBar();
        Look();
        See("Join");
        See("Street/Seasons", then: () => SeasonboardScreenManager.instance!.Close());
        See("Bounties", then: () => BountyBoardScreen.instance!.Close());
        game.EnterBar();
        See("VastoLordItem/Area/FightBtn");
        game.Press(bar.Hall.AllSocialPlayerBar[bar.Guests()[0]], "FightBtn");
        Look();
        See("RankingTab");
        See("StallTab");
        See("FruitInfo", then: () => DevilFruitScreenManager.instance!.Close());

        game.Records.Set("000-WorldEvents/CanEnterBar", "False");
        game.Play(1);
        See("Street/BarBG/Enter");
        See("GuardScreenManager/Base/Buttons/Drink");

        foreach (var rank in PvpRank.EarnedLetters.Skip(1))
        {
            PromotedScreenManager.Show(rank);
            Look();
            PromotedScreenManager.instance!.Destroy();
        }
        bar.Destroy();

        Hub.KnockDoor = 10_000;
        Hub.knownVastoLords = ["VastoLord1"];
        SkyDoorManager.Show();
        Look();
        See("LookIn");
        See("Next");

        void See(string button, Action? then = null)
        {
            game.Click(button);
            Look();
            then?.Invoke();
            if (then is not null)
                game.Play(0.6f);
        }

        void Look()
        {
            game.Play(0.6f);
            seen.LookAt(game);
        }
    }
}
