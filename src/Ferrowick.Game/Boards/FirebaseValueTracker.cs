using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>Words that show one value of the cloud's default database and follow it. Until the first value has come, dots run.</summary>
/// <param name="databasePath">"@GetUserID" in it stands for the player's id</param>
public sealed class FirebaseValueTracker(string name, TextStyle style, string databasePath) : Text(name, style with { Markup = false })
{
    const float SecondsForADot = 0.5f;
    const int MostDots = 3;

    Listener? listener;
    bool tracked;

    public string fixedTextOnStart { get; init; } = "";
    public string fixedTextOnEnd { get; init; } = "";

    /// <summary>The value is a place on a board: having none is an answer too.</summary>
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
