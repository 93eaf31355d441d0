namespace Faceoff.GameCore.Multiplayer;

/// <summary>One entry of the list of who sits at the table.</summary>
/// <param name="actorId">A human's number in the room, or a bot's id.</param>
/// <param name="heroIndex">The approved hero; 255 before that.</param>
/// <param name="isLateJoin">Has come during the game and waits for a seat.</param>
public readonly record struct ActorIdWithHeroSelection(int actorId, byte heroIndex, bool isLateJoin)
{
    private const int EntryLength = 6;

    public static byte[] Write(ActorIdWithHeroSelection[] list) => StateWriter.ToBytes(writer =>
    {
        writer.Write(list.Length);
        foreach (var entry in list)
        {
            writer.Write(entry.actorId);
            writer.Write(entry.heroIndex);
            writer.Write(entry.isLateJoin);
        }
    });

    /// <exception cref="InvalidDataException">The bytes are no such list.</exception>
    public static ActorIdWithHeroSelection[] Read(byte[] bytes)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes, writable: false));
        var count = bytes.Length < sizeof(int) ? -1 : reader.ReadInt32();
        if (bytes.Length != sizeof(int) + ((long)count * EntryLength)) throw new InvalidDataException($"No list of seats has {bytes.Length} bytes");
        var list = new ActorIdWithHeroSelection[count];
        for (var i = 0; i < list.Length; i++) list[i] = new(reader.ReadInt32(), HeroOf(reader.ReadByte()), reader.ReadBoolean());
        return list;
    }

    /// <summary>Whatever else a master client writes is no hero.</summary>
    private static byte HeroOf(byte written) => written < (byte)Hero.MAX ? written : (byte)Hero.UNKNOWN;
}
