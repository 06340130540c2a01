/*
 * Finds the kind that stores a given type in a save, from a table built once when Kinds is first
 * used. The table is built from the bottom up: plain values first, then the structs, lists,
 * dictionaries and records that hold them. A record passes its members to an IMembers visitor, and
 * the visitors that describe, write and read it ask Kinds.Of for the kind of the member at hand.
 * Digits converts a BigInteger to and from the two fields under which it is stored.
 */
namespace Ferrowick.Format;

/// <summary>A record that can list its members, in the order of the file.</summary>
public interface IStored
{
    /// <summary>
    /// Must visit the same members in the same order whatever their values are. The description
    /// comes from a new record, and the values are then written without names, so a skipped or
    /// moved member would shift those after it.
    /// </summary>
    void Members(IMembers each);
}

/// <summary>Visits the members of a record one by one, to write, read or copy them.</summary>
public interface IMembers
{
    /// <summary>
    /// The name defaults to the argument's source text and becomes the member's name in the file.
    /// Renaming a field therefore makes older saves seem to lack it, unless the old name is passed
    /// explicitly. The ref lets a reading visitor assign the member.
    /// </summary>
    void Next<T>(ref T member, [System.Runtime.CompilerServices.CallerArgumentExpression(nameof(member))] string name = "");
}

/// <summary>Every type that a save file may hold. What is not in this list is neither written nor ever built from a file.</summary>
static class Kinds
{
    public static readonly Plain<int> Number = new("Int32", 8, (to, v) => to.Write(v));

    /// <summary>
    /// Static initialisers run from top to bottom, so this must stay below Number, which List would
    /// otherwise find null.
    /// </summary>
    static readonly Kind[] all = List();

    public static Kind<T> Of<T>() => Found<T>.Kind;

    static class Found<T>
    {
        /// <summary>
        /// The search runs once per type and the first match wins. For a type that is not listed,
        /// First throws, and the caller sees a TypeInitializationException.
        /// </summary>
        public static readonly Kind<T> Kind = all.OfType<Kind<T>>().First();
    }

    static Kind[] List()
    {
        // The numbers are the format's codes for its primitive types.
        var flag = new Plain<bool>("Boolean", 1, (to, v) => to.Write(v));
        var real = new Plain<double>("Double", 6, (to, v) => to.Write(v));
        var number = Number;
        var single = new Plain<float>("Single", 11, (to, v) => to.Write(v));
        var span = new Plain<TimeSpan>("TimeSpan", 12, (to, v) => to.Write(v.Ticks));
        // The ticks fit in the low 62 bits, and the DateTimeKind takes the top two: Utc, which is
        // 1, sets bit 62.
        var date = new Plain<DateTime>("DateTime", 13, (to, v) => to.Write((ulong)v.Ticks | (ulong)v.Kind << 62));
        var text = new Text();
        var floats = new ArrayOf<float>(single);

        var bits = new ArrayOf<uint>(new Plain<uint>("UInt32", 15, (to, v) => to.Write(v)));
        var big = new Struct<BigInteger>(
            "System.Numerics.BigInteger",
            Library.Numerics,
            stored => Digits.Join(stored.Get("_sign", number), stored.Get("_bits", bits)),
            Member("_sign", number, (BigInteger v) => Digits.Sign(v)),
            Member("_bits", bits, (BigInteger v) => Digits.Bits(v))
        );

        var skill = Choice("Skill", v => (int)v, v => (Skill)v);
        var egg = Choice("EggType", v => (int)v, v => (EggType)v);
        var language = Choice("SystemLanguage", v => (int)v, v => (SystemLanguage)v);

        // A record describes itself only on first use. Doing so here would fail, because it calls
        // Of, which searches the table that is still being built.
        var iap = new Record<BuyedIap>();
        var duel = new Record<PVPHistoric>();

        // EggSettings is stored as a five-part tuple, so only the positions link fields to values.
        // The getters below must keep the order of the constructor's arguments above.
        var hatching = new Struct<EggSettings>(
            Generic("System.ValueTuple`5", egg, real, number, number, date),
            Library.System,
            stored =>
                new(
                    stored.Get("Item1", egg),
                    stored.Get("Item2", real),
                    stored.Get("Item3", number),
                    stored.Get("Item4", number),
                    stored.Get("Item5", date)
                ),
            Member("Item1", egg, (EggSettings v) => v.eggType),
            Member("Item2", real, (EggSettings v) => v.timeToHatch),
            Member("Item3", number, (EggSettings v) => v.love),
            Member("Item4", number, (EggSettings v) => v.growthLevel),
            Member("Item5", date, (EggSettings v) => v.timeStamp)
        );
        var pet = new Struct<(int, int)>(
            Generic("System.ValueTuple`2", number, number),
            Library.System,
            stored => (stored.Get("Item1", number), stored.Get("Item2", number)),
            Member("Item1", number, ((int, int) v) => v.Item1),
            Member("Item2", number, ((int, int) v) => v.Item2)
        );

        var texts = new ListOf<string>(text);
        var dates = new ListOf<DateTime>(date);
        var numbers = new ListOf<int>(number);
        var season = new Struct<(List<string>, List<DateTime>, List<int>)>(
            Generic("System.ValueTuple`3", texts, dates, numbers),
            Library.System,
            stored => (stored.Get("Item1", texts), stored.Get("Item2", dates), stored.Get("Item3", numbers)),
            Member("Item1", texts, ((List<string>, List<DateTime>, List<int>) v) => v.Item1),
            Member("Item2", dates, ((List<string>, List<DateTime>, List<int>) v) => v.Item2),
            Member("Item3", numbers, ((List<string>, List<DateTime>, List<int>) v) => v.Item3)
        );
        var levels = new MapOf<string, int>(text, number);

        // Of finds only what is returned here. Kinds such as real, span and egg serve inside
        // others, so a record member declared directly as a double would need its kind added.
        return
        [
            flag,
            number,
            single,
            date,
            text,
            big,
            language,
            texts,
            dates,
            numbers,
            new ListOf<BuyedIap>(iap),
            new ListOf<PVPHistoric>(duel),
            new ListOf<EggType>(egg),
            levels,
            new MapOf<string, float>(text, single),
            new MapOf<string, TimeSpan>(text, span),
            new MapOf<string, (int, int)>(text, pet),
            new MapOf<string, List<string>>(text, texts),
            new MapOf<string, (List<string>, List<DateTime>, List<int>)>(text, season),
            new MapOf<string, object>(
                text,
                new Anything(flag, number, single, real, date, span, new Plain<long>("Int64", 9, (to, v) => to.Write(v)))
            ),
            new MapOf<int, int>(number, number),
            new MapOf<int, float>(number, single),
            new MapOf<int, bool>(number, flag),
            new MapOf<int, string>(number, text),
            new MapOf<int, BigInteger>(number, big),
            new MapOf<int, List<int>>(number, numbers),
            new MapOf<int, List<string>>(number, texts),
            new MapOf<int, Dictionary<string, int>>(number, levels),
            new MapOf<int, EggSettings>(number, hatching),
            new MapOf<Skill, float[]>(skill, floats),
            new Record<BarSocialPlayer>(),
            new Record<SaveFile>(),
        ];
    }

    /// <summary>
    /// Stores an enum as .NET does, as an object whose single member, value__, holds the number.
    /// </summary>
    static Struct<T> Choice<T>(string name, Func<T, int> number, Func<int, T> choice)
        where T : struct, Enum =>
        new(name, Library.Game, stored => choice(stored.Get("value__", Number)), Member("value__", Number, number));

    internal static Member<T> Member<T, M>(string name, Kind<M> kind, Func<T, M> value) =>
        new(name, kind, (to, owner) => kind.Write(to, value(owner)));

    /// <summary>
    /// For a list of int this gives List`1[[System.Int32, mscorlib, ...]]: the outer brackets come
    /// from here, the inner ones from Argument.
    /// </summary>
    internal static string Generic(string name, params Kind[] arguments) =>
        $"{name}[{string.Join(',', arguments.Select(a => a.Argument))}]";
}

/// <summary>
/// A BigInteger as .NET stores it: a small one in the sign field alone, any other as a sign and 32-bit digits, the lowest first.
/// </summary>
static class Digits
{
    /// <summary>Formatting a number with more digits than this would take seconds.</summary>
    const int MostDigits = 1 << 16;

    /// <summary>
    /// int.MinValue is left out because .NET stores it with digits: sign -1 and the single digit
    /// 0x80000000.
    /// </summary>
    static bool Small(BigInteger value) => value > int.MinValue && value <= int.MaxValue;

    public static int Sign(BigInteger value) => Small(value) ? (int)value : value.Sign;

    public static uint[] Bits(BigInteger value)
    {
        // Null tells Join that the sign field holds the whole value.
        if (Small(value))
            return null!;
        var bytes = BigInteger.Abs(value).ToByteArray(isUnsigned: true);
        // Rounds up to whole digits: 2^32 takes 5 bytes, so (5 + 3) / 4 = 2 digits, which become 0
        // and 1. The unused high bytes stay zero.
        var bits = new uint[(bytes.Length + 3) / 4];
        Buffer.BlockCopy(bytes, 0, bits, 0, bytes.Length);
        return bits;
    }

    public static BigInteger Join(int sign, uint[]? bits)
    {
        if (bits is null)
            return sign;
        // Checked before the number is built, so an oversized one is refused early.
        if (bits.Length > MostDigits)
            throw new InvalidDataException("The file holds a number larger than any game reaches.");
        // Without isUnsigned, a set top bit would make the size negative, as with the digit
        // 0x80000000.
        var size = new BigInteger(System.Runtime.InteropServices.MemoryMarshal.AsBytes<uint>(bits), isUnsigned: true);
        return sign < 0 ? -size : size;
    }
}
