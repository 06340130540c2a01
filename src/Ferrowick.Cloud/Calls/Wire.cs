using System.Numerics;

namespace Ferrowick.Cloud;

/// <summary>
/// Calls, answers and values as bytes, on the line and in the store. A value keeps its kind: a whole 2 and a 2.0 stay apart.
/// Whatever cannot be read raises an <see cref="InvalidDataException"/>.
/// </summary>
public static class Wire
{
    /// <summary>Room for any number. Without it each stream would take 256 bytes, also for the 100,000 places of a board.</summary>
    const int FirstCapacity = 16;

    enum Kind : byte
    {
        Nothing,
        Truth,
        Whole,
        Number,
        Text,
        Bytes,
        Stamp,
    }

    public static byte[] Pack(Call call) =>
        Pack(writer =>
        {
            writer.Write((byte)call.Step);
            writer.Write(call.Query != null);
            if (call.Query != null)
                writer.WriteQuery(call.Query);
            writer.Write7BitEncodedInt(call.Writes.Count);
            foreach (var write in call.Writes)
            {
                writer.Write(write.Path);
                writer.WriteLeaves(write.Leaves);
            }
            writer.Write(call.Code);
        });

    public static Call UnpackCall(byte[] bytes) =>
        Unpack(
            bytes,
            reader => new Call((Step)reader.ReadByte())
            {
                Query = reader.ReadBoolean() ? reader.ReadQuery() : null,
                Writes = reader.ReadList(() => new Write(reader.ReadString(), reader.ReadLeaves())),
                Code = reader.ReadString(),
            }
        );

    public static byte[] Pack(Answer answer) =>
        Pack(writer =>
        {
            writer.Write((byte)answer.Outcome);
            writer.WriteLeaves(answer.Leaves);
        });

    public static Answer UnpackAnswer(byte[] bytes) => Unpack(bytes, reader => new Answer((Outcome)reader.ReadByte(), reader.ReadLeaves()));

    public static byte[] Pack(Topic topic) =>
        Pack(writer =>
        {
            writer.WriteQuery(topic.Query);
            writer.Write(topic.ForNew);
        });

    public static Topic UnpackTopic(byte[] bytes) => Unpack(bytes, reader => new Topic(reader.ReadQuery(), reader.ReadBoolean()));

    internal static byte[] Pack(IReadOnlyList<Leaf> leaves) => Pack(writer => writer.WriteLeaves(leaves));

    internal static List<Leaf> UnpackLeaves(byte[] bytes) => Unpack(bytes, ReadLeaves);

    /// <summary>A file gets exactly the room that it needs, because it may be large and would be copied again otherwise.</summary>
    internal static byte[] PackValue(object value) =>
        Pack(writer => writer.WriteValue(value), value is byte[] file ? BytesBefore(file) + file.Length : FirstCapacity);

    /// <summary>The kind, and the length with seven bits in each byte.</summary>
    static int BytesBefore(byte[] file) => 2 + BitOperations.Log2((uint)file.Length) / 7;

    internal static object UnpackValue(byte[] bytes) => Unpack(bytes, ReadPresentValue);

    static byte[] Pack(Action<BinaryWriter> write, int capacity = FirstCapacity)
    {
        using var stream = new MemoryStream(capacity);
        using var writer = new BinaryWriter(stream);
        write(writer);
        return stream.Length == stream.Capacity ? stream.GetBuffer() : stream.ToArray();
    }

    static T Unpack<T>(byte[] bytes, Func<BinaryReader, T> read)
    {
        try
        {
            using var reader = new BinaryReader(new MemoryStream(bytes));
            return read(reader);
        }
        catch (Exception error) when (error is IOException or FormatException or InvalidCastException or OverflowException)
        {
            throw new InvalidDataException("The bytes are malformed.", error);
        }
    }

    static void WriteQuery(this BinaryWriter writer, Query query)
    {
        writer.Write(query.Path);
        writer.Write(query.ByValue);
        writer.WriteValue(query.ByChild);
        // A page has no lowest number, so its key takes that place. Programs that know no pages understand all other queries.
        writer.WriteValue(query.After ?? (object?)query.From);
        writer.WriteValue(query.To);
        writer.WriteValue((long?)query.First);
        writer.WriteValue((long?)query.Last);
    }

    static Query ReadQuery(this BinaryReader reader)
    {
        var query = new Query(reader.ReadString()) { ByValue = reader.ReadBoolean(), ByChild = (string?)reader.ReadValue() };
        var beginning = reader.ReadValue();
        return query with
        {
            After = beginning as string,
            From = beginning is string ? null : (double?)beginning,
            To = (double?)reader.ReadValue(),
            First = checked((int?)(long?)reader.ReadValue()),
            Last = checked((int?)(long?)reader.ReadValue()),
        };
    }

    static void WriteLeaves(this BinaryWriter writer, IReadOnlyList<Leaf> leaves)
    {
        writer.Write7BitEncodedInt(leaves.Count);
        foreach (var (path, value) in leaves)
        {
            writer.Write(path);
            writer.WriteValue(value);
        }
    }

    static List<Leaf> ReadLeaves(this BinaryReader reader) =>
        reader.ReadList(() => new Leaf(reader.ReadString(), reader.ReadPresentValue()));

    static void WriteValue(this BinaryWriter writer, object? value)
    {
        switch (value)
        {
            case null:
                writer.Write((byte)Kind.Nothing);
                break;
            case bool truth:
                writer.Write((byte)Kind.Truth);
                writer.Write(truth);
                break;
            case long whole:
                writer.Write((byte)Kind.Whole);
                writer.Write7BitEncodedInt64(whole);
                break;
            case double number:
                writer.Write((byte)Kind.Number);
                writer.Write(number);
                break;
            case string text:
                writer.Write((byte)Kind.Text);
                writer.Write(text);
                break;
            case byte[] bytes:
                writer.Write((byte)Kind.Bytes);
                writer.Write7BitEncodedInt(bytes.Length);
                writer.Write(bytes);
                break;
            case ServerTime:
                writer.Write((byte)Kind.Stamp);
                break;
            default:
                throw new ArgumentException($"A {value.GetType().Name} cannot be packed.");
        }
    }

    static object? ReadValue(this BinaryReader reader) =>
        (Kind)reader.ReadByte() switch
        {
            Kind.Nothing => null,
            Kind.Truth => reader.ReadBoolean(),
            Kind.Whole => reader.Read7BitEncodedInt64(),
            Kind.Number => reader.ReadDouble(),
            Kind.Text => reader.ReadString(),
            Kind.Bytes => reader.ReadBytes(reader.ReadCount()),
            Kind.Stamp => ServerTime.Stamp,
            _ => throw new FormatException("There is no such kind of value."),
        };

    static object ReadPresentValue(this BinaryReader reader) => reader.ReadValue() ?? throw new FormatException("A value is missing.");

    static List<T> ReadList<T>(this BinaryReader reader, Func<T> read) => [.. Enumerable.Range(0, reader.ReadCount()).Select(_ => read())];

    /// <summary>
    /// Rejects a count greater than the number of bytes left, so that a short message cannot make us allocate much memory.
    /// </summary>
    static int ReadCount(this BinaryReader reader)
    {
        var count = reader.Read7BitEncodedInt();
        return count >= 0 && count <= reader.BaseStream.Length - reader.BaseStream.Position ? count : throw new EndOfStreamException();
    }
}
