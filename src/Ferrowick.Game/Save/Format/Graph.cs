using System.Diagnostics.CodeAnalysis;
using System.Formats.Nrbf;
using System.Text;
using RecordType = System.Formats.Nrbf.SerializationRecordType;

namespace Ferrowick.Format;

enum Library
{
    System,
    Game,
    Numerics,
}

/// <summary>The name and the members of a class, as the file describes them.</summary>
sealed record Description(string Name, Library Library, (string Name, Kind Kind)[] Members)
{
    readonly string plain = Plain(Name);

    static string Plain(string name) => name.Split('[')[0];

    /// <summary>Other builds may keep their types in other libraries, so only the name counts.</summary>
    public bool Is(object? stored, [NotNullWhen(true)] out ClassRecord? record) =>
        (record = stored as ClassRecord) is not null && Plain(record.TypeName.FullName) == plain;
}

/// <summary>
/// Writes a record and all that it holds as one MS-NRBF graph. A class is described where it first occurs, and an object that is referred
/// to is written after the one that refers to it.
/// </summary>
sealed class GraphWriter
{
    const int Root = 1;
    const int FirstLibrary = 2;

    readonly Dictionary<object, int> known = new(ReferenceEqualityComparer.Instance);
    readonly Dictionary<Description, int> described = new(ReferenceEqualityComparer.Instance);
    readonly Queue<(Action<int> Write, int Id)> waiting = [];
    int lastId = Id(Library.Numerics);

    public BinaryWriter Out { get; }

    // This encoding replaces a lone surrogate in a name. The writer's default one would throw, and the save would fail.
    GraphWriter(Stream to) => Out = new(to, Encoding.UTF8, leaveOpen: true);

    public static void Write<T>(Stream to, T root)
        where T : class
    {
        var graph = new GraphWriter(to);
        graph.Header();
        foreach (var library in (ReadOnlySpan<Library>)[Library.Game, Library.Numerics])
        {
            graph.Begin(RecordType.BinaryLibrary);
            graph.Out.Write(Id(library));
            graph.Out.Write(Named(library));
        }
        ((Shared<T>)Kinds.Of<T>()).WriteObject(graph, Root, root);
        while (graph.waiting.TryDequeue(out var next))
            next.Write(next.Id);
        graph.Begin(RecordType.MessageEnd);
        graph.Out.Flush();
    }

    void Header()
    {
        const int noHeaders = -1;
        const int majorVersion = 1;
        const int minorVersion = 0;
        Begin(RecordType.SerializedStreamHeader);
        Out.Write(Root);
        Out.Write(noHeaders);
        Out.Write(majorVersion);
        Out.Write(minorVersion);
    }

    void Begin(RecordType record) => Out.Write((byte)record);

    public static string Named(Library library) =>
        library switch
        {
            Library.System => "mscorlib, Version=4.0.0.0, Culture=neutral, PublicKeyToken=b77a5c561934e089",
            Library.Numerics => "System.Numerics, Version=4.0.0.0, Culture=neutral, PublicKeyToken=b77a5c561934e089",
            _ => "Ferrowick",
        };

    static int Id(Library library) => FirstLibrary + (int)library;

    public int NewId() => ++lastId;

    public void Text(string? value)
    {
        if (value is null)
        {
            Begin(RecordType.ObjectNull);
            return;
        }
        Begin(RecordType.BinaryObjectString);
        Out.Write(NewId());
        Out.Write(value);
    }

    public void Typed(byte code)
    {
        Begin(RecordType.MemberPrimitiveTyped);
        Out.Write(code);
    }

    public void Refer(object? value, Action<int> write)
    {
        if (value is null)
        {
            Begin(RecordType.ObjectNull);
            return;
        }
        if (!known.TryGetValue(value, out var id))
        {
            id = known[value] = NewId();
            waiting.Enqueue((write, id));
        }
        Begin(RecordType.MemberReference);
        Out.Write(id);
    }

    /// <summary>Writes the start of an object. The caller writes its members.</summary>
    public void Class(Description description, int id)
    {
        if (described.TryGetValue(description, out var like))
        {
            Begin(RecordType.ClassWithId);
            Out.Write(id);
            Out.Write(like);
            return;
        }
        described[description] = id;
        Begin(description.Library == Library.System ? RecordType.SystemClassWithMembersAndTypes : RecordType.ClassWithMembersAndTypes);
        Out.Write(id);
        Out.Write(description.Name);
        Out.Write(description.Members.Length);
        foreach (var (name, _) in description.Members)
            Out.Write(name);
        foreach (var (_, kind) in description.Members)
            Out.Write((byte)kind.Form);
        foreach (var (_, kind) in description.Members)
            Detail(kind);
        if (description.Library != Library.System)
            Out.Write(Id(description.Library));
    }

    /// <summary>Writes the start of an array. The caller writes its items.</summary>
    public void Array(Kind item, int id, int length)
    {
        Begin(
            item.Form switch
            {
                Form.Plain => RecordType.ArraySinglePrimitive,
                Form.Anything => RecordType.ArraySingleObject,
                Form.Text => RecordType.ArraySingleString,
                _ => RecordType.BinaryArray,
            }
        );
        Out.Write(id);
        if (item.Form is Form.Plain or Form.Anything or Form.Text)
            Out.Write(length);
        else
        {
            const byte singleDimensional = 0;
            const int rank = 1;
            Out.Write(singleDimensional);
            Out.Write(rank);
            Out.Write(length);
            Out.Write((byte)item.Form);
        }
        Detail(item);
    }

    void Detail(Kind kind)
    {
        if (kind.Form is Form.Plain or Form.Plains)
            Out.Write(kind.Code);
        if (kind.Form is Form.Class or Form.SystemClass)
            Out.Write(kind.Name);
        if (kind.Form is Form.Class)
            Out.Write(Id(kind.Library));
    }
}

/// <summary>The state of reading one file: the objects built so far, and how many items they hold.</summary>
sealed class GraphReader
{
    /// <summary>A few forged bytes can claim an array of two billion nulls. A late game has some ten thousand items in all.</summary>
    const int MostItems = 1_000_000;

    long items;

    /// <summary>Counts the items of one more array against the budget of the whole file.</summary>
    public void Spend(int length)
    {
        items += length;
        if (items > MostItems)
            throw new InvalidDataException("The file holds more items than any save.");
    }

    public Dictionary<SerializationRecordId, object> Built { get; } = [];

    public static T Read<T>(Stream from)
        where T : class => Kinds.Of<T>().Read(new(), NrbfDecoder.Decode(from)) ?? throw new FormatException("The file holds no record.");
}

/// <summary>An object as the decoder has read it from a file.</summary>
readonly record struct Stored(GraphReader From, ClassRecord Record)
{
    public bool Has(string name) => Record.HasMember(name);

    public T Get<T>(string name, Kind<T> kind) => kind.Read(From, Record.HasMember(name) ? Record.GetRawValue(name) : null);
}
