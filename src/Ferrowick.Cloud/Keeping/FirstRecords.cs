namespace Ferrowick.Cloud;

/// <summary>
/// Writes what is missing of the records that a cloud begins with.
/// A record that is there stays as it is, whatever it holds.
/// </summary>
sealed class FirstRecords(KeeperSettings settings)
{
    public const string WorldEvents = "000-WorldEvents";
    const string Letters = "000-MailBox";
    const string KeepersMark = "Keepers/Since";

    public void WriteSwitches(Records records)
    {
        var switches = RecordJson.Read(settings.Folder, "world-events.json");
        switches["GlobalBossAllowedVersions_Android/v" + settings.Version.Replace('.', '_')] = settings.Version;

        var operators = records.In(Databases.Operators);
        records.Together(() =>
        {
            // Builds without keepers wrote the record at every start, with the world boss switched off, which also shuts the bar.
            var isNew = operators.Create(KeepersMark, Moment.Milliseconds(records.Now));
            if (isNew && records.Get($"{WorldEvents}/GlobalBossAllowedVersions_Android/Own").Exists)
                records.Remove(WorldEvents);
            Missing(records, WorldEvents, switches).WriteTo(records);
        });
    }

    /// <summary>The files come first, so that no boss is without his picture.</summary>
    public void WriteBossesAndLetters(Records records)
    {
        var files = records.In(Databases.Files);
        var storage = Path.Combine(settings.Folder, "Storage");
        foreach (var file in Directory.EnumerateFiles(storage, "*", SearchOption.AllDirectories))
        {
            var path = Path.GetRelativePath(storage, file).Replace(Path.DirectorySeparatorChar, '/');
            if (!files.Get(path).Exists)
                files.Create(path, File.ReadAllBytes(file));
        }

        var bosses = RecordJson.Read(settings.Folder, "world-bosses.json");
        Changes.Settle(records, () => Missing(records, RoomKeeper.Bosses, bosses));
        var letters = RecordJson.Read(settings.Folder, "letters.json");
        Changes.Settle(records, () => Missing(records, Letters, letters));
    }

    static Changes Missing(Records records, string parent, Dictionary<string, object?> wanted)
    {
        var present = records.Get(parent);
        var missing = new Changes();
        foreach (var (path, value) in wanted)
            if (!present[path].Exists)
                missing[$"{parent}/{path}"] = value;
        return missing;
    }
}
