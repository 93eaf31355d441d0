using System.Buffers.Binary;

namespace Faceoff.Sounds.Synth;

/// <summary>Short clips: one channel, 16 bits, ready to play without decoding.</summary>
public static class WavFile
{
    /// <summary>The highest frequency, in hertz, in clips with only every second sample.</summary>
    public const double HalfTop = 9000;

    /// <param name="file">Its full name.</param>
    /// <param name="wave">The clip.</param>
    /// <param name="half">Whether to store only every second sample. This is enough for frequencies up to <see cref="HalfTop"/>.</param>
    public static void Write(string file, Wave wave, bool half)
    {
        var step = half ? 2 : 1;
        var bytes = (wave.Samples.Length + step - 1) / step * 2;
        using var writer = new BinaryWriter(File.Create(file));
        writer.Write("RIFF"u8);
        writer.Write(36 + bytes);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(Wave.Rate / step);
        writer.Write(Wave.Rate / step * 2);
        writer.Write((short)2);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(bytes);
        for (var i = 0; i < wave.Samples.Length; i += step) writer.Write((short)Math.Round(wave.Samples[i] * short.MaxValue));
    }

    /// <summary>Reads a file of one channel, 16 bits and <see cref="Wave.Rate"/>.</summary>
    public static Wave Read(string file)
    {
        var bytes = File.ReadAllBytes(file).AsSpan();
        var data = bytes[(bytes.IndexOf("data"u8) + 8)..];
        var samples = new float[data.Length / 2];
        for (var i = 0; i < samples.Length; i++) samples[i] = BinaryPrimitives.ReadInt16LittleEndian(data[(2 * i)..]) / (float)short.MaxValue;
        return new(samples);
    }
}
