using Ferrowick.Cloud;

namespace Ferrowick.Tests.Keeping;

public sealed class TownsfolkTests : IDisposable
{
    const string Hall = "000-Bar/PlayersOnBar";
    const string Room = "000-WorldBossRoom";

    readonly KeptStore store = new(new() { Townsfolk = true });

    public void Dispose() => store.Dispose();

    [Fact]
    public void Somebody_who_plays_alone_finds_a_season_company_a_boss_on_his_way_and_a_letter()
    {
        using var game = new GameFixture(townsfolk: true);
        game.Play(1);
        var records = game.Records;
        var wanted = FirebaseManager.instance!.WorldEventsSnapshot!["BarHunteds/Hunted1"].Text;

        Assert.True(FirebaseManager.instance is { GlobalBossEnabled: true } cloud && cloud.IsAllowedVersion());
        Assert.Equal("Season_1", records.Get("000-Bar/Season/CurrentSeason").Text);
        Assert.Contains(wanted, records.Get(Hall).Children.Select(guest => guest["UID"].Text));
        Assert.Equal(40, records.Get("000-PVPTopPos/000-PVPTopPos").Children.Count);
        Assert.Equal(40, records.In(Databases.Main).Get("000-TopAllPos/000-TopAllPos").Children.Count);
        foreach (var land in new[] { Databases.Main, Databases.Forest, Databases.Snow })
            Assert.InRange(records.In(land).Get("000-DayRankAllPos/000-DayRankAllPos").Children.Count, 20, 40);
        Assert.NotEmpty(records.Get($"{Room}/TimeToStart").ToString());
        Assert.Equal("welcome", records.Get("000-MailBox/welcome EN-US/uid").Text);
    }

    [Fact]
    public void A_server_has_no_townsfolk_unless_its_operator_asks()
    {
        using var server = new KeptStore();
        server.KeepAt(KeptStore.Morning.AddHours(3.2));
        Assert.Equal(("", "", ""), (server.Json("000-Social"), server.Json(Hall), server.Json($"{Room}/Players")));
    }

    [Fact]
    public void Townsfolk_wear_and_own_only_what_the_game_has()
    {
        store.Keep();
        foreach (var record in store.Records.Get("000-Social").Children)
        {
            var look = record["SkinData"];
            Assert.InRange(look["Hair"].Whole!.Value, 0, LookTables.hairs.Length - 1);
            Assert.InRange(look["HairColor"].Whole!.Value, 0, LookTables.hairColors.Length - 1);
            Assert.InRange(look["SkinColor"].Whole!.Value, 0, LookTables.bodyColor.Length - 1);
            Assert.InRange(look["Evolution"].Whole!.Value, 0, LookTables.playerEvolutions.Length - 1);
            Assert.InRange(look["Wing"].Whole!.Value, 0, LookTables.wings.Length - 1);
            Assert.InRange(look["Armor"].Whole!.Value, -1, LookTables.allArmors.Length - 1);
            Assert.InRange(look["Weapon"].Whole!.Value, -1, LookTables.weapons.Length - 1);

            var pets = record["EquippedPets"].Text!.Split('|').Select(pet => pet.Split(';')[0]);
            string[] things = [look["Mounted"].Text!.Split(';')[0], record["Borda"].Text!, record["CurTitle"].Text!, .. pets];
            Assert.All(things.Where(thing => thing.Length > 0), thing => Assert.Contains(thing, MainBehaviour.items.Keys));
            Assert.All(
                record["InnateAbillities"].Text!.Split(';', StringSplitOptions.RemoveEmptyEntries),
                talent => Assert.Contains(talent, InnateAbility.Rows.Select(row => row.attrName))
            );
        }
    }

    [Fact]
    public void The_hall_always_has_recent_guests_and_the_wanted_and_a_second_round_changes_nothing()
    {
        foreach (var minutes in new[] { 0, 3, 31, 40 * 24 * 60 })
        {
            store.KeepAt(KeptStore.Morning.AddMinutes(minutes));
            var guests = store.Records.Get(Hall).Children;
            var ids = guests.Select(guest => guest["UID"].Text!).ToList();
            Assert.InRange(ids.Count, 12, 14);
            Assert.Distinct(ids);
            Assert.Contains(store.Text("000-WorldEvents/BarHunteds/Hunted1"), ids);
            Assert.Contains(store.Text("000-WorldEvents/BarHunteds/Hunted2"), ids);
            Assert.All(
                guests,
                guest => Assert.InRange(Moment.Parse(guest["timestamp"].ToString())!.Value, store.Now.AddMinutes(-30), store.Now)
            );

            var before = Everything();
            store.Keep();
            Assert.Equal(before, Everything());
        }

        string[] Everything() => [store.Json("000-Bar"), store.Json("000-WorldEvents"), store.Json(Room)];
    }

    [Fact]
    public void Townsfolk_fight_the_boss_to_the_end_also_while_the_program_is_closed_and_get_no_letters()
    {
        var start = KeptStore.Morning.AddHours(3);
        store.KeepAt(start.AddMinutes(1));
        var best = store.Text($"{Room}/Tops/1").Split(';');
        Assert.Equal(1 + 60 * store.Records.Get($"000-Social/{best[0]}/TotalDamage").Whole, long.Parse(best[2]));

        // The lead of the first minute is soon lost.
        store.Records.Set($"{Room}/Players/a_1;Ann", best[2] + "0");
        store.KeepAt(start.AddMinutes(45));
        Assert.InRange(store.Records.Get($"{Room}/Positions/a_1;Ann").Whole!.Value, 2, 40);
        Assert.Equal(["a_1"], store.Keys("000-MailBoxIndividual"));
    }
}
