/*
 * Encodes two waves as the left and right channels of one Ogg Vorbis file. Write sends three
 * header packets, then feeds the encoder in portions; after each, WritePackets moves packets into
 * the Ogg stream and WritePages moves full pages to the file. The left wave sets the length, so
 * the right one has to match it, and both need at least LeadIn samples.
 */
using OggVorbisEncoder;

namespace Faceoff.Sounds.Synth;

/// <summary>Writes stereo sound, compressed to about a tenth.</summary>
public static class OggFile
{
    private const float Quality = .3f;
    private const int Portion = 1024;

    /// <summary>The number of samples that the encoder drops at the start. Tracks repeat, so <see cref="Write"/> begins with a copy of the end.</summary>
    private const int LeadIn = 1024;

    public static void Write(string file, Wave left, Wave right)
    {
        using var output = File.Create(file);
        var info = VorbisInfo.InitVariableBitRate(2, Wave.Rate, Quality);
        var stream = new OggStream(1);
        stream.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        stream.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new Comments()));
        stream.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        // Forces out a page that isn't full yet, as Ogg Vorbis wants the audio to start on a fresh
        // page.
        WritePages(stream, output, true);

        var state = ProcessingState.Create(info);
        state.WriteData([left.Samples[^LeadIn..], right.Samples[^LeadIn..]], LeadIn);
        for (var at = 0; at < left.Samples.Length; at += Portion)
        {
            // The last portion may be shorter: 2500 samples go in as 1024, 1024 and 452.
            var end = Math.Min(left.Samples.Length, at + Portion);
            state.WriteData([left.Samples[at..end], right.Samples[at..end]], end - at);
            WritePackets(state, stream, output);
        }

        // The encoder holds samples back until it knows that no more follow, so the packets are
        // drained once more.
        state.WriteEndOfStream();
        WritePackets(state, stream, output);
        WritePages(stream, output, true);
    }

    private static void WritePackets(ProcessingState state, OggStream stream, Stream output)
    {
        while (!stream.Finished && state.PacketOut(out var packet))
        {
            stream.PacketIn(packet);
            WritePages(stream, output, false);
        }
    }

    private static void WritePages(OggStream stream, Stream output, bool all)
    {
        while (stream.PageOut(out var page, all))
        {
            output.Write(page.Header);
            output.Write(page.Body);
        }
    }
}
