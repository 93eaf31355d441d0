using System.Buffers;
using MessagePack;

namespace Faceoff.Online.Protocol.Rooms;

/// <summary>
/// The values that events and properties of a room can hold, and their format in a message. A value arrives with the type that was sent:
/// null, bool, byte, int, long, float, string, arrays of byte, int, float, string and int[], and tables of all these by name.
/// </summary>
public static class RoomValue
{
    /// <summary>How many levels deep tables of values can be nested in one another, including the outermost.</summary>
    public const int MaxNesting = 4;

    /// <summary>Returns how many bytes a dictionary takes up in a message.</summary>
    public static int LengthOf(IReadOnlyDictionary<string, object?> table)
    {
        var buffer = new ArrayBufferWriter<byte>();
        var writer = new MessagePackWriter(buffer);
        WriteTable(ref writer, table);
        writer.Flush();
        return buffer.WrittenCount;
    }

    /// <summary>Returns a value's size in memory, in bytes. It can be fifty times as large as in a message.</summary>
    public static long SizeOf(object? value) => value switch
    {
        null => 0,
        string text => 32 + (2L * text.Length),
        byte[] bytes => 24 + bytes.LongLength,
        int[] or float[] => 24 + (4L * ((Array)value).Length),
        string[] texts => 24 + texts.Sum(static text => 8 + SizeOf(text)),
        int[][] rows => 24 + rows.Sum(static row => 8 + SizeOf(row)),
        // Count 56 bytes for an entry of 28, as a dictionary reserves up to twice what it needs.
        IReadOnlyDictionary<string, object?> table => 80 + table.Sum(static entry => 56 + SizeOf(entry.Key) + SizeOf(entry.Value)),
        _ => 24,
    };

    /// <param name="depth">The value's nesting level: 1 outside any dictionary, 2 in a dictionary, 3 in a dictionary inside another.</param>
    /// <exception cref="ArgumentException">The value has a type that rooms don't know, or dictionaries are nested too deeply.</exception>
    internal static void Write(ref MessagePackWriter to, object? value, int depth = 1)
    {
        switch (value)
        {
            case null:
                Tag(ref to, RoomValueKind.None);
                break;
            case bool flag:
                Tag(ref to, RoomValueKind.Bool);
                to.Write(flag);
                break;
            case byte number:
                Tag(ref to, RoomValueKind.Byte);
                to.Write(number);
                break;
            case int number:
                Tag(ref to, RoomValueKind.Int32);
                to.Write(number);
                break;
            case long number:
                Tag(ref to, RoomValueKind.Int64);
                to.Write(number);
                break;
            case float number:
                Tag(ref to, RoomValueKind.Float32);
                to.Write(number);
                break;
            case string text:
                Tag(ref to, RoomValueKind.String);
                to.Write(text);
                break;
            // Check the exact type: in a type test, an sbyte[] also counts as a byte[], and a uint[] as an int[].
            case byte[] bytes when value.GetType() == typeof(byte[]):
                Tag(ref to, RoomValueKind.Bytes);
                to.Write(bytes);
                break;
            case int[] numbers when value.GetType() == typeof(int[]):
                Tag(ref to, RoomValueKind.Int32Array);
                Write(ref to, numbers);
                break;
            case float[] numbers:
                Tag(ref to, RoomValueKind.Float32Array);
                to.WriteArrayHeader(numbers.Length);
                foreach (var number in numbers) to.Write(number);
                break;
            case string[] texts:
                Tag(ref to, RoomValueKind.StringArray);
                WriteStringArray(ref to, texts);
                break;
            case int[][] rows:
                Tag(ref to, RoomValueKind.Int32Arrays);
                to.WriteArrayHeader(rows.Length);
                foreach (var row in rows) Write(ref to, row);
                break;
            case IReadOnlyDictionary<string, object?> table:
                Tag(ref to, RoomValueKind.Table);
                WriteTable(ref to, table, depth);
                break;
            default:
                throw new ArgumentException($"A room carries no {value.GetType()}.", nameof(value));
        }
    }

    private static void Tag(ref MessagePackWriter to, RoomValueKind kind) => to.Write((byte)kind);

    private static void Write(ref MessagePackWriter to, int[] numbers)
    {
        to.WriteArrayHeader(numbers.Length);
        foreach (var number in numbers) to.Write(number);
    }

    internal static void WriteStringArray(ref MessagePackWriter to, string[] texts)
    {
        to.WriteArrayHeader(texts.Length);
        foreach (var text in texts) to.Write(text ?? throw new ArgumentException("A list of texts holds none that is null.", nameof(texts)));
    }

    internal static void WriteTable(ref MessagePackWriter to, IReadOnlyDictionary<string, object?> table, int depth = 1)
    {
        if (depth > MaxNesting) throw new ArgumentException($"Tables are nested more than {MaxNesting} deep.", nameof(table));
        to.WriteMapHeader(table.Count);
        foreach (var (key, value) in table)
        {
            to.Write(key);
            Write(ref to, value, depth + 1);
        }
    }

    /// <exception cref="MessagePackSerializationException">The bytes are malformed.</exception>
    internal static object? Read(ref MessagePackReader from, int depth = 1) => (RoomValueKind)from.ReadByte() switch
    {
        RoomValueKind.None => null,
        RoomValueKind.Bool => from.ReadBoolean(),
        RoomValueKind.Byte => from.ReadByte(),
        RoomValueKind.Int32 => from.ReadInt32(),
        RoomValueKind.Int64 => from.ReadInt64(),
        RoomValueKind.Float32 => from.ReadSingle(),
        RoomValueKind.String => ReadString(ref from),
        RoomValueKind.Bytes => (from.ReadBytes() ?? throw Malformed("bytes are missing")).ToArray(),
        RoomValueKind.Int32Array => ReadInt32Array(ref from),
        RoomValueKind.Float32Array => ReadFloat32Array(ref from),
        RoomValueKind.StringArray => ReadStringArray(ref from),
        RoomValueKind.Int32Arrays => ReadInt32Arrays(ref from),
        RoomValueKind.Table => ReadTable(ref from, depth),
        var kind => throw Malformed($"there is no kind {kind}"),
    };

    private static int[] ReadInt32Array(ref MessagePackReader from)
    {
        var numbers = new int[from.ReadArrayHeader()];
        for (var i = 0; i < numbers.Length; i++) numbers[i] = from.ReadInt32();
        return numbers;
    }

    private static float[] ReadFloat32Array(ref MessagePackReader from)
    {
        var numbers = new float[from.ReadArrayHeader()];
        for (var i = 0; i < numbers.Length; i++) numbers[i] = from.ReadSingle();
        return numbers;
    }

    internal static string[] ReadStringArray(ref MessagePackReader from)
    {
        var texts = new string[from.ReadArrayHeader()];
        for (var i = 0; i < texts.Length; i++) texts[i] = ReadString(ref from);
        return texts;
    }

    private static int[][] ReadInt32Arrays(ref MessagePackReader from)
    {
        var rows = new int[from.ReadArrayHeader()][];
        for (var i = 0; i < rows.Length; i++) rows[i] = ReadInt32Array(ref from);
        return rows;
    }

    internal static string ReadString(ref MessagePackReader from) => from.ReadString() ?? throw Malformed("a text is missing");

    internal static Dictionary<string, object?> ReadTable(ref MessagePackReader from, int depth = 1)
    {
        if (depth > MaxNesting) throw Malformed("tables are nested too deeply");
        var count = from.ReadMapHeader();
        if (count < 0) throw Malformed("a table has no such size");
        // Don't reserve memory for all entries in advance: the sender can claim any number.
        var table = new Dictionary<string, object?>();
        for (var i = 0; i < count; i++)
        {
            var key = ReadString(ref from);
            if (!table.TryAdd(key, Read(ref from, depth + 1))) throw Malformed("a name stands twice in a table");
        }

        return table;
    }

    private static MessagePackSerializationException Malformed(string reason) => new($"Not a room value: {reason}.");
}
