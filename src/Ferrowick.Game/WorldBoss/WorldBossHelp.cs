namespace Ferrowick;

/// <summary>Tells how the damage against the world boss is counted.</summary>
public sealed class WorldBossHelp : Popup<WorldBossHelp>
{
    WorldBossHelp()
        : base("WorldBossHelp", "boss_help_title", 888)
    {
        below = 76;
        Put(new Image("Icon", "Icons/world-boss"), 130, gap: 10, across: 130);
        Put(new Text("Text", Lettering.Body with { Size = 32 }) { Key = "boss_help_desc" }, 520, across: 748);
        EndParchment(64);
    }

    public static void Show()
    {
        if (instance is null)
            Open(new WorldBossHelp());
    }
}
