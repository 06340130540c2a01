using System.Globalization;
using System.Text;

namespace Ferrowick.Engine;

/// <summary>
/// The desktop's analytics logger: a text file with a line for each event, which never leaves the machine.
/// A full file replaces the one before it, so there are never more than two.
/// </summary>
/// <param name="path">the file; without one nothing is kept</param>
public sealed class AnalyticsLog(string? path)
{
    public const int MostBytes = 256 * 1024;

    readonly StringBuilder unwritten = new();

    /// <summary>
    /// Notes an event as time, name and parameters, set apart by tabs. It reaches the file with the next <see cref="Flush"/>.
    /// </summary>
    public void LogEvent(string name, params ReadOnlySpan<(string Name, object Value)> parameters)
    {
        if (path is null)
            return;
        var line = new StringBuilder().Append(CultureInfo.InvariantCulture, $"{DateTime.UtcNow:s}Z\t{name}");
        foreach (var parameter in parameters)
            line.Append(CultureInfo.InvariantCulture, $"\t{parameter.Name}={parameter.Value}");
        var text = line.ToString().ReplaceLineEndings(" ") + "\n";

        // A character takes up to three bytes, and what is written at once must fit into an empty file.
        if ((unwritten.Length + text.Length) * 3 > MostBytes)
            Flush();
        unwritten.Append(text);
    }

    /// <summary>Writes what has been noted. A file that cannot be written costs these lines and nothing else.</summary>
    public void Flush()
    {
        if (path is null || unwritten.Length == 0)
            return;
        var bytes = Encoding.UTF8.GetBytes(unwritten.ToString());
        unwritten.Clear();
        try
        {
            var file = new FileInfo(path);
            if (file.Exists && file.Length + bytes.Length > MostBytes)
                File.Move(path, path + ".old", overwrite: true);
            File.AppendAllBytes(path, bytes);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }
}
