using System.Diagnostics;

namespace Ferrowick;

/// <summary>The link with which the program was started. All that it can do is name who has sent the player.</summary>
public sealed class DeepLinkManager() : Single<DeepLinkManager>("DeepLinkManager")
{
    /// <summary>What stands behind the link's first "?", up to the next.</summary>
    public string currentDeepLinkParameter { get; private set; } = "";

    /// <summary>Such as "ref_code=MAILBOX|a_123", or "". It is a stranger's text, and the console will show it.</summary>
    public string Referrer =>
        ForeignText.Line(ForeignText.List(FirebaseManager.ParseQueryString(currentDeepLinkParameter).GetValueOrDefault("referrer", "")));

    protected override void OnCreated()
    {
        if (World.Current.Device.LaunchLink is { Length: > 0 } link)
            onDeepLinkActivated(link);
    }

    public void onDeepLinkActivated(string url)
    {
        Trace.TraceInformation(url.Contains("utm_source=ads") ? "USUÁRIO PAGO" : "USUÁRIO ORGÂNICO/DIRETO");
        currentDeepLinkParameter = url.Split('?').ElementAtOrDefault(1) ?? "";
    }
}
