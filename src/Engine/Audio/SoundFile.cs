using System.Buffers.Binary;

namespace Faceoff.Engine.Audio;

/// <summary>Finds out the length of a sound file without decoding the file.</summary>
internal static class SoundFile
{
    /// <summary>Returns the length of a sound file in seconds.</summary>
    /// <exception cref="InvalidDataException">The file is neither a WAV nor an OGG Vorbis file, or it is damaged.</exception>
    public static float LengthOf(string file)
    {
        using var stream = File.OpenRead(file);
        Span<byte> start = stackalloc byte[4];
        stream.ReadExactly(start);
        var seconds = start.SequenceEqual("RIFF"u8) ? WavLength(stream) : start.SequenceEqual("OggS"u8) ? OggLength(stream) : double.NaN;
        return seconds is > 0 and < 24 * 3600 ? (float)seconds : throw new InvalidDataException($"{file} is no playable WAV or OGG file");
    }

    private static double WavLength(Stream stream)
    {
        Span<byte> head = stackalloc byte[8];
        Span<byte> format = stackalloc byte[16];
        stream.Position = 12;
        var bytesPerSecond = 0u;
        while (stream.ReadAtLeast(head, head.Length, throwOnEndOfStream: false) == head.Length)
        {
            var size = BinaryPrimitives.ReadUInt32LittleEndian(head[4..]);
            if (head[..4].SequenceEqual("data"u8)) return (double)Math.Min(size, stream.Length - stream.Position) / bytesPerSecond;
            var next = stream.Position + size + size % 2;
            if (head[..4].SequenceEqual("fmt "u8))
            {
                stream.ReadExactly(format);
                bytesPerSecond = BinaryPrimitives.ReadUInt32LittleEndian(format[8..]);
            }

            stream.Position = next;
        }

        return double.NaN;
    }

    /// <summary>The length in seconds: an OGG file's first page has the sampling rate, its last one the number of samples.</summary>
    private static double OggLength(Stream stream)
    {
        const int LongestPage = 65307;
        Span<byte> first = stackalloc byte[64];
        stream.Position = 0;
        stream.ReadAtLeast(first, first.Length, throwOnEndOfStream: false);
        var vorbis = first.IndexOf("\u0001vorbis"u8);
        if (vorbis < 0 || vorbis + 16 > first.Length) return double.NaN;
        var samplesPerSecond = BinaryPrimitives.ReadUInt32LittleEndian(first[(vorbis + 12)..]);

        var end = new byte[Math.Min(stream.Length, LongestPage)];
        stream.Position = stream.Length - end.Length;
        stream.ReadExactly(end);
        var last = end.AsSpan().LastIndexOf("OggS"u8);
        if (last < 0 || last + 14 > end.Length) return double.NaN;
        return (double)BinaryPrimitives.ReadInt64LittleEndian(end.AsSpan(last + 6)) / samplesPerSecond;
    }
}
