namespace Ferrowick;

/// <summary>Tells how the damage against the world boss is counted.</summary>
public sealed class WorldBossHelp : Popup<WorldBossHelp>
{
    const float TextMargin = 70;

    WorldBossHelp()
        : base("WorldBossHelp", "boss_help_title", 888, 800)
    {
        Content =
        [
            new Image("Icon", "Icons/world-boss") { Place = Place.At(0.5f, 0, 130, 130, 0, 76) },
            new Text("Text", Lettering.Body with { Size = 32 }) { Key = "boss_help_desc", Place = Across.Of(216, 520, TextMargin) },
        ];
    }

    public static void Show()
    {
        if (instance is null)
            Open(new WorldBossHelp());
    }
}
