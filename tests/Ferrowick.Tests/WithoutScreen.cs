using System.Linq.Expressions;
using System.Reflection;

namespace Ferrowick.Tests;

/// <summary>For tests and measurements of the rules alone.</summary>
public static class WithoutScreen
{
    static readonly (PropertyInfo Call, Delegate Listener)[] deafListeners =
    [
        .. typeof(Calls).GetProperties().Select(call => (call, DoNothing(call.PropertyType))),
    ];

    /// <summary>Adds a hub whose calls to the screen do nothing and whose questions to it are answered with no. The rules never wait for it.</summary>
    public static MainBehaviour AddHubWithoutScreen(this World world)
    {
        var hub = new MainBehaviour();
        foreach (var (call, listener) in deafListeners)
            call.SetValue(hub.Calls, listener);
        return world.Add(hub);
    }

    static Delegate DoNothing(System.Type type)
    {
        var invoke = type.GetMethod(nameof(Action.Invoke))!;
        var parameters = invoke.GetParameters().Select(parameter => Expression.Parameter(parameter.ParameterType));
        Expression answer =
            invoke.ReturnType == typeof(Wait)
                ? Expression.Property(null, typeof(Wait), nameof(Wait.Frame))
                : Expression.Default(invoke.ReturnType);
        return Expression.Lambda(type, answer, parameters).Compile();
    }
}
