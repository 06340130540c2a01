namespace Ferrowick.Cloud;

/// <summary>
/// The right to keep, which one process at a time holds and must renew. It spares the others the work; that nothing is paid twice does
/// not rest on it, but on the keepers' transactions.
/// </summary>
sealed class Lease(string holder, TimeSpan length)
{
    const string Path = "Keepers/Lease";

    /// <summary>Takes or renews the lease unless another holds it, and says whether this process may keep.</summary>
    public bool Hold(Records records)
    {
        var operators = records.In(Databases.Operators);
        var (owner, left) = Read(operators);
        if (owner == holder && left > length / 2)
            return true;
        if (IsAnothers(owner, left))
            return false;

        var held = false;
        records.Together(() =>
        {
            var (ownerNow, leftNow) = Read(operators);
            held = !IsAnothers(ownerNow, leftNow);
            if (held)
                operators.Set(Path, new Changes { ["Holder"] = holder, ["Until"] = Moment.Milliseconds(records.Now + length) });
        });
        return held;
    }

    bool IsAnothers(string? owner, TimeSpan left) => owner != holder && left > TimeSpan.Zero;

    /// <summary>A lease that ends much later than any can was taken before the clock was set back, and has no time left.</summary>
    (string? Owner, TimeSpan Left) Read(Records operators)
    {
        var lease = operators.Get(Path);
        var left = (Moment.Parse(lease["Until"].ToString()) - operators.Now) ?? TimeSpan.Zero;
        return (lease["Holder"].Text, left > 2 * length ? TimeSpan.Zero : left);
    }
}
