using Ferrowick.Cloud;

namespace Ferrowick;

/// <summary>Listens to the cloud for as long as the object that it is attached to is switched on.</summary>
public sealed class Listening(Func<Database, Listener> listen) : Component
{
    Listener? listener;

    protected override void OnEnabled() => listener = listen(FirebaseManager.instance!.database);

    protected override void OnDisabled() => listener?.Stop();
}
