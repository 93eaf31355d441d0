namespace Faceoff.Online.Protocol.Rooms;

/// <summary>The types of a <see cref="RoomValue"/>, with their numbers in messages. Add new numbers, but never change one: older games use them, too.</summary>
public enum RoomValueKind : byte
{
    None = 0,
    Bool = 1,
    Byte = 2,
    Int32 = 3,
    Int64 = 4,
    Float32 = 5,
    String = 6,
    Bytes = 7,
    Int32Array = 8,
    Float32Array = 9,
    StringArray = 10,
    Int32Arrays = 11,
    Table = 12,
}
