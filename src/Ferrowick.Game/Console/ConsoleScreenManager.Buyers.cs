/*
 * Tells a buyer's platform from the shape of the id alone, and the origin from the install
 * referrer in the database; the dashboard uses both to choose the sum an amount is added to.
 */
using System.Text.RegularExpressions;

namespace Ferrowick;

/// <summary>On what a buyer plays, and how he came to the game.</summary>
public sealed partial class ConsoleScreenManager
{
    public enum UserOS
    {
        ANDROID,
        IOS,
        GALAXY,
        UNKNOWN,
    }

    public enum UserTrafficOriginState
    {
        ORGANIC,
        PAID,
        INVITED,
    }

    /// <summary>
    /// No id fits two patterns: the hexadecimal one allows no underscore, and the other two differ
    /// in their first letter. The order of the tests is therefore free.
    /// </summary>
    public static UserOS UserOrigin(string uid) =>
        IosId().IsMatch(uid) ? UserOS.IOS
        : AndroidId().IsMatch(uid) ? UserOS.ANDROID
        : GalaxyId().IsMatch(uid) ? UserOS.GALAXY
        : UserOS.UNKNOWN;

    /// <param name="origin">called exactly once; a referrer that is missing or cannot be read counts as organic</param>
    public void UserTrafficOrigin(string uid, Action<UserTrafficOriginState> origin) =>
        database.Get($"Events/General/{uid}/install_referrer", referrer => origin(OriginOf(referrer?.ToString() ?? "")));

    /// <summary>
    /// The first match wins: "ref_code=7&amp;gclid=x" gives INVITED, and an organic mark outweighs
    /// both.
    /// </summary>
    static UserTrafficOriginState OriginOf(string referrer) =>
        referrer.Contains("utm_source=google-play") || referrer.Contains("utm_medium=organic") ? UserTrafficOriginState.ORGANIC
        : referrer.Contains("ref_code") ? UserTrafficOriginState.INVITED
        : referrer.Contains("gclid") ? UserTrafficOriginState.PAID
        : UserTrafficOriginState.ORGANIC;

    /// <summary>
    /// Unlike $, \z also refuses an id that ends in a line break.
    /// </summary>
    [GeneratedRegex(@"^T_[a-zA-Z0-9]{30,40}\z")]
    private static partial Regex IosId();

    [GeneratedRegex(@"^a_[0-9]+\z")]
    private static partial Regex AndroidId();

    [GeneratedRegex(@"^[a-fA-F0-9]{32}\z")]
    private static partial Regex GalaxyId();
}
