namespace Ferrowick;

/// <summary>The rows of one tab's list. It listens to the hub's calls for new rows and for changes to all of them.</summary>
public abstract class RowList(ListArea area)
{
    protected Column Content => area.content;

    /// <summary>Lights the dots of its rows, seen or not.</summary>
    public virtual void CheckAlerts()
    {
        foreach (var row in Content.Children)
            (row as ListRow)?.CheckAlerts();
    }

    /// <summary>Called when the player opens this list's tab.</summary>
    public virtual void Opened() { }

    /// <summary>A heading of the form "4 / 31" that follows the count.</summary>
    protected static Text Counted(string key, Func<int> count, int all) =>
        new Reading<int>("Heading", Lettering.Heading, count, now => Translate(key, now, all));

    /// <summary>Removes the rows that no longer belong in the list, as after a rebirth.</summary>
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
