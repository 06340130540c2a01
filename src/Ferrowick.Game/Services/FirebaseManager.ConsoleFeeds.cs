using System.Globalization;

namespace Ferrowick;

/// <summary>The lines that the game writes for the operators: one for each new player, each purchase and each odd fruit.</summary>
public sealed partial class FirebaseManager
{
    // In seconds: how long a first opening waits for its referrer, and how much later the referrer is sent as an event.
    const float ReferrerPatience = 10;
    const float ReferrerEventDelay = 5;

    /// <summary>The mark by which the operators recognise a desktop build.</summary>
    const string PlatformMark = "(GPG PC)";
    const string PlatformText = "Android" + PlatformMark;

    /// <summary>The referrer without the platform's mark, which would spoil an inviter's id or a campaign's medium at its end.</summary>
    static string BareReferrer => Hub.InstallReferrer.Replace(" " + PlatformMark, "");

    /// <summary>The player's name, with his id and two braces that the console does not show.</summary>
    string ConsoleSignature => $"<size=0>uid: {GetUserID} {{</size>{ForeignText.Name(GetUserName)}<size=0>}}</size>";

    /// <summary>
    /// The pairs of a text such as "a=1&amp;b=2". Other pieces are skipped, and of two pairs with one name the later counts.
    /// </summary>
    public static Dictionary<string, string> ParseQueryString(string query)
    {
        Dictionary<string, string> pairs = [];
        foreach (var piece in query.Split('&'))
            if (piece.Split('=') is [var name, var value])
                pairs[Uri.UnescapeDataString(name)] = Uri.UnescapeDataString(value);
        return pairs;
    }

    /// <param name="font">where the fruit came from, such as "PVP_DROP"</param>
    public void SendDevilFruitControlLog(string font)
    {
        var time = device.Now().ToString("G", CultureInfo.InvariantCulture);
        outbox.Push("Events/DevilFruits", $"{font} | Android | {GetUserName} ({Hub.playerName}) | {time} (GetUserID: {GetUserID})");
    }

    IEnumerator<Wait> ConsoleFirstOpen(DateTime time)
    {
        var clock = World.Current.Real;
        var giveUp = clock.Now + ReferrerPatience;
        yield return Wait.Until(() => BareReferrer.Length > 0 || clock.Now >= giveUp);
        if (BareReferrer.Length == 0)
            yield break;

        MarkReferrer();
        if (BareReferrer.Contains("ref_code") && Invitation is null)
            yield break;
        var region = device.Region.ToUpperInvariant();
        outbox.Push("Events/ConsoleUsers", $"{OriginLabel()} - {PlatformText} - <b>{region}</b> | {EventTime(time)} - {ConsoleSignature}");
        After(clock, ReferrerEventDelay, DelayedFirstValuesSend);
    }

    void ConsoleLogPurchase(DateTime time, string iapID, string purchaseValues)
    {
        MarkReferrer();
        var purchase = $"<b><color=green>{iapID}: {purchaseValues}</color></b>";
        outbox.Push(
            "Events/ConsolePurchases",
            $"{OriginLabel()} - {PlatformText} | {EventTime(time)} - {ConsoleSignature} buyed: {purchase}"
        );
    }

    /// <summary>Appends the platform's mark once. An empty referrer stays empty, so the start-up knows that none was taken.</summary>
    static void MarkReferrer()
    {
        if (Hub.InstallReferrer.Length > 0 && !Hub.InstallReferrer.Contains(PlatformMark))
            Hub.InstallReferrer += " " + PlatformMark;
    }

    /// <summary>The code and the sender's id in the referrer of an invited player.</summary>
    static (string Code, string Inviter)? Invitation =>
        BareReferrer.Contains("ref_code") && BareReferrer.Replace("ref_code=", "").Split('|') is [var code, var inviter, ..]
            ? (code, ValidadeName(inviter).Trim())
            : null;

    /// <summary>Counts this player for the one who has invited him, as soon as the line allows it. On returning that is on the disk.</summary>
    void CountReferral()
    {
        if (Invitation is not ({ } code, { } inviter) || InviteEvent.Named(code) is not { } occasion)
            return;
        if (!IsPlayerId(inviter) || inviter == GetUserID)
            return;
        outbox.CountOnce(occasion.CounterOf(inviter));
        device.Preferences.Save();
    }

    /// <summary>How the player came to the game: invited, by an advertisement (PAGO), by himself (ORGANICO) or unknown.</summary>
    static string OriginLabel()
    {
        const string Paid = "<color=yellow>PAGO</color>";
        var referrer = BareReferrer;
        if (referrer.Contains("ref_code"))
            return $"<color=#C829AC>{InvitationLabel(referrer)}</color>";
        var pairs = ParseQueryString(referrer);
        if (pairs.ContainsKey("gclid") || pairs.ContainsKey("gbraid"))
            return Paid;
        if (!pairs.TryGetValue("utm_source", out var source))
            return "DESCONHECIDO";
        return source == "google-play" && pairs.GetValueOrDefault("utm_medium") == "organic" ? "<color=green>ORGANICO</color>" : Paid;
    }

    static string InvitationLabel(string referrer)
    {
        (string Code, string Label)[] campaigns =
        [
            ("HALLOWEEN", "HALLOWEEN"),
            .. Hub.Links.PartnerCampaigns,
            ("MAILBOX", "MAILBOX"),
            ("ACARICIEOVOS", "EVENTO: OVOS"),
        ];
        foreach (var (code, label) in campaigns)
            if (code.Length > 0 && referrer.Contains(code))
                return label;
        return referrer.Split("YOUTUBE", 2) is [_, var channel] ? $"YOUTUBER: {ForeignText.List(channel).Trim()}" : "CONVIDADO";
    }
}
