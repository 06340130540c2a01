using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>
/// Files of the cloud's storage that never change, such as a boss's picture. Each is downloaded once and then read from the cache.
/// </summary>
public static class StorageFile
{
    const string Folder = "Storage";

    /// <summary>Fetches a file. The disk and the decoding are kept off the main thread.</summary>
    /// <param name="cache">the folder for things that can be made anew; without one nothing is kept</param>
    /// <param name="decode">runs on another thread, and answers null for bytes that it cannot use; those are never kept</param>
    /// <param name="done">hears null when the file is missing or broken, or the cloud gives no answer</param>
    public static IEnumerator<Wait> Load<T>(string path, string? cache, Func<byte[], T?> decode, Action<T?> done)
        where T : class
    {
        var copy = cache is null ? null : CopyOf(path, cache);
        var cached = Task.Run(() => Read(copy) is { } bytes ? decode(bytes) : null);
        yield return Wait.Until(() => cached.IsCompleted);
        if (cached.Result is not null)
        {
            done(cached.Result);
            yield break;
        }

        var download = new TaskCompletionSource<Node?>();
        FirebaseManager.instance!.storage.Get(path, download.SetResult);
        yield return Wait.Until(() => download.Task.IsCompleted);
        if (download.Task.Result?.Bytes is not { } downloaded)
        {
            done(null);
            yield break;
        }

        var decoded = Task.Run(() =>
        {
            var value = decode(downloaded);
            if (value is not null)
                Keep(copy, downloaded);
            return value;
        });
        yield return Wait.Until(() => decoded.IsCompleted);
        done(decoded.Result);
    }

    /// <summary>An operator wrote the path, so only the harmless characters of its last part go into the name of the copy.</summary>
    public static string CopyOf(string path, string cache)
    {
        var name = path[(path.LastIndexOf('/') + 1)..].TrimStart('.');
        return Path.Combine(
            cache,
            Folder,
            string.Concat(name.Select(sign => char.IsLetterOrDigit(sign) || sign is '.' or '-' ? sign : '_'))
        );
    }

    static byte[]? Read(string? copy)
    {
        try
        {
            return File.Exists(copy) ? File.ReadAllBytes(copy) : null;
        }
        catch (Exception error) when (Disk.IsTrouble(error))
        {
            return null;
        }
    }

    static void Keep(string? copy, byte[] bytes)
    {
        if (copy is null)
            return;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            var unfinished = $"{copy}.{Guid.NewGuid():N}";
            File.WriteAllBytes(unfinished, bytes);
            File.Move(unfinished, copy, overwrite: true);
        }
        catch (Exception error) when (Disk.IsTrouble(error))
        {
            // Without a copy the file is downloaded again next time.
        }
    }
}
