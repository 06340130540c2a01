namespace Ferrowick.Cloud;

/// <summary>The cloud on a server. Nothing of the network's libraries is loaded until somebody connects.</summary>
public sealed class RemoteCloud : ICloud
{
    RemoteCloud(Uri address) => Address = address;

    /// <summary>It ends with a slash, so that a server can be reached under a path prefix of a proxy.</summary>
    public Uri Address { get; }

    /// <summary>Whether others on the way can read what is sent.</summary>
    public bool IsInTheClear => Address.Scheme == Uri.UriSchemeHttp && !Address.IsLoopback;

    /// <summary>The cloud at an address such as "http://host:5080", or null if it is no such address.</summary>
    public static RemoteCloud? At(string address) =>
        Uri.TryCreate(address.TrimEnd('/') + "/", UriKind.Absolute, out var uri)
        && uri is { Scheme: "http" or "https", UserInfo: "", Query: "", Fragment: "" }
            ? new(uri)
            : null;

    public ILine Connect(Task<Identity> player, Action<Exception> trouble) => new RemoteLine(new(Address, player), trouble);
}
