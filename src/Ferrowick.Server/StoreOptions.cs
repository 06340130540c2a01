using System.CommandLine;
using System.Data.Common;

namespace Ferrowick.Server;

/// <summary>The options that say where the records are. They hold for the server and for every command.</summary>
static class StoreOptions
{
    const string DatabaseVariable = "FERROWICK_DATABASE";
    const string FileName = "cloud.db";

    public static readonly Option<DirectoryInfo> Data = new("--data")
    {
        Description = $"Keep the records in {FileName} in this folder",
        HelpName = "FOLDER",
        Recursive = true,
        CustomParser = given =>
        {
            if (given.Tokens[0].Value is var path && !string.IsNullOrWhiteSpace(path))
                return new(path);
            given.AddError("--data takes a folder.");
            return null;
        },
    };
    public static readonly Option<string> Database = new("--database")
    {
        Description = $"Keep the records in PostgreSQL, which servers can share. Set {DatabaseVariable} instead to hide the password",
        HelpName = "CONNECTION STRING",
        Recursive = true,
    };

    static string UsualFolder =>
        Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            "ferrowick-server"
        );

    /// <summary>Opens the store and checks that it answers. The command line overrides the environment.</summary>
    /// <param name="mustExist">a mistyped folder must not become a new store, in which a command would seem to succeed</param>
    public static Store Open(ParseResult parsed, bool mustExist = false)
    {
        var folder = parsed.GetValue(Data)?.FullName;
        var database = parsed.GetValue(Database);
        if (folder != null && database != null)
            throw new UsageException("Give either --data or --database, not both.");
        if (folder == null && database == null && Environment.GetEnvironmentVariable(DatabaseVariable) is { Length: > 0 } variable)
            database = variable;
        return database != null ? OpenPostgres(database) : OpenFile(folder ?? UsualFolder, mustExist);
    }

    static PostgresStore OpenPostgres(string connectionString)
    {
        try
        {
            return new(connectionString);
        }
        catch (Exception error) when (error is ArgumentException or FormatException or KeyNotFoundException)
        {
            // The library's message may quote a piece of the password.
            throw new UsageException("The connection string cannot be read. It looks like \"Host=…;Database=…;Username=…;Password=…\".");
        }
        catch (Exception error) when (error is DbException or System.Net.Sockets.SocketException or TimeoutException)
        {
            throw new UsageException($"PostgreSQL cannot be used: {error.Message}");
        }
    }

    static SqliteStore OpenFile(string folder, bool mustExist)
    {
        if (mustExist && !File.Exists(Path.Combine(folder, FileName)))
            throw new UsageException($"There is no {FileName} in {folder}. A server or a game makes one when it first starts.");
        var store = new SqliteStore(Path.Combine(folder, FileName)) { ServesMany = true };
        try
        {
            store.LookForChanges();
            return store;
        }
        catch (Exception error) when (error is DbException or IOException or UnauthorizedAccessException)
        {
            throw new UsageException($"The records cannot be kept in {folder}: {error.Message}");
        }
    }
}
