namespace Ferrowick;

/// <summary>The rows of one list. The rules tell when there is a new one, and when all may show something else.</summary>
public abstract class RowList(ListArea area)
{
    protected Column Content => area.content;

    /// <summary>Lights the dots of its rows, seen or not.</summary>
    public virtual void CheckAlerts()
    {
        foreach (var row in Content.Children)
            (row as ListRow)?.CheckAlerts();
    }

    /// <summary>The player has come to this list.</summary>
    public virtual void Opened() { }

    /// <summary>How many there are of all.</summary>
    protected static Text Counted(string key, Func<int> count, int all) =>
        new Reading<int>(
            "Heading",
            Type.Heading,
            count,
            now => World.Current.Texts[key].Replace("value1", $"{all}").Replace("value", $"{now}")
        );

    /// <summary>After a rebirth most of them are gone.</summary>
    protected static void Drop<T>(Dictionary<string, T> rows, Func<string, bool> stays)
        where T : ListRow
    {
        foreach (var (name, row) in rows.Where(row => !stays(row.Key)).ToList())
        {
            rows.Remove(name);
            row.Destroy();
        }
    }
}
