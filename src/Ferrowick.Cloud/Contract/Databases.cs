namespace Ferrowick.Cloud;

/// <summary>The names of the cloud's databases. Each is a separate tree of values.</summary>
public static class Databases
{
    public const string Default = "default";
    public const string Main = "Main";
    public const string Forest = "Floresta";
    public const string Snow = "Neve";
    public const string MultiplayerSettings = "MultiplayerSettings";

    /// <summary>Whole files, each of them one value of bytes.</summary>
    public const string Files = "Storage";

    /// <summary>What the cloud notes for itself. No player can read or write here.</summary>
    public const string Operators = "Operators";
}
