namespace Ferrowick;

/// <summary>
/// Shows the notices that fall due while the window is not in front. Where no service takes them, the window asks for attention.
/// </summary>
sealed class Notifier(Device device, Window window)
{
    readonly List<Task<bool>> underWay = [];

    /// <summary>The loop calls it also while the game stands still.</summary>
    public void Tick()
    {
        foreach (var notice in device.Notices.Ring(device.Now()))
            if (window.Away || !window.Focused)
                underWay.Add(Task.Run(() => NotificationService.Show(NotificationService.SessionBus, "Ferrowick", notice)));
        if (underWay.Find(showing => showing.IsCompleted) is not { } ended)
            return;
        underWay.Remove(ended);
        if (ended is not { IsCompletedSuccessfully: true, Result: true })
            window.AskForAttention();
    }
}
