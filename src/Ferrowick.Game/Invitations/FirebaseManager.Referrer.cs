using System.Diagnostics;

namespace Ferrowick;

/// <summary>Who has sent the player. The save keeps it, so it counts in every cloud that he joins from now on.</summary>
public sealed partial class FirebaseManager
{
    /// <summary>The first link counts. A player who has come without one can still be sent by somebody.</summary>
    static void TakeReferrer()
    {
        var hasOneFromLink = BareReferrer is not ("" or DirectReferrer);
        if (hasOneFromLink)
            return;
        if (DeepLinkManager.instance?.Referrer is { Length: > 0 } referrer)
        {
            Hub.InstallReferrer = referrer;
            Trace.TraceInformation($"Install referrer: {referrer}");
            Trace.TraceInformation(ClassifyReferrer(referrer));
        }
        else if (BareReferrer.Length == 0)
            Hub.InstallReferrer = DirectReferrer;
    }

    /// <summary>The kind of origin, in the operators' language.</summary>
    public static string ClassifyReferrer(string referrer)
    {
        var pairs = ParseQueryString(referrer);
        if (pairs.ContainsKey("gclid"))
            return "Usuário vindo de anúncio de busca (gclid detectado)";
        if (!pairs.TryGetValue("utm_source", out var source))
            return referrer.Contains("ref_code") ? "Usuário Convidado" : "Usuário Direto ou sem informações de campanha";
        var medium = pairs.GetValueOrDefault("utm_medium");
        var campaign = pairs.GetValueOrDefault("utm_campaign");
        Trace.TraceInformation($"Usuário proveniente de campanha: source={source}, medium={medium}, campaign={campaign}");
        return source == "google-play" && medium == "organic" ? "Usuário Orgânico" : "Usuário Pago ou de Campanha";
    }
}
