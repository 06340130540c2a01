using System.Diagnostics.CodeAnalysis;
using System.Formats.Nrbf;
using System.Text;

namespace Ferrowick.Format;

enum Library
{
    System,
    Game,
    Numerics,
}

/// <summary>The name and the members of a class as a file tells them.</summary>
sealed record Description(string Name, Library Library, (string Name, Kind Kind)[] Members)
{
    readonly string plain = Plain(Name);

    static string Plain(string name) => name.Split('[')[0];

    /// <summary>Other builds may keep their types in other libraries, so only the name counts.</summary>
    public bool Is(object? stored, [NotNullWhen(true)] out ClassRecord? record) =>
        (record = stored as ClassRecord) is not null && Plain(record.TypeName.FullName) == plain;
}

/// <summary>Writes a record and all it holds as one MS-NRBF graph. A class tells its members when it first comes; what others refer to stands behind them.</summary>
sealed class GraphWriter
{
    const int Root = 1,
        FirstLibrary = 2;

    readonly Dictionary<object, int> known = new(ReferenceEqualityComparer.Instance);
    readonly Dictionary<Description, int> described = new(ReferenceEqualityComparer.Instance);
    readonly Queue<(Action<int> Write, int Id)> waiting = [];
    int lastId = FirstLibrary + 2;

    public BinaryWriter Out { get; }

    GraphWriter(Stream to) => Out = new(to, Encoding.UTF8, leaveOpen: true); // this encoding forgives half a sign in a name; the writer's own would refuse to save it

    public static void Write<T>(Stream to, T root)
        where T : class
    {
        var graph = new GraphWriter(to);
        graph.Out.Write([0, Root, 0, 0, 0, 0xff, 0xff, 0xff, 0xff, 1, 0, 0, 0, 0, 0, 0, 0]); // the header: where it begins, no call, version 1.0
        foreach (var library in (ReadOnlySpan<Library>)[Library.Game, Library.Numerics])
        {
            graph.Out.Write((byte)12);
            graph.Out.Write(Id(library));
            graph.Out.Write(Named(library));
        }
        ((Shared<T>)Kinds.Of<T>()).WriteObject(graph, Root, root);
        while (graph.waiting.TryDequeue(out var next))
            next.Write(next.Id);
        graph.Out.Write((byte)11);
        graph.Out.Flush();
    }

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
            Out.Write((byte)10);
            return;
        }
        Out.Write((byte)6);
        Out.Write(NewId());
        Out.Write(value);
    }

    public void Typed(byte code)
    {
        Out.Write((byte)8);
        Out.Write(code);
    }

    public void Refer(object? value, Action<int> write)
    {
        if (value is null)
        {
            Out.Write((byte)10);
            return;
        }
        if (!known.TryGetValue(value, out var id))
        {
            id = known[value] = NewId();
            waiting.Enqueue((write, id));
        }
        Out.Write((byte)9);
        Out.Write(id);
    }

    /// <summary>The head of a class; its members follow.</summary>
    public void Class(Description description, int id)
    {
        if (described.TryGetValue(description, out var like))
        {
            Out.Write((byte)1);
            Out.Write(id);
            Out.Write(like);
            return;
        }
        described[description] = id;
        Out.Write((byte)(description.Library == Library.System ? 4 : 5));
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

    /// <summary>The head of a row; its items follow.</summary>
    public void Array(Kind item, int id, int length)
    {
        Out.Write(
            (byte)(
                item.Form switch
                {
                    Form.Plain => 15,
                    Form.Anything => 16,
                    Form.Text => 17,
                    _ => 7,
                }
            )
        );
        Out.Write(id);
        if (item.Form is Form.Plain or Form.Anything or Form.Text)
            Out.Write(length);
        else
        {
            Out.Write((byte)0);
            Out.Write(1);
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

/// <summary>What was built from a file so far.</summary>
sealed class GraphReader
{
    /// <summary>A few bytes can claim two thousand million empty places. A late game has some ten thousand items in all.</summary>
    const int MostItems = 1_000_000;

    long items;

    /// <summary>Counts the items of one more row against the budget of the whole file.</summary>
    public void Spend(int length)
    {
        items += length;
        if (items > MostItems)
            throw new InvalidDataException("It holds more than any save.");
    }

    public Dictionary<SerializationRecordId, object> Built { get; } = [];

    public static T Read<T>(Stream from)
        where T : class => Kinds.Of<T>().Read(new(), NrbfDecoder.Decode(from)) ?? throw new FormatException("Nothing is stored there.");
}

/// <summary>A class as it lies in a file.</summary>
readonly record struct Stored(GraphReader From, ClassRecord Record)
{
    public bool Has(string name) => Record.HasMember(name);

    public T Get<T>(string name, Kind<T> kind) => kind.Read(From, Record.HasMember(name) ? Record.GetRawValue(name) : null);
}
