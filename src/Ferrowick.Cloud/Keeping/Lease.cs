namespace Ferrowick.Cloud;

/// <summary>
/// The right to run the keepers, which one process at a time holds and must renew.
/// It only saves the other processes the work: it is the keepers' transactions that prevent a reward from being paid twice.
/// </summary>
sealed class Lease(string holder, TimeSpan length)
{
    const string Path = "Keepers/Lease";

    /// <summary>Takes or renews the lease unless another process holds it. Returns whether this process may run the keepers.</summary>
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

    /// <summary>A lease with more than twice its length left was taken before the clock was set back, and counts as expired.</summary>
    (string? Owner, TimeSpan Left) Read(Records operators)
    {
        var lease = operators.Get(Path);
        var left = (Moment.Parse(lease["Until"].ToString()) - operators.Now) ?? TimeSpan.Zero;
        return (lease["Holder"].Text, left > 2 * length ? TimeSpan.Zero : left);
    }
}
