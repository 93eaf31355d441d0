namespace Faceoff.GameCore.Multiplayer;

/// <summary>A player's move as the master client announces it, approved or refused.</summary>
/// <param name="ActorId">The player who makes the move.</param>
/// <param name="Action">The move.</param>
public readonly record struct PlayerActionMessage(int ActorId, PlayerActionCommand Action)
{
    public byte[] ToBytes() => StateWriter.ToBytes(Write);

    /// <returns>The player's move; null if the content can't be read as one.</returns>
    public static PlayerActionMessage? TryRead(object? content)
    {
        if (content is not byte[] bytes) return null;
        try
        {
            using var reader = new BinaryReader(new MemoryStream(bytes, writable: false));
            return new(reader.ReadInt32(), reader.ReadString());
        }
        catch (Exception exception) when (exception is IOException or FormatException)
        {
            return null;
        }
    }

    private void Write(BinaryWriter writer)
    {
        writer.Write(ActorId);
        writer.Write(Action.Text);
    }
}
