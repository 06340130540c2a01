using System.Formats.Nrbf;

namespace Ferrowick.Format;

/// <summary>The category of a member's type, numbered as MS-NRBF numbers it.</summary>
enum Form : byte
{
    Plain,
    Text,
    Anything,
    SystemClass,
    Class,
    Things,
    Texts,
    Plains,
}

/// <summary>
/// How values of one type are stored in a save. The layouts are those of .NET, so that any decoder of the format can read the file.
/// </summary>
abstract class Kind(Form form, string name, Library library, byte code = 0)
{
    public Form Form => form;
    public string Name => name;
    public Library Library => library;
    public byte Code => code;

    /// <summary>The type's name as it is written among the arguments of a generic type.</summary>
    public string Argument { get; } = $"[{name}, {GraphWriter.Named(library)}]";

    public virtual bool WriteTyped(GraphWriter to, object value) => false;
}

abstract class Kind<T>(Form form, string name, Library library, byte code = 0) : Kind(form, name, library, code)
{
    public abstract void Write(GraphWriter to, T value);
    public abstract T Read(GraphReader from, object? stored);

    protected static FormatException Unexpected(object? stored) =>
        new($"{(stored as SerializationRecord)?.TypeName.FullName ?? stored ?? "Nothing"} stands where a {typeof(T).Name} belongs.");
}

/// <summary>A number, a flag or a time.</summary>
sealed class Plain<T>(string name, byte code, Action<BinaryWriter, T> write) : Kind<T>(Form.Plain, "System." + name, Library.System, code)
    where T : unmanaged
{
    public override void Write(GraphWriter to, T value) => write(to.Out, value);

    public override T Read(GraphReader from, object? stored) => stored is T value ? value : throw Unexpected(stored);

    public override bool WriteTyped(GraphWriter to, object value)
    {
        if (value is not T own)
            return false;
        to.Typed(Code);
        Write(to, own);
        return true;
    }
}

sealed class Text() : Kind<string>(Form.Text, "System.String", Library.System)
{
    public override void Write(GraphWriter to, string value) => to.Text(value);

    public override string Read(GraphReader from, object? stored) => stored is null or string ? (string)stored! : throw Unexpected(stored);
}

/// <summary>A text or a plain value that is stored together with its type.</summary>
sealed class Anything(params Kind[] plain) : Kind<object>(Form.Anything, "System.Object", Library.System)
{
    public override void Write(GraphWriter to, object value)
    {
        if (value is null or string)
            to.Text((string?)value);
        else if (!plain.Any(kind => kind.WriteTyped(to, value)))
            throw new FormatException($"A {value.GetType().Name} cannot be saved.");
    }

    public override object Read(GraphReader from, object? stored) => stored is SerializationRecord ? throw Unexpected(stored) : stored!;
}

/// <summary>An array. Its holder stores a reference, and the array itself is written later.</summary>
sealed class ArrayOf<T>(Kind<T> item)
    : Kind<T[]>(
        item.Form switch
        {
            Form.Plain => Form.Plains,
            Form.Text => Form.Texts,
            Form.Anything => Form.Things,
            var same => same,
        },
        item.Name + "[]",
        item.Library,
        item.Code
    )
{
    public override void Write(GraphWriter to, T[] value) =>
        to.Refer(
            value,
            id =>
            {
                to.Array(item, id, value.Length);
                foreach (var one in value)
                    item.Write(to, one);
            }
        );

    public override T[] Read(GraphReader from, object? stored)
    {
        if (stored is null)
            return null!;
        if (stored is not ArrayRecord { Rank: 1 } array)
            throw Unexpected(stored);
        from.Spend(array.Lengths[0]);
        if (array is SZArrayRecord<T> plain)
            return plain.GetArray()!;
        if (array is SZArrayRecord<SerializationRecord> records)
            return Array.ConvertAll(records.GetArray(), record => item.Read(from, record));
        throw Unexpected(stored);
    }
}

sealed record Member<T>(string Name, Kind Kind, Action<GraphWriter, T> Write);

/// <summary>A value type with several members, which is written in place.</summary>
sealed class Struct<T>(string name, Library library, Func<Stored, T> build, params Member<T>[] members)
    : Kind<T>(library == Library.System ? Form.SystemClass : Form.Class, name, library)
    where T : struct
{
    readonly Description description = new(name, library, [.. members.Select(m => (m.Name, m.Kind))]);

    public override void Write(GraphWriter to, T value)
    {
        to.Class(description, to.NewId());
        foreach (var member in members)
            member.Write(to, value);
    }

    public override T Read(GraphReader from, object? stored) =>
        description.Is(stored, out var record) ? build(new(from, record)) : throw Unexpected(stored);
}

/// <summary>A reference type. It is written once, so two members that share an object still share it after a restart.</summary>
abstract class Shared<T>(string name, Library library) : Kind<T>(library == Library.System ? Form.SystemClass : Form.Class, name, library)
    where T : class
{
    /// <summary>What is written for the change counter that .NET's collections store.</summary>
    protected const int UnusedVersion = 0;

    protected abstract Description Description { get; }
    protected abstract void WriteMembers(GraphWriter to, T value);
    protected abstract T Build(Stored stored);

    public override void Write(GraphWriter to, T value) => to.Refer(value, id => WriteObject(to, id, value));

    public void WriteObject(GraphWriter to, int id, T value)
    {
        to.Class(Description, id);
        WriteMembers(to, value);
    }

    public override T Read(GraphReader from, object? stored)
    {
        if (stored is null)
            return null!;
        if (!Description.Is(stored, out var record))
            throw Unexpected(stored);
        if (from.Built.TryGetValue(record.Id, out var known))
            return known as T ?? throw Unexpected(stored);
        var built = Build(new(from, record));
        from.Built[record.Id] = built;
        return built;
    }
}

sealed class ListOf<T>(Kind<T> item) : Shared<List<T>>(Kinds.Generic("System.Collections.Generic.List`1", item), Library.System)
{
    readonly ArrayOf<T> items = new(item);

    protected override Description Description =>
        field ??= new(Name, Library, [("_items", items), ("_size", Kinds.Number), ("_version", Kinds.Number)]);

    protected override void WriteMembers(GraphWriter to, List<T> value)
    {
        items.Write(to, [.. value]);
        to.Out.Write(value.Count);
        to.Out.Write(UnusedVersion);
    }

    protected override List<T> Build(Stored stored) => [.. stored.Get("_items", items).AsSpan(0, stored.Get("_size", Kinds.Number))];
}

sealed class MapOf<K, V> : Shared<Dictionary<K, V>>
    where K : notnull
{
    readonly ArrayOf<KeyValuePair<K, V>> pairs;
    readonly Comparer comparer;

    public MapOf(Kind<K> key, Kind<V> value)
        : base(Kinds.Generic("System.Collections.Generic.Dictionary`2", key, value), Library.System)
    {
        pairs = new(
            new Struct<KeyValuePair<K, V>>(
                Kinds.Generic("System.Collections.Generic.KeyValuePair`2", key, value),
                Library.System,
                stored => new(stored.Get("key", key), stored.Get("value", value)),
                Kinds.Member("key", key, (KeyValuePair<K, V> pair) => pair.Key),
                Kinds.Member("value", value, (KeyValuePair<K, V> pair) => pair.Value)
            )
        );
        comparer = new(key);
    }

    protected override Description Description =>
        field ??= new(
            Name,
            Library,
            [("Version", Kinds.Number), ("Comparer", comparer), ("HashSize", Kinds.Number), ("KeyValuePairs", pairs)]
        );

    protected override void WriteMembers(GraphWriter to, Dictionary<K, V> value)
    {
        to.Out.Write(UnusedVersion);
        comparer.Write(to, comparer);
        to.Out.Write(value.Count);
        pairs.Write(to, [.. value]);
    }

    protected override Dictionary<K, V> Build(Stored stored)
    {
        var map = new Dictionary<K, V>();

        // .NET leaves the array out when the dictionary is empty.
        foreach (var (key, value) in stored.Get("KeyValuePairs", pairs) ?? [])
            map[key] = value;
        return map;
    }
}

/// <summary>A serialized .NET dictionary names its key comparer. It is written for other readers, and ignored on reading.</summary>
sealed class Comparer(Kind key)
    : Shared<object>(
        Kinds.Generic($"System.Collections.Generic.{(key.Library == Library.Game ? "Enum" : "Generic")}EqualityComparer`1", key),
        Library.System
    )
{
    protected override Description Description => field ??= new(Name, Library, []);

    protected override void WriteMembers(GraphWriter to, object value) { }

    protected override object Build(Stored stored) => this;
}

/// <summary>A record of the game.</summary>
sealed class Record<T>() : Shared<T>(typeof(T).Name, Library.Game)
    where T : class, IStored, new()
{
    protected override Description Description => field ??= Describe();

    static Description Describe()
    {
        var names = new Names();
        new T().Members(names);
        return new(typeof(T).Name, Library.Game, [.. names.Found]);
    }

    protected override void WriteMembers(GraphWriter to, T value) => value.Members(new Writing(to));

    protected override T Build(Stored stored)
    {
        var record = new T();
        record.Members(new Reading(stored));
        return record;
    }

    sealed class Names : IMembers
    {
        public List<(string, Kind)> Found { get; } = [];

        public void Next<M>(ref M member, string name) => Found.Add((name, Kinds.Of<M>()));
    }

    sealed class Writing(GraphWriter to) : IMembers
    {
        public void Next<M>(ref M member, string name) => Kinds.Of<M>().Write(to, member);
    }

    sealed class Reading(Stored stored) : IMembers
    {
        /// <summary>
        /// A number or flag that an older file lacks keeps the value of a new record. A text or a collection becomes null, so that
        /// <see cref="SaveFile.Renew"/> can see that it was missing.
        /// </summary>
        public void Next<M>(ref M member, string name)
        {
            if (stored.Has(name))
                member = stored.Get(name, Kinds.Of<M>());
            else if (default(M) is null)
                member = default!;
        }
    }
}
