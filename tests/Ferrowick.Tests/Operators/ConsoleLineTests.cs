namespace Ferrowick.Tests.Operators;

public class ConsoleLineTests
{
    const string Medal = "<color=#F5B40E>[#3]</color> Hob;2";
    const string Place = "<color=#FF7200>[#3]</color>: ";

    /// <summary>Every key stands for itself in braces, followed by all the names that a line may fill in.</summary>
    public ConsoleLineTests() =>
        _ = new World(
            texts: new(
                compose: (key, _) =>
                    key switch
                    {
                        "congratulation_all_heroes" => "online_boss_name: online_1_user_name, online_2_user_name, online_3_user_name",
                        "player_evolve_just_now" => "last_star to new_star",
                        "player_found_treasure_bar" or "PVPPets/globallog_pet" => "social_name (local_name)",
                        _ => $"{{{key}}}",
                    }
            )
        );

    [Theory]
    [InlineData(";", "player_found_treasure_bar;Hob;Wick", "Hob (Wick)")]
    [InlineData(";", "player_found_treasure_bar;Hob", null)]
    [InlineData("", "player_got_devil_fruit", "{player_got_devil_fruit}")]
    [InlineData(Medal, "PVPPets/globallog_pet;Hob;Wick", "Hob (Wick)")]
    [InlineData("", "localization;congratulation_all_heroes;A;B;C;-;Snail;Lesma;Caracol", "Snail: A, B, C")]
    [InlineData("", "localization;congratulation_all_heroes;A;B;C", null)]
    [InlineData("", "localization;good_night", "{good_night}")]
    [InlineData("", "meteor_d_dice_got;Hob", "meteor_d_dice_got;Hob")]
    [InlineData("Hob;0", "Hello", "Hob;0: Hello")]
    [InlineData("Hob;2", "Hello", "Hob;2: Hello")]
    [InlineData(";", "Hob;player_got;ur_hero", ";: Hob;player_got;ur_hero")]
    [InlineData(Medal, "Hello", Place + "Hello")]
    [InlineData(Medal, "player_evolve_just_now;1;2", Place + "1 to 2")]
    [InlineData(Medal, "Hob;player_got;ur_hero", Place + "<color=#00F6FF>Hob</color> {player_got} <color=#FF7200>{ur_hero}</color>.")]
    [InlineData(Medal, "Hob;player_got;le_hero", Place + "<color=#00F6FF>Hob</color> {player_got} <color=#8C00FF>{le_hero}</color>.")]
    [InlineData("]Hob[;2", "Hello", null)]
    public void A_record_of_the_global_log_gives_its_line_or_none(string user, string message, string? line) =>
        Assert.Equal(line, ConsoleLines.GlobalLog(user, message));

    [Theory]
    [InlineData("Hob", "1772712000000", "<color=grey>(05-03-2026 12:00:00) </color>Hob: Hello")]
    [InlineData("", "", "<color=grey>(01-01-0001 00:00:00) </color>Hello")]
    [InlineData("Hob", "noon", null)]
    [InlineData("Hob", "9223372036854775807", null)]
    public void A_line_of_the_secret_order_begins_with_its_time(string user, string timestamp, string? line) =>
        Assert.Equal(line, ConsoleLines.SecretOrder(user, "Hello", timestamp));

    [Fact]
    public void Tags_that_a_player_wrote_show_as_text()
    {
        const string Giant = "<size=900>BOO</size>";
        var plain = Width(Giant, markup: false);
        Assert.Equal(plain, Width(ConsoleLines.GlobalLog("", Giant)!, markup: true), tolerance: 2);
        Assert.InRange(Width(ConsoleLines.GlobalLog(Giant, "")!, markup: true), plain, plain + 30);
        Assert.InRange(Width(ConsoleLines.Event(Giant), markup: true), plain / 2, plain);
        Assert.Equal(Width("Hob", markup: false), Width(ConsoleLines.Event("<size=0>uid: a_1 {</size>Hob"), markup: true), tolerance: 2);

        static float Width(string line, bool markup) => TextLayout.Make(line, Lettering.Remark with { Markup = markup }, 0, 0).Width;
    }
}
