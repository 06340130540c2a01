using System.Diagnostics;
using Tmds.DBus.Protocol;

namespace Ferrowick.Tests;

public sealed class NotificationServiceTests
{
    const string Daemon = "/usr/bin/dbus-daemon";

    static readonly Notice notice = new("A chest", "Somebody is knocking.", "Icons/chest-wood", "bau", default);

    sealed class NeedsDBusAttribute : FactAttribute
    {
        public NeedsDBusAttribute() => Skip = File.Exists(Daemon) ? null : "D-Bus is not installed: the package dbus brings it.";
    }

    /// <summary>Stands where a desktop's service would, and notes what it is asked to show.</summary>
    sealed class Desktop : IPathMethodHandler
    {
        public string Path => NotificationService.ObjectPath;
        public bool HandlesChildPaths => false;
        public List<string?> Heard { get; } = [];

        public ValueTask HandleMethodAsync(MethodContext context)
        {
            var call = context.Request;
            var body = call.GetBodyReader();
            Heard.AddRange([call.InterfaceAsString, call.MemberAsString, call.SignatureAsString, body.ReadString()]);
            body.ReadUInt32();
            Heard.AddRange([body.ReadString().Split('/')[^1], body.ReadString(), body.ReadString()]);
            using var reply = context.CreateReplyWriter("u");
            reply.WriteUInt32(1);
            context.Reply(reply.CreateMessage());
            return default;
        }
    }

    [NeedsDBus]
    public async Task A_notice_reaches_the_service_on_a_private_bus_and_without_one_the_answer_is_no()
    {
        // A configuration of its own keeps the bus from starting a service that is installed on this machine.
        var folder = Directory.CreateTempSubdirectory("ferrowick-bus").FullName;
        var settings = Path.Combine(folder, "bus.conf");
        File.WriteAllText(
            settings,
            $"""
            <busconfig>
              <listen>unix:path={folder}/bus</listen>
              <policy context="default"><allow own="*"/><allow send_destination="*"/><allow receive_sender="*"/></policy>
            </busconfig>
            """
        );
        using var daemon = Process.Start(
            new ProcessStartInfo(Daemon, [$"--config-file={settings}", "--nofork", "--print-address"]) { RedirectStandardOutput = true }
        )!;
        try
        {
            var bus = (await daemon.StandardOutput.ReadLineAsync())!;
            Assert.False(await NotificationService.Show(bus, "Ferrowick", notice));

            var desktop = new Desktop();
            using var connection = new DBusConnection(bus);
            await connection.ConnectAsync();
            connection.AddMethodHandler(desktop);
            await connection.RequestNameAsync("org.freedesktop.Notifications");
            Assert.True(await NotificationService.Show(bus, "Ferrowick", notice));
            Assert.Equal(
                ["org.freedesktop.Notifications", "Notify", "susssasa{sv}i", "Ferrowick", "chest-wood.svg", notice.Title, notice.Text],
                desktop.Heard
            );
        }
        finally
        {
            daemon.Kill();
            Directory.Delete(folder, recursive: true);
        }
    }

    [Theory]
    [InlineData(null)]
    [InlineData("no address")]
    [InlineData("unix:path=/no/such/bus")]
    public async Task Without_a_bus_the_answer_is_no(string? bus) => Assert.False(await NotificationService.Show(bus, "Ferrowick", notice));
}
