namespace Ferrowick;

/// <summary>
/// Keeps a green button grey until the battle has come to a certain day, and writes that day on it. It can still be pressed, and then says
/// why it refuses.
/// </summary>
/// <param name="opensOn">the day that the player still has to reach, or null once the button can be used</param>
public sealed class DayGate(Func<int?> opensOn) : Component
{
    string? key;
    int? shown;
    int language;

    protected override void OnFrame()
    {
        var day = opensOn();
        var version = World.Current.Texts.Version;
        if (day == shown && (day is null || version == language))
            return;
        var button = (PushButton)Object;
        key ??= button.label.Key;
        shown = day;
        language = version;
        button.Face = day is null ? "green" : "grey";
        button.label.Key = day is null ? key : null;
        if (day is { } coming)
            button.label.Value = Translate("milestone_day", $"{coming}");
    }
}
