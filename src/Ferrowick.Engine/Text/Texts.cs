using System.Globalization;

namespace Ferrowick.Engine;

public sealed class Texts
{
    public int Version { get; private set; }
    public CultureInfo Culture { get; private set; } = CultureInfo.InvariantCulture;
    public string this[string key] => key;
}
