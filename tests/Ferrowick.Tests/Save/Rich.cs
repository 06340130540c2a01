using System.Collections;
using Ferrowick.Format;

namespace Ferrowick.Tests;

/// <summary>Makes a save in which no member has its default value, and writes a save as text for comparing.</summary>
static class Rich
{
    public static SaveFile Save()
    {
        var count = 0;
        var save = new SaveFile();
        save.Members(new Filling(Make));
        // An unclaimed reward would open the welcome screen over whatever the test wants to see.
        save.unclaimedSeconds = 0;
        return save;

        object Make(Type type)
        {
            count++;
            if (type == typeof(string))
                return $"한 {count} ü";
            if (type == typeof(BigInteger))
                return (count % 3) switch
                {
                    0 => BigInteger.Pow(-7, count),
                    1 => int.MinValue,
                    _ => count,
                };
            if (type == typeof(DateTime))
                return new DateTime(2024, 2, 29, 1, 2, 3, (DateTimeKind)(count % 3)).AddTicks(count);
            if (type == typeof(TimeSpan))
                return TimeSpan.FromTicks(count);
            if (type == typeof(bool))
                return true;
            if (type == typeof(object))
                return ((object[])[true, 1, 2L, 3.5f, 4.5, "text"])[count % 6];
            if (type.IsPrimitive)
                return Convert.ChangeType(count, type);
            if (type.IsEnum)
                return Enum.GetValues(type).GetValue(1 + count % 2)!;
            if (type.IsArray)
                return new[] { count, 0.5f };

            var arguments =
                type == typeof(EggSettings)
                    ? [.. type.GetConstructors()[0].GetParameters().Select(p => p.ParameterType)]
                    : type.GenericTypeArguments;
            if (type.IsValueType)
                return Activator.CreateInstance(type, [.. arguments.Select(Make)])!;
            var made = Activator.CreateInstance(type)!;
            if (made is IList list)
                for (var i = 0; i < 3; i++)
                    list.Add(Make(arguments[0]));
            else if (made is IDictionary map)
                for (var i = 0; i < 2; i++)
                    map[Make(arguments[0])] = Make(arguments[1]);
            else
                foreach (var field in type.GetFields())
                    field.SetValue(made, Make(field.FieldType));
            return made;
        }
    }

    /// <summary>
    /// Fills the members in the order of the file. A new one comes last there, so it does not change what the others hold.
    /// </summary>
    sealed class Filling(Func<Type, object> make) : IMembers
    {
        public void Next<T>(ref T member, string name) => member = (T)make(typeof(T));
    }

    public static IEnumerable<string> Lines(SaveFile file) =>
        typeof(SaveFile).GetFields().Select(field => $"{field.Name}: {Text(field.GetValue(file))}");

    public static string Text(object? value) =>
        value switch
        {
            null => "none",
            string text => $"\"{text}\"",
            DateTime date => $"{date.Ticks} {date.Kind}",
            IDictionary map => $"{{{string.Join(", ", map.Keys.Cast<object>().Select(key => $"{Text(key)}: {Text(map[key])}"))}}}",
            IEnumerable list => $"[{string.Join(", ", list.Cast<object>().Select(Text))}]",
            BuyedIap or PVPHistoric or BarSocialPlayer => string.Join(
                " ",
                value.GetType().GetFields().Select(field => Text(field.GetValue(value)))
            ),
            System.Runtime.CompilerServices.ITuple tuple => string.Join(" ", Enumerable.Range(0, tuple.Length).Select(i => Text(tuple[i]))),
            _ => $"{value} {value.GetType().Name}",
        };
}
