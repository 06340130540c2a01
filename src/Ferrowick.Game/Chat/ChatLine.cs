using System.Text.RegularExpressions;

namespace Ferrowick;

public enum ChatLineKind
{
    /// <summary>One line of text, without a medal.</summary>
    Plain,

    /// <summary>A sender with his medal, and what the game tells of him.</summary>
    Deed,

    /// <summary>A sender with his medal, and what he typed. It is shown with markup switched off.</summary>
    OwnWords,
}

/// <summary>What somebody's program wrote into a chat. It is kept as it came, because the player may change the language later.</summary>
public sealed record ChatEntry(LogType Log, string User, string Message)
{
    /// <summary>As the player reads it in his present language. Null when it lacks a field that its kind needs.</summary>
    public ChatLine? Line => Log == LogType.Global ? ChatLine.OfGlobalLog(User, Message) : ChatLine.OfSecretOrder(User, Message);
}

/// <summary>
/// A record of a chat as the player reads it. The record is a sender, "prefix;medal", and a message whose fields are joined by ";".
/// Both come from another player's program: of their tags only our own colours survive.
/// </summary>
public sealed partial record ChatLine(ChatLineKind Kind, string Text, string Sender = "", string Medal = "")
{
    /// <summary>What stands for the prize when an ultra-secret pet has hatched.</summary>
    public const string SecretPrize = "<color=#FFFF00>?????</color>";

    public const string NameColour = "#00F6FF";
    public const string UltraRareColour = "#FF7200";
    public const string PrizeColour = "#8C00FF";

    /// <summary>From this field on, the congratulation after a world boss holds his name in each language.</summary>
    public const int FirstBossNameField = 6;

    /// <summary>The keys of the lines that are written without a sender.</summary>
    public static readonly string[] Announcements =
    [
        "purchase_bard_text",
        "player_found_treasure_bar",
        "message_rankS_globallog",
        "message_buydragon_globallog",
        "message_allterritory_globallog",
        "message_queenpantie_globallog",
        "player_got_devil_fruit",
    ];

    static readonly string[] petDeeds = ["PVPPets/", "globallog_"];
    static readonly string[] namedDeeds = [.. petDeeds, "meteor_d_dice_got"];

    /// <summary>A record of the global log. Null when its message lacks a field that its kind needs.</summary>
    public static ChatLine? OfGlobalLog(string user, string message)
    {
        var isChestLine = message.Contains("player_got") && !message.Contains("player_got_devil_fruit");
        if ((user is "" or ";" || HasAny(message, petDeeds)) && !isChestLine)
            return SystemText(message) is { } text ? new(ChatLineKind.Plain, text) : null;

        var line = OfPlayer(user, message);
        if (line.Kind == ChatLineKind.Plain)
            return line;
        var fields = message.Split(';');
        if (isChestLine && !HasAny(message, Announcements))
            return Deed(ChestText(message));
        if (message.Contains("player_evolve_just_now"))
            return Deed(
                fields.Length < 3
                    ? null
                    : Fill(fields[0], ("last_star", ForeignText.Name(fields[1])), ("new_star", ForeignText.Name(fields[2])))
            );
        return HasAny(message, namedDeeds) ? Deed(KeyedText(fields)) : line;

        ChatLine? Deed(string? text) => text == null ? null : line with { Kind = ChatLineKind.Deed, Text = text };
    }

    /// <summary>A record of the Secret Order's chat. Nothing in it is translated.</summary>
    public static ChatLine OfSecretOrder(string user, string message) =>
        user == "" ? new(ChatLineKind.Plain, Literal(message)) : OfPlayer(user, message);

    /// <summary>Somebody's rare find, from "name;player_got;prize". Null when a field is missing.</summary>
    public static string? ChestText(string line) =>
        line.Split(';') is [var name, var verb, var prize, ..]
            ? $"{Name(name)} {Translate(verb)} <color={(prize == "ur_hero" ? UltraRareColour : PrizeColour)}>"
                + $"{(prize == SecretPrize ? prize : Translate(prize))}</color>."
            : null;

    /// <summary>Escapes another player's words, so that they can stand between our tags and open none themselves.</summary>
    public static string Literal(string words) => Markup.Escape(ForeignText.Line(words));

    /// <summary>The darkest colours of the log can't be read on its plum background, so they are replaced with lighter ones.</summary>
    public static string OnPlum(string text) =>
        text.Replace($"<color={PrizeColour}>", "<color=#C79BFF>").Replace("<color=red>", "<color=#FF8A8A>");

    static ChatLine OfPlayer(string user, string message)
    {
        var hasRank = user.AsSpan().ContainsAny('[', ']');
        if (hasRank && user.Split(';') is [var prefix, not "0" and var medal, ..])
            return new(ChatLineKind.OwnWords, ForeignText.Line(message), CleanSender(prefix), ForeignText.Name(medal));
        return new(ChatLineKind.Plain, CleanSender(user) + (hasRank ? " " : ": ") + Literal(message));
    }

    static string? SystemText(string message)
    {
        var fields = message.Split(';');
        if (message.Contains("localization;congratulation_all_heroes"))
            return Congratulation(fields);
        if (HasAny(message, Announcements) || HasAny(message, namedDeeds))
            return fields.Length == 1 ? Translate(message) : KeyedText(fields);
        if (message.Contains("localization"))
            return fields.Length < 2 ? null : Translate(fields[1]);
        return Literal(message);
    }

    static string? Congratulation(string[] fields) =>
        fields.ElementAtOrDefault(FirstBossNameField + MainBehaviour.LanguageIndex()) is { } boss
            ? Fill(
                fields[1],
                ("online_boss_name", ForeignText.Name(boss)),
                ("online_1_user_name", Name(fields[2])),
                ("online_2_user_name", Name(fields[3])),
                ("online_3_user_name", Name(fields[4]))
            )
            : null;

    static string? KeyedText(string[] fields) =>
        fields.Length < 3 ? null : Fill(fields[0], ("social_name", Name(fields[1])), ("local_name", Name(fields[2])));

    /// <summary>Fills all placeholders in one pass, so that a name that spells one stays a name.</summary>
    static string Fill(string key, params (string Placeholder, string Value)[] values) =>
        Placeholder().Replace(Translate(key), found => Array.Find(values, value => value.Placeholder == found.Value).Value ?? found.Value);

    static string Translate(string key) => World.Current.Texts.Find(key) ?? Literal(key);

    static string Name(string name) => $"<color={NameColour}>{SocialPlayer.OrAnybody(ForeignText.Name(name))}</color>";

    static bool HasAny(string message, string[] marks) => Array.Exists(marks, message.Contains);

    /// <summary>Keeps the colours that senders are written in, closes them, and drops the brackets of every other tag.</summary>
    static string CleanSender(string sender)
    {
        const int MostLetters = 64;
        var (clean, letters, open) = ("", 0, 0);
        foreach (var piece in SenderTag().Split(ForeignText.Line(sender)))
        {
            if (SenderTag().IsMatch(piece))
            {
                var closes = piece == "</color>";
                if (closes && open == 0)
                    continue;
                open += closes ? -1 : 1;
                clean += piece;
                continue;
            }
            var words = ForeignText.Cut(piece.Replace("<", "").Replace(">", ""), MostLetters - letters);
            letters += words.Length;
            clean += words;
        }
        return clean + string.Concat(Enumerable.Repeat("</color>", open));
    }

    [GeneratedRegex("(<color=(?:#f5b40e|#00ddc1|red)>|</color>)")]
    private static partial Regex SenderTag();

    [GeneratedRegex("social_name|local_name|last_star|new_star|online_boss_name|online_[123]_user_name")]
    private static partial Regex Placeholder();
}
