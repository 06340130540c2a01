using System.CommandLine;
using System.Security.Cryptography;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Ferrowick.Server;

/// <summary>The operator's commands. They work straight on the store, while servers run or not, and on a player's own cloud too.</summary>
static class OperatorCommands
{
    const int CodeDigits = 14;
    const string FromInput = "-";

    static readonly JsonSerializerOptions Readable = new() { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    static readonly Argument<string> path = new("PATH")
    {
        Description = "Keys with slashes between them, such as 000-WorldEvents/ChatEnable",
    };
    const string LettersToAll = "000-MailBox";

    static readonly Option<string> database = new Option<string>("--in")
    {
        Description = "The database that holds the path",
        DefaultValueFactory = _ => Databases.Default,
    }.AcceptOnlyFromAmong(
        Databases.Default,
        Databases.Main,
        Databases.Forest,
        Databases.Snow,
        Databases.MultiplayerSettings,
        Databases.Files
    );

    public static Command[] Create() =>
        [
            Get(),
            Set(),
            Remove(),
            Put(),
            NewConsoleCode(),
            Boss(),
            ShutOrLet("shut-out", "Keep a player or an address off all servers, at once", isOut: true),
            ShutOrLet("let-in", "Take back a shut-out", isOut: false),
        ];

    static Command Get() =>
        OnRecords(
            new("get", "Print a record as JSON; null if there is none") { path, database },
            (parsed, records) =>
            {
                var node = records.In(parsed.GetRequiredValue(database)).Get(parsed.GetRequiredValue(path));
                Console.WriteLine(RecordJson.From(node)?.ToJsonString(Readable) ?? "null");
            }
        );

    static Command Set()
    {
        var json = new Argument<string>("JSON") { Description = $"The value, or {FromInput} to read it from the standard input" };
        return OnRecords(
            new("set", "Replace all that is at the path with a value") { path, json, database },
            (parsed, records) =>
            {
                var given = parsed.GetRequiredValue(json);
                var value = ValueOf(given == FromInput ? Console.In.ReadToEnd() : given);
                records.In(parsed.GetRequiredValue(database)).Set(parsed.GetRequiredValue(path), value);

                // Games read the letters to all as a whole, so one too many would hide them all.
                if (!records.FitIntoAnswer(LettersToAll))
                    Console.Error.WriteLine(
                        $"The letters in {LettersToAll} have grown beyond a megabyte, so games with the usual limits hear of none. Remove old ones."
                    );
            }
        );
    }

    static Command Remove() =>
        OnRecords(
            new("remove", "Remove all that is at the path") { path, database },
            (parsed, records) => records.In(parsed.GetRequiredValue(database)).Remove(parsed.GetRequiredValue(path))
        );

    static Command Put()
    {
        var name = new Argument<string>("NAME") { Description = "What the games ask for, such as Bosses/snail.png" };
        var file = new Argument<FileInfo>("FILE").AcceptExistingOnly();
        return OnRecords(
            new("put", "Put a file into the cloud's storage") { name, file },
            (parsed, records) =>
            {
                var source = parsed.GetRequiredValue(file);
                if (source.Length > Files.MostBytes)
                    throw new UsageException($"A file may hold at most {Files.MostBytes} bytes.");
                records.In(Databases.Files).Set(parsed.GetRequiredValue(name), File.ReadAllBytes(source.FullName));
            }
        );
    }

    /// <summary>
    /// The code is generated here and is never an argument, so that it shows in no list of processes and in no shell's history.
    /// </summary>
    static Command NewConsoleCode()
    {
        var none = new Option<bool>("--none") { Description = "Shut the console: no code opens it" };
        return OnRecords(
            new("console-code", "Make a new code for the operators' console and print it once. The old one stops working") { none },
            (parsed, records) =>
            {
                var code = parsed.GetValue(none) ? "" : RandomNumberGenerator.GetString("0123456789", CodeDigits);
                ConsoleCode.Set(records, code);
                if (code.Length > 0)
                    Console.WriteLine(code);
            }
        );
    }

    static Command Boss()
    {
        var key = new Argument<string?>("KEY")
        {
            Description = "Which boss; without it, the next in turn",
            Arity = ArgumentArity.ZeroOrOne,
        };
        var after = new Option<ushort>("--after")
        {
            Description = "Start the fight after this many minutes instead of at once",
            HelpName = "MINUTES",
            CustomParser = given =>
            {
                if (!ushort.TryParse(given.Tokens[0].Value, out var minutes))
                    given.AddError($"--after takes a whole number of minutes, up to {ushort.MaxValue}.");
                return minutes;
            },
        };
        return OnRecords(
            new("boss", "Start a fight against the world boss now") { key, after },
            (parsed, records) =>
            {
                try
                {
                    RoomKeeper.Summon(records, records.Now.AddMinutes(parsed.GetValue(after)), parsed.GetValue(key));
                }
                catch (InvalidOperationException refusal)
                {
                    throw new UsageException(refusal.Message);
                }
            }
        );
    }

    static Command ShutOrLet(string name, string description, bool isOut)
    {
        var who = new Argument<string>("WHO") { Description = "A player's id or an IP address" };
        return OnRecords(new(name, description) { who }, (parsed, records) => ShutOut.Set(records, parsed.GetRequiredValue(who), isOut));
    }

    static object? ValueOf(string json)
    {
        try
        {
            return RecordJson.Parse(json);
        }
        catch (JsonException error)
        {
            throw new UsageException(
                $"The value is no JSON. A text needs double quotes, as in '\"False\"'. {UsageException.FaultIn(error)}"
            );
        }
    }

    static Command OnRecords(Command command, Action<ParseResult, Records> work)
    {
        command.SetAction(parsed =>
        {
            using var store = StoreOptions.Open(parsed, mustExist: true);
            try
            {
                work(parsed, new(store, () => DateTime.UtcNow));
            }
            catch (ArgumentException badPath)
            {
                throw new UsageException(badPath.Message);
            }
        });
        return command;
    }
}
