namespace Holdem;

/// <summary>Writes data that other clients read with a <see cref="StateReader"/>.</summary>
internal static class StateWriter
{
    public static byte[] ToBytes(Action<BinaryWriter> write)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        write(writer);
        return stream.ToArray();
    }
}
