using System.Text;

namespace Holdem;

/// <summary>Reads a table state that another client has sent. Throws an <see cref="InvalidDataException"/> for values that no table can have.</summary>
internal sealed class StateReader(byte[] bytes) : BinaryReader(new MemoryStream(bytes, writable: false), new UTF8Encoding(false, throwOnInvalidBytes: true))
{
    /// <summary>Whether reading has failed because of invalid data, and not because of a fault in this program.</summary>
    public static bool IsRefusal(Exception exception) => exception is InvalidDataException or IOException or FormatException or ArgumentException;

    /// <summary>Reads a number, which must lie between two limits, both included.</summary>
    public int Int(int least, int most) => InRange(ReadInt32(), least, most);

    public byte Byte(int least, int most) => (byte)InRange(ReadByte(), least, most);

    /// <summary>Reads a number of chips, which can't be negative.</summary>
    public int Chips() => Int(0, int.MaxValue);

    /// <summary>Reads a list that begins with its length.</summary>
    public T[] List<T>(Func<StateReader, T> read, int most = byte.MaxValue) => Items(Byte(0, most), read);

    public T[] Items<T>(int count, Func<StateReader, T> read)
    {
        var items = new T[count];
        for (var i = 0; i < count; i++) items[i] = read(this);
        return items;
    }

    public byte[] Kinds(int count)
    {
        var kinds = ReadBytes(count);
        Require(kinds.Length == count && Array.TrueForAll(kinds, static kind => kind < (byte)CardType.MAX), "kinds of action cards");
        return kinds;
    }

    public bool IsAtEnd => BaseStream.Position == BaseStream.Length;

    public void Require(bool condition, string what)
    {
        if (!condition) throw new InvalidDataException($"No table has such a thing at byte {BaseStream.Position}: {what}");
    }

    private int InRange(int value, int least, int most)
    {
        Require(value >= least && value <= most, $"{value} is not between {least} and {most}");
        return value;
    }
}
