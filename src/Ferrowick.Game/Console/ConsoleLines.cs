using System.Globalization;
using System.Text.RegularExpressions;

namespace Ferrowick;

/// <summary>
/// Turns the records of the console's feeds into lines with markup. Players' programs wrote them, so only the tags that belong
/// into a sender or a line are honoured; all others show as text. A record that does not fit its form gives no line.
/// </summary>
public static partial class ConsoleLines
{
    const int LongestText = 1000;

    static Texts Texts => World.Current.Texts;

    /// <summary>The column of the console's language in lists that hold a name for each.</summary>
    static int LanguageIndex =>
        Texts.Language switch
        {
            Language.Pt => 1,
            Language.Es => 2,
            _ => 0,
        };

    public static string? GlobalLog(string user, string message)
    {
        user = Sender(user);
        message = Typed(message);
        var isWin = message.Contains("player_got") && !message.Contains("player_got_devil_fruit");
        if ((user is "" or ";" || IsNews(message)) && !isWin)
            return Notice(message);

        var hasMedal = user.Split(';') is [_, not "0", ..];
        if (!hasMedal || !user.AsSpan().ContainsAny('[', ']'))
            return $"{user}: {message}";
        var place = Bracketed().Match(user);
        return place.Success && Deed(message) is { } deed ? $"<color={ChatLine.UltraRareColour}>{place.Value}</color>: {deed}" : null;
    }

    /// <param name="timestamp">milliseconds since 1970, or empty</param>
    public static string? SecretOrder(string user, string message, string timestamp)
    {
        var date = DateTimeOffset.MinValue;
        if (timestamp.Length > 0)
        {
            var isDate =
                long.TryParse(timestamp, CultureInfo.InvariantCulture, out var moment)
                && moment >= DateTimeOffset.MinValue.ToUnixTimeMilliseconds()
                && moment <= DateTimeOffset.MaxValue.ToUnixTimeMilliseconds();
            if (!isDate)
                return null;
            date = DateTimeOffset.FromUnixTimeMilliseconds(moment);
        }
        var sender = user.Length > 0 ? $"{Sender(user)}: " : "";
        return $"<color=grey>({date.ToString("dd-MM-yyyy HH:mm:ss", CultureInfo.InvariantCulture)}) </color>{sender}{Typed(message)}";
    }

    /// <summary>A purchase or a new player: the game has written the line ready to be shown.</summary>
    public static string Event(string line) => EscapeMatches(ForeignToEvents(), line);

    static string? Notice(string message)
    {
        var parts = message.Split(';');
        if (message.Contains("localization;congratulation_all_heroes"))
            return Congratulation(parts);
        if (HasLogKey(message) || IsNews(message))
            return parts.Length == 1 ? Texts[message] : News(parts);
        if (message.Contains("localization"))
            return parts is [_, var key, ..] ? Texts[key] : null;
        return message;
    }

    static string? Congratulation(string[] parts) =>
        parts.ElementAtOrDefault(ChatLine.FirstBossNameField + LanguageIndex) is { } boss
            ? Texts[parts[1]]
                .Replace("online_boss_name", boss)
                .Replace("online_1_user_name", parts[2])
                .Replace("online_2_user_name", parts[3])
                .Replace("online_3_user_name", parts[4])
            : null;

    static string? Deed(string message)
    {
        var parts = message.Split(';');
        if (message.Contains("player_got") && !HasLogKey(message))
        {
            if (parts is not [var name, var verb, var prize, ..])
                return null;
            var colour = prize == "ur_hero" ? ChatLine.UltraRareColour : ChatLine.PrizeColour;
            var text = $"<color={ChatLine.NameColour}>{name}</color> {Texts[verb]} <color={colour}>{Texts[prize]}</color>.";
            return WithNames(text, verb, prize);
        }
        if (message.Contains("player_evolve_just_now"))
            return parts is [var key, var before, var after, ..]
                ? Texts[key].Replace("last_star", before).Replace("new_star", after)
                : null;
        return IsNews(message) ? News(parts) : message;
    }

    static string? News(string[] parts) => parts is [var key, var social, var local, ..] ? WithNames(Texts[key], social, local) : null;

    static string WithNames(string text, string social, string local) => text.Replace("social_name", social).Replace("local_name", local);

    static bool IsNews(string message) => message.Contains("PVPPets/") || message.Contains("globallog_");

    static bool HasLogKey(string message) => ChatLine.Announcements.Any(message.Contains);

    static string Sender(string user) => EscapeMatches(ForeignToSenders(), user);

    static string Typed(string message) => Markup.Escape(OneLine(message));

    static string EscapeMatches(Regex signs, string text) => signs.Replace(OneLine(text), sign => Markup.Escape(sign.Value));

    static string OneLine(string text) => string.Concat(text.Take(LongestText).Select(sign => char.IsControl(sign) ? ' ' : sign));

    [GeneratedRegex(@"\[[^\]]*\]")]
    private static partial Regex Bracketed();

    /// <summary>A "&lt;" that opens anything but an opaque colour.</summary>
    [GeneratedRegex("<(?!/color>|color=(#[0-9A-Fa-f]{6}|[a-z]+)>)")]
    private static partial Regex ForeignToSenders();

    /// <summary>A "&lt;" that opens anything but an opaque colour, bold letters or hidden ones.</summary>
    [GeneratedRegex("<(?!/color>|color=(#[0-9A-Fa-f]{6}|[a-z]+)>|/?b>|/size>|size=0>)")]
    private static partial Regex ForeignToEvents();
}
