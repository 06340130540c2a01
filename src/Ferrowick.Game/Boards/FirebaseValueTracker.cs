using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>
/// A text that shows one value of the cloud's default database and follows it. It shows moving dots until the first value has come.
/// </summary>
/// <param name="databasePath">"@GetUserID" in it stands for the player's id</param>
public sealed class FirebaseValueTracker(string name, TextStyle style, string databasePath) : Text(name, style with { Markup = false })
{
    const float SecondsForADot = 0.5f;
    const int MostDots = 3;

    Listener? listener;
    bool tracked;

    public string fixedTextOnStart { get; init; } = "";
    public string fixedTextOnEnd { get; init; } = "";

    /// <summary>The value is a place on a board, so a missing one is shown as "1000+" and not waited for.</summary>
    public bool isTopRanking { get; init; }

    public string DatabasePath => databasePath.Replace("@GetUserID", Manager.GetUserID);

    static FirebaseManager Manager => FirebaseManager.instance!;

    protected override void OnEnabled()
    {
        if (!tracked)
            Start(DownloadingInfo());
    }

    protected override void OnDestroyed() => listener?.Stop();

    IEnumerator<Wait> DownloadingInfo()
    {
        Value = new('.', MostDots);
        yield return Wait.Until(() => Manager.initialized && Manager.Authenticated);
        listener ??= Manager.database.Listen(DatabasePath, OnValueChanged);
        for (var dots = 1; ; dots = dots % MostDots + 1)
        {
            yield return Wait.RealSeconds(SecondsForADot);
            if (tracked)
                yield break;
            Value = new('.', dots);
        }
    }

    void OnValueChanged(Node node)
    {
        if (node.Value == null && !isTopRanking)
            return;
        Value = fixedTextOnStart + (node.Value == null ? FirebaseManager.FarBehind : ForeignText.Line(node.ToString())) + fixedTextOnEnd;
        tracked = true;
    }
}
