using System.Reflection;
using System.Reflection.Emit;

namespace Ferrowick.Tests.Town;

/// <summary>A call that is raised but not shown, or shown but never raised, makes a feature look built when it is not.</summary>
public class CallTests
{
    const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    static readonly PropertyInfo[] calls = typeof(Calls).GetProperties();

    /// <summary>These moments are meant to be heard only. For every other one a sound is not enough.</summary>
    static readonly string[] onlySounds =
    [
        nameof(Calls.Sound),
        nameof(Calls.TownSound),
        nameof(Calls.BuildingTenth),
        nameof(Calls.HeroTenth),
        nameof(Calls.BossFights),
    ];

    [Fact]
    public void No_call_has_a_default_listener() => Assert.All(calls, call => Assert.Null(call.GetValue(new Calls())));

    [Theory, InlineData(true), InlineData(false)]
    public void Every_call_is_shown_in_a_new_game(bool wide)
    {
        using var game = new GameFixture(wide);
        Assert.Empty(calls.Where(call => !IsShown(call)).Select(call => call.Name));

        static bool IsShown(PropertyInfo call) =>
            call.GetValue(Hub.Calls) is Delegate listeners
            && (onlySounds.Contains(call.Name) || listeners.GetInvocationList().Any(listener => Owner(listener) != typeof(AudioManager)));
    }

    [Fact]
    public void Every_call_is_raised_somewhere_in_the_game()
    {
        var bodies = typeof(Calls)
            .Assembly.GetTypes()
            .SelectMany(type => type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared)))
            .Select(method => method.GetMethodBody()?.GetILAsByteArray() ?? [])
            .ToList();

        // Subscribing reads the property and writes it back; raising only reads it.
        bool IsRaised(PropertyInfo call) => bodies.Exists(body => Uses(body, call.GetMethod!) > Uses(body, call.SetMethod!));

        Assert.Empty(calls.Where(call => !IsRaised(call)).Select(call => call.Name));
    }

    /// <summary>The class in whose source the listener is written, also when it is a lambda.</summary>
    static System.Type Owner(Delegate listener)
    {
        var type = listener.Method.DeclaringType!;
        return type.DeclaringType ?? type;
    }

    static int Uses(byte[] body, MethodInfo accessor) =>
        body.AsSpan().Count([(byte)OpCodes.Callvirt.Value, .. BitConverter.GetBytes(accessor.MetadataToken)]);
}
