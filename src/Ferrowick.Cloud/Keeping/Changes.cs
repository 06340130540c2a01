namespace Ferrowick.Cloud;

/// <summary>Values by their paths, as a keeper gathers them for one update. Null removes.</summary>
sealed class Changes : Dictionary<string, object?>
{
    /// <summary>
    /// Works out the changes that are due and writes them in one transaction.
    /// Mostly there are none, so it looks first without a transaction.
    /// </summary>
    public static void Settle(Records records, Func<Changes> due)
    {
        if (due().Count > 0)
            records.Together(() => due().WriteTo(records));
    }

    /// <summary>Notes a value, unless the record holds it already.</summary>
    public void SetIfOther(string path, Node present, object value)
    {
        if (!value.Equals(present.Value))
            this[path] = value;
    }

    public void WriteTo(Records records)
    {
        if (Count > 0)
            records.Update(this);
    }
}
