using System.Threading.RateLimiting;

namespace Ferrowick.Server;

/// <summary>How many more calls one line may make now. A long answer counts as many calls, which the line owes until they have come back.</summary>
sealed class CallAllowance(ServerLimits limits) : IDisposable
{
    /// <summary>An answer of so many bytes costs as much as one more call.</summary>
    const int BytesLikeACall = 4 * 1024;

    /// <summary>Each value in an answer takes as much work as so many more bytes.</summary>
    const int BytesLikeAValue = 64;

    // The bucket is refilled when it is used, because a timer for each of ten thousand lines would cost more than the calls.
    readonly TokenBucketRateLimiter bucket = new(
        new()
        {
            TokenLimit = limits.CallsAtOnce,
            TokensPerPeriod = limits.CallsPerSecond,
            ReplenishmentPeriod = TimeSpan.FromSeconds(1),
            AutoReplenishment = false,
        }
    );
    int owed;

    public bool Take()
    {
        bucket.TryReplenish();
        if (owed > 0)
        {
            var paid = (int)Math.Min(owed, bucket.GetStatistics()!.CurrentAvailablePermits);
            bucket.AttemptAcquire(paid).Dispose();
            owed -= paid;
        }
        using var lease = bucket.AttemptAcquire();
        return owed == 0 && lease.IsAcquired;
    }

    public void Charge(long bytes, int values) => owed += (int)((bytes + (long)values * BytesLikeAValue) / BytesLikeACall);

    public void Dispose() => bucket.Dispose();
}
