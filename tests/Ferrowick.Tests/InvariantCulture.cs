using System.Globalization;
using System.Runtime.CompilerServices;

namespace Ferrowick.Tests;

/// <summary>The tests run in the invariant culture, as the game does, so they pass on a machine of any language.</summary>
static class InvariantCulture
{
    [ModuleInitializer]
    internal static void Use() => CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
}
