using System.CommandLine.Invocation;
using System.Data.Common;
using System.Globalization;
using System.Text.Json;

namespace Ferrowick.Server;

/// <summary>Without a command it serves the cloud. The operators' commands work straight on the same store.</summary>
static class Program
{
    static int Main(string[] words)
    {
        // Numbers and dates in the store must not depend on the machine that wrote them.
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
        var root = ServeCommand.Create();
        foreach (var command in OperatorCommands.Create())
            root.Add(command);
        var parsed = root.Parse(words);

        // The library would propose "-h" for every short word.
        if (parsed.Action is ParseErrorAction fault)
            fault.ShowTypoCorrections = false;
        try
        {
            // The host answers a request to end by itself, so that it can finish what is under way.
            return parsed.Invoke(new() { ProcessTerminationTimeout = null, EnableDefaultExceptionHandler = false });
        }
        catch (Exception error) when (error is UsageException or DbException or IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine(error.Message.ReplaceLineEndings(" "));
            return 1;
        }
    }
}

/// <summary>Something that the operator gave is wrong. The message is one line for him, and holds no secret.</summary>
public sealed class UsageException(string message) : Exception(message)
{
    /// <summary>Where a JSON text is wrong, and how. Its reader counts lines from 0, and says so at the end of its message.</summary>
    public static string FaultIn(JsonException broken) => $"Line {broken.LineNumber + 1}: {broken.Message.Split(" LineNumber:")[0]}";
}
