/*
 * Guards a boundary by reading compiled code: MainBehaviour may name scene classes of its own
 * assembly only if they are in the rules list. WithNested adds the classes nested in it, UsedBy
 * walks the IL bytes of each method and yields the classes its instructions name, and the test
 * keeps the scene classes among them. A use counts even on a path that never runs, but what a
 * called class does in turn is not followed.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace Ferrowick.Tests.Town;

public class HubTests
{
    const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    /// <summary>These stand in the scene for its frames and routines, but show nothing. All else in the scene is the screen's.</summary>
    static readonly Type[] rules =
    [
        typeof(MainBehaviour),
        typeof(BattleBehaviour),
        typeof(ExpeditionManager),
        typeof(FirebaseManager),
        typeof(FutureTravellerBehaviour),
        typeof(HistoryManager),
        typeof(LootBagManager),
        typeof(MyIAPManager),
        typeof(RewardedAdController),
        typeof(SaveGameManager),
    ];

    /// <summary>
    /// Two-byte codes have negative keys, as the value is a short: 0xFE01 is -511.
    /// </summary>
    static readonly Dictionary<short, OpCode> codes = typeof(OpCodes)
        .GetFields()
        .Select(field => (OpCode)field.GetValue(null)!)
        .ToDictionary(code => code.Value);

    [Fact]
    public void The_hub_never_touches_the_screen()
    {
        string[] touched =
        [
            .. from type in WithNested(typeof(MainBehaviour))
            from method in type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared))
            from user in UsedBy(method)
            where user.Assembly == typeof(MainBehaviour).Assembly && user.IsAssignableTo(typeof(SceneObject)) && !rules.Contains(user)
            select $"{type.Name}.{method.Name}: {user.Name}",
        ];
        Assert.True(touched.Length == 0, string.Join('\n', touched.Distinct()));
    }

    /// <summary>A class and those that the compiler makes for its lambdas and routines.</summary>
    static IEnumerable<Type> WithNested(Type type) => type.GetNestedTypes(Declared).SelectMany(WithNested).Prepend(type);

    /// <summary>The classes that a method's code names: whose members it uses, and what it makes, tests or converts.</summary>
    static IEnumerable<Type> UsedBy(MethodBase method)
    {
        // An abstract method has no body and so yields nothing.
        var body = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        // The position must land exactly on the next instruction each time; after one wrong
        // operand size the rest would be read as other codes.
        for (var at = 0; at < body.Length; )
        {
            var code = codes[body[at] == 0xFE ? (short)(0xFE00 | body[++at]) : body[at]];
            at++;
            if (code.OperandType is OperandType.InlineMethod or OperandType.InlineField or OperandType.InlineType or OperandType.InlineTok)
            {
                // The operand is a metadata token, which inside generic code may need the type
                // arguments of the class and method around it.
                var member = method.Module.ResolveMember(
                    BitConverter.ToInt32(body, at),
                    method.DeclaringType!.GetGenericArguments(),
                    method.IsGenericMethod ? method.GetGenericArguments() : null
                )!;
                var type = member as Type ?? member.DeclaringType!;
                // A call on a List of some class names that class as well.
                foreach (var named in type.GetGenericArguments().Append(type))
                    yield return named;
            }
            // The position still points at the operand here. A switch holds a count and that many
            // four-byte targets, so 3 targets take 16 bytes.
            at += code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(body, at),
                _ => 4,
            };
        }
    }
}
