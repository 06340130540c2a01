using Tmds.DBus.Protocol;

namespace Ferrowick.Engine;

/// <summary>The service by which a Linux desktop shows notices, reached through D-Bus.</summary>
public static class NotificationService
{
    public const string Name = "org.freedesktop.Notifications";
    public const string ObjectPath = "/org/freedesktop/Notifications";

    const uint ReplacesNone = 0;
    const int UsualDuration = -1;

    static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    /// <summary>The bus of the player's session. None on other systems, and where there is no desktop.</summary>
    public static string? SessionBus => OperatingSystem.IsLinux() ? DBusAddress.Session : null;

    /// <summary>Answers whether a service on that bus has taken the notice.</summary>
    public static async Task<bool> Show(string? bus, string application, Notice notice)
    {
        if (string.IsNullOrEmpty(bus))
            return false;
        try
        {
            using var connection = new DBusConnection(bus);
            await connection.ConnectAsync().AsTask().WaitAsync(Patience);
            await connection.CallMethodAsync(NotifyCall(connection, application, notice)).WaitAsync(Patience);
            return true;
        }
        catch (Exception error) when (error is DBusExceptionBase or TimeoutException or FormatException or ArgumentException)
        {
            return false;
        }
    }

    static MessageBuffer NotifyCall(DBusConnection connection, string application, Notice notice)
    {
        using var writer = connection.GetMessageWriter();
        writer.WriteMethodCallHeader(destination: Name, ObjectPath, @interface: Name, member: "Notify", signature: "susssasa{sv}i");
        writer.WriteString(application);
        writer.WriteUInt32(ReplacesNone);
        writer.WriteString(new Uri(Path.Combine(AppContext.BaseDirectory, "assets", "Images", $"{notice.Icon}.svg")).AbsoluteUri);
        writer.WriteString(notice.Title);
        writer.WriteString(notice.Text);

        // It has no buttons and no hints.
        writer.WriteArray(Array.Empty<string>());
        writer.WriteDictionary(new Dictionary<string, VariantValue>());
        writer.WriteInt32(UsualDuration);
        return writer.CreateMessage();
    }
}
