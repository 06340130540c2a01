using Ferrowick.Cloud;

namespace Ferrowick.Tests.Operators;

public sealed class ConsoleTests : IDisposable
{
    readonly ConsoleFixture console = new();

    ConsoleScreenManager Screen => console.Screen;

    public void Dispose() => console.Dispose();

    [EveryPlace]
    public void A_pack_that_a_game_takes_shows_in_a_console_on_the_same_cloud(CloudPlace place)
    {
        using var cloud = new CloudFixture(kept: false, place: place) { Now = new(2026, 12, 2, 12, 0, 0, DateTimeKind.Utc) };
        ConsoleCode.Set(cloud.Records, ConsoleFixture.Code);
        var game = cloud.Join(new SaveFile { playerName = "Hob", installReferrer = "ref_code=MAILBOX|a_77" });
        Assert.True(game.Until(() => cloud.Records.Get("Events/ConsoleUsers").Exists, 30));

        // The referrer follows five seconds after the new player's line.
        game.Play(5);
        Assert.True(game.Until(() => cloud.Records.Get($"Events/General/{game.Id}/install_referrer").Exists, 30));
        console.Open(cloud: cloud.NextPlace());
        Assert.Equal(ConsoleGate.Open, Screen.Gate);

        game.Enter();
        Packs.BuyProduct("small_coins");
        Assert.True(game.Until(() => cloud.Records.Get("Events/ConsolePurchases").Exists, 30));
        console.Until(() => Screen.contentBuys.Lines.Count > 0 && Screen.contentNewUsers.Lines.Count > 0);
        Assert.Matches("MAILBOX.*Hob.* buyed: .*small_coins: USD\\|0<", Assert.Single(Screen.contentBuys.Lines));
        Assert.Contains(game.Id, Assert.Single(Screen.contentNewUsers.Lines));

        console.Click("DashboardTab");
        console.Click("Button");
        console.Until(() => !Screen.Counting);
        Assert.Equal(["USD 00.00", "USD 00.00", "–"], ((string[])["Android", "InvitedAndroid", "PaidAndroid"]).Select(console.Takings));
        Screen.Close();
    }

    [Theory]
    [InlineData("", "", ConsoleGate.NoCode)]
    [InlineData("123", "123", ConsoleGate.NoCode)]
    [InlineData("", ConsoleFixture.Code, ConsoleGate.WrongCode)]
    [InlineData(ConsoleFixture.Code, "00000000000000", ConsoleGate.WrongCode)]
    public void Without_the_right_code_nothing_is_read_or_sent(string stored, string given, ConsoleGate gate)
    {
        ConsoleCode.Set(console.Records, stored);
        console.Records.Push("Events/ConsolePurchases", "a purchase");
        console.Open(given);
        Screen.inputField.Value = "Hello";
        Screen.SendSecretChatMsg();
        Screen.UpdatePurchases();
        console.Until(() => !Screen.Busy);
        Assert.Equal((gate, "Hello", false), (Screen.Gate, Screen.inputField.Value, Screen.Counting));
        Assert.Empty(Screen.contentBuys.Lines);
        Assert.Empty(console.Log);
    }

    [Theory]
    [InlineData(false, ConsoleGate.NoAnswer)]
    [InlineData(true, ConsoleGate.Open)]
    public void The_gate_waits_for_a_line_that_is_slow_to_come_up_but_not_for_ever(bool lineComesUp, ConsoleGate gate)
    {
        console.Line.Drop();
        console.Start(new(ConsoleFixture.Code, "", console.Log.Add) { GatePatience = 3 });
        console.Until(() => console.World.Real.Now > 1);
        if (lineComesUp)
            console.Line.Restore();
        console.Until(() => Screen.Gate != ConsoleGate.Pending);
        Assert.Equal(gate, Screen.Gate);
    }

    [Fact]
    public void Feeds_begin_with_their_newest_lines_and_go_on()
    {
        console.Records.Together(() =>
        {
            for (var line = 1; line <= 205; line++)
            {
                console.Records.Set($"Events/ConsoleUsers/k{line:000}", line);
                console.Records.Set($"000-GlobalChat/k{999 - line}", Chat("", $"line {line}", timestamp: line));
            }
        });
        console.Open();
        console.Records.Set("000-GlobalChat/a", Chat("", "live", timestamp: 300));
        console.Until(() => Screen.content.Lines.Count > 100 && Screen.contentNewUsers.Lines.Count > 0);
        Assert.Equal([.. Enumerable.Range(106, 100).Select(line => $"line {line}"), "live"], Screen.content.Lines);
        Assert.Equal(Enumerable.Range(6, 200).Select(line => $"{line}"), Screen.contentNewUsers.Lines);
        Assert.True(Screen.content.Below<Text>().Last().Parent!.InView);

        static Dictionary<string, object?> Chat(string user, string message, long timestamp) =>
            new()
            {
                ["user"] = user,
                ["message"] = message,
                ["timestamp"] = timestamp,
            };
    }

    [Fact]
    public void Enter_sends_the_message_under_a_name_that_is_remembered()
    {
        console.Open();
        console.Click("SecretOrderTab");
        Screen.SwitchLog("no such page");
        Assert.Equal("ADM", Screen.nameInput.Value);
        console.World.Input.KeyDown(Key.Enter);
        console.Until(() => true);

        Screen.nameInput.Value = "Wick";
        Screen.inputField.Writing = true;
        console.World.Input.Typed("Mind the cabbages.");
        console.World.Input.KeyDown(Key.PadEnter);
        console.Until(() => Screen.contentSecretOrder.Lines.Count > 0 && console.Log.Count > 0);
        Assert.EndsWith(") </color><color=red>[Wick]</color>: ;1: Mind the cabbages.", Assert.Single(Screen.contentSecretOrder.Lines));
        Assert.Equal(("", "Wick"), (Screen.inputField.Value, console.Device.Preferences.Get("ConsoleName")));
        Assert.Equal(["Message sent successfully"], console.Log);
    }

    [Fact]
    public void The_panel_starts_with_its_defaults_and_reports_the_chosen_period()
    {
        console.Open();
        console.Click("DashboardTab");
        Assert.All(
            [Screen.regionDropdowns, Screen.osDropdowns, Screen.originDropdowns],
            dropdowns => Assert.Equal(["TODOS", "NENHUM"], dropdowns.Select(dropdown => dropdown.Value))
        );
        Assert.Equal(["TODOS", "NENHUM"], Screen.regionDropdowns[0].Options.TakeLast(2));
        Assert.Single(Screen.regionDropdowns[0].Options, "Brazil");

        foreach (var button in (string[])["Search", "ThisWeek", "Search", "ThisMonth", "Search", "Today", "Month1", "OUT", "Search"])
            console.Click(button);
        Screen.day2.Value = "";
        console.Click("Search");
        Assert.Equal(
            ["02-12-2026 - 02-12-2026", "29-11-2026 - 02-12-2026", "01-12-2026 - 02-12-2026", "02-10-2026 - 02-12-2026"],
            console.Log
        );
    }

    [NeedsKoreanFont]
    public void In_Korean_too_every_page_has_its_texts_and_room_for_them() => Every_page_has_its_texts_its_pictures_and_room_for_them("ko");

    [Theory, InlineData("en"), InlineData("pt"), InlineData("es")]
    public void Every_page_has_its_texts_its_pictures_and_room_for_them(string language)
    {
        console.Device.LanguageCode = language;
        console.Open();
        Assert.Equal(language, console.World.Texts.Culture.Name);
        foreach (var tab in (string[])["Global", "SecretOrder", "Buys", "Users", "Dashboard"])
        {
            console.Click(tab + "Tab");
            console.Look();
            var chosen = Screen.Below<Image>().Single(image => image is { Name: "Outline", Running: true });
            Assert.Equal(tab + "Tab", chosen.Parent!.Name);
        }
        var pictures = Screen.Below<Image>().Select(image => image.Picture).ToList();
        Assert.DoesNotContain(Missing.Lines, line => line.Contains("console_") || pictures.Any(picture => line == "picture " + picture));
    }
}
