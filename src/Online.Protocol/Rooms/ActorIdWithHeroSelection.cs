using System.Buffers.Binary;

namespace Faceoff.Online.Protocol.Rooms;

/// <summary>
/// A player's entry in the seat list. The master client stores the list in the room's properties, and the service chooses the next master client from it.
/// </summary>
/// <param name="actorId">A human's number in the room, or a bot's id.</param>
/// <param name="heroIndex">The player's approved hero; 255 for none.</param>
/// <param name="isLateJoin">Whether the player has joined during the game and waits for a seat.</param>
public readonly record struct ActorIdWithHeroSelection(int actorId, byte heroIndex, bool isLateJoin)
{
    private const int EntryLength = 6;

    public static byte[] Write(ActorIdWithHeroSelection[] list)
    {
        var bytes = new byte[sizeof(int) + (list.Length * EntryLength)];
        BinaryPrimitives.WriteInt32LittleEndian(bytes, list.Length);
        for (var i = 0; i < list.Length; i++)
        {
            var entry = bytes.AsSpan(sizeof(int) + (i * EntryLength));
            BinaryPrimitives.WriteInt32LittleEndian(entry, list[i].actorId);
            entry[4] = list[i].heroIndex;
            entry[5] = list[i].isLateJoin ? (byte)1 : (byte)0;
        }

        return bytes;
    }

    /// <param name="property">The room's property with the seat list. Any other value counts as an empty list.</param>
    public static ActorIdWithHeroSelection[] Read(object? property)
    {
        if (property is not byte[] { Length: >= sizeof(int) } bytes) return [];
        var count = BinaryPrimitives.ReadInt32LittleEndian(bytes);
        if (bytes.Length != sizeof(int) + ((long)count * EntryLength)) return [];
        var list = new ActorIdWithHeroSelection[count];
        for (var i = 0; i < count; i++)
        {
            var entry = bytes.AsSpan(sizeof(int) + (i * EntryLength));
            list[i] = new(BinaryPrimitives.ReadInt32LittleEndian(entry), entry[4], entry[5] != 0);
        }

        return list;
    }
}
