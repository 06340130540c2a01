namespace Ferrowick.Cloud;

/// <summary>The cloud's files, such as "Saves/a_123.dat". It answers as a <see cref="Database"/> does.</summary>
public sealed class Files(CloudService cloud)
{
    public const int MostBytes = 10 * 1024 * 1024;

    readonly Database database = cloud.Open(Databases.Files);

    /// <summary>The file is the node's <see cref="Node.Bytes"/>.</summary>
    public void Get(string path, Action<Node?> answer) => database.Get(path, answer);

    public void Set(string path, byte[] bytes, Action<bool>? answer = null) => database.Set(path, bytes, answer);

    /// <summary>Whether a full path is that of a file.</summary>
    public static bool Holds(string fullPath) => fullPath.StartsWith(Databases.Files + "/", StringComparison.Ordinal);
}
