namespace Faceoff.Bench.Sound;

/// <summary>Writes down what is heard, in 32-bit floating point, so that what is too loud is kept as well.</summary>
internal sealed class SoundTrack : IDisposable
{
    private const int Head = 44;

    private readonly BinaryWriter writer;

    public SoundTrack(string file)
    {
        writer = new(File.Create(file));
        writer.Write(new byte[Head]);
    }

    public void Add(float[] samples)
    {
        foreach (var sample in samples) writer.Write(sample);
    }

    public void Dispose()
    {
        var bytes = (uint)(writer.BaseStream.Length - Head);
        writer.Seek(0, SeekOrigin.Begin);
        writer.Write("RIFF"u8);
        writer.Write(Head - 8 + bytes);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)3);
        writer.Write((short)2);
        writer.Write(Mixer.Rate);
        writer.Write(Mixer.Rate * 8);
        writer.Write((short)8);
        writer.Write((short)32);
        writer.Write("data"u8);
        writer.Write(bytes);
        writer.Dispose();
    }
}
