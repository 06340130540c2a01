using static Ferrowick.ChatLineKind;

namespace Ferrowick.Tests;

/// <summary>How a record of the log becomes the line that the player reads.</summary>
public class ChatLineTests
{
    const string Ann = "<color=#00F6FF>Ann</color>";
    const string Ranked = "<color=#f5b40e>[#4]</color>";

    public ChatLineTests() => World.Current = new(texts: TextRules.Open());

    [Theory]
    [InlineData(";", "Good morning.", ChatLineKind.Plain, "Good morning.")]
    [InlineData("", "localization;medal_2", ChatLineKind.Plain, "Tin Spoon")]
    [InlineData(";", "message_buydragon_globallog;Ann;Annie", ChatLineKind.Plain, Ann + " tamed a dragon.")]
    [InlineData(";", "player_got_devil_fruit;Ann;Annie;more", ChatLineKind.Plain, Ann + " ate an odd fruit. Unwashed.")]
    [InlineData(Ranked + ";5", "PVPPets/globallog_primordialbuy;Ann;Annie", ChatLineKind.Plain, Ann + " got a primordial egg. It hums.")]
    [InlineData(Ranked + ";", "Ann;player_got;ur_hero", Deed, Ann + " found <color=#FF7200>an ultra rare hero</color>.")]
    [InlineData(Ranked + ";5", "Ann;player_got;PVPPets/globallog_petdivine", Deed, Ann + " found <color=#8C00FF>a divine pet</color>.")]
    [InlineData(Ranked + ";5", "player_evolve_just_now;1;2", Deed, "Evolved a hero. Stars: from 1 to 2.")]
    [InlineData(Ranked + ";5", "meteor_d_dice_got;Ann;Annie", Deed, Ann + " won the meteor die. It is warm.")]
    [InlineData(Ranked + ";5", "<b>Good</b> morning.", OwnWords, "<b>Good</b> morning.")]
    [InlineData(Ranked + ";5", "", OwnWords, "")]
    [InlineData("[Ann];0", "Hello", ChatLineKind.Plain, "[Ann];0 Hello")]
    [InlineData("Ann;5", "Hello", ChatLineKind.Plain, "Ann;5: Hello")]
    public void Each_kind_of_record_gives_its_line(string user, string message, ChatLineKind kind, string text)
    {
        var line = ChatLine.OfGlobalLog(user, message)!;
        Assert.Equal((kind, text), (line.Kind, line.Text));
    }

    [Theory]
    [InlineData(";", "purchase_bard_text;Ann")]
    [InlineData(";", "localization")]
    [InlineData(Ranked + ";5", "Ann;player_got")]
    [InlineData(Ranked + ";5", "player_evolve_just_now;1")]
    public void A_record_that_lacks_a_field_gives_no_line(string user, string message) => Assert.Null(ChatLine.OfGlobalLog(user, message));

    [Theory]
    [InlineData(SystemLanguage.English, "Snail")]
    [InlineData(SystemLanguage.Spanish, "Caracol")]
    [InlineData(SystemLanguage.Korean, "Snail")]
    public void A_congratulation_names_the_boss_in_the_players_language(SystemLanguage language, string boss)
    {
        World.Current.AddHubWithoutScreen().language = language;
        var text = ChatLine
            .OfGlobalLog(";", "localization;congratulation_all_heroes;Ann;online_3_user_name;Cy;-;Snail;Lesma;Caracol")!
            .Text;
        Assert.All((string[])[boss, Ann, "online_3_user_name", "Cy"], part => Assert.Contains(part, text));
        Assert.Null(ChatLine.OfGlobalLog(";", "localization;congratulation_all_heroes;Ann;Bo;Cy"));
    }

    [Theory]
    [InlineData(";", "<size=900>big")]
    [InlineData(";", "purchase_bard_text;<size=900>Ann;x")]
    [InlineData(";", "localization;<size=900>")]
    [InlineData("<size=900>Ann", "<size=900>big")]
    [InlineData("<size=900>[1]<si<color=red>ze=900>;5", "Ann;player_got;<size=900>")]
    [InlineData(Ranked + ";5", "player_evolve_just_now;<size=900>;2")]
    public void Tags_written_by_others_have_no_effect_and_long_lines_are_cut(string user, string message)
    {
        var line = ChatLine.OfGlobalLog(user, message + new string('x', 10_000))!;
        Assert.DoesNotContain("<size", line.Sender + line.Text);
        Assert.InRange(line.Text.Length, 1, 400);
    }

    [Fact]
    public void A_line_of_the_Secret_Order_keeps_its_senders_colours_and_is_not_translated()
    {
        Assert.Equal(new(OwnWords, "player_got", Ranked, "3"), ChatLine.OfSecretOrder(Ranked + ";3", "player_got"));
        Assert.Equal("<color=red>[ADM]</color>", ChatLine.OfSecretOrder("</color><color=red>[ADM];1", "").Sender);
        Assert.Equal(new(ChatLineKind.Plain, "localization;medal_2"), ChatLine.OfSecretOrder("", "localization;medal_2"));
        Assert.DoesNotContain("<size", ChatLine.OfSecretOrder("", "<size=900>big").Text);
    }
}
