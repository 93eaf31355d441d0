using System.Text;

namespace Faceoff.Engine.Tests.Audio;

public sealed class AudioSystemTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("sounds").FullName;
    private readonly World world = new();

    public AudioSystemTests() => world.Resources.AddFolder(folder);

    public static TheoryData<string, byte[], float?> Files => new()
    {
        // 44,100 bytes a second, an odd chunk before the data.
        { "Shot.wav", [.. "RIFF____WAVE"u8, .. Chunk("fmt ", [1, 0, 1, 0, 0x44, 0xAC, 0, 0, 0x44, 0xAC, 0, 0, 1, 0, 8, 0]), .. Chunk("LIST", new byte[3]), .. Chunk("data", new byte[22050])], 0.5f },
        // 48,000 samples a second; the last page says that there are 72,000.
        { "Tune.ogg", [.. "OggS"u8, .. new byte[24], 1, .. "vorbis"u8, 0, 0, 0, 0, 2, 0x80, 0xBB, 0, 0, .. new byte[30], .. "OggS"u8, 0, 4, 0x40, 0x19, 1, 0, 0, 0, 0, 0, .. new byte[40]], 1.5f },
        { "Note.wav", Encoding.ASCII.GetBytes("not a sound at all"), null },
        { "Torn.wav", "RI"u8.ToArray(), null },
        { "Empty.wav", [.. "RIFF____WAVE"u8, .. Chunk("data", new byte[10])], null },
    };

    [Theory]
    [MemberData(nameof(Files))]
    public void A_clip_knows_its_length_and_a_bad_file_is_no_clip(string file, byte[] content, float? length)
    {
        File.WriteAllBytes(Path.Combine(folder, file), content);
        Assert.Equal(length, world.Audio.Clip(Path.GetFileNameWithoutExtension(file))?.Length);
    }

    [Fact]
    public void A_missing_clip_is_reported_once()
    {
        var lines = new List<string>();
        void Read(LogLine line) => lines.Add(line.Message);
        Log.Written += Read;
        Assert.Null(world.Audio.Clip("Sounds/Nothing"));
        Assert.Null(world.Audio.Clip("Sounds/Nothing"));
        Log.Written -= Read;
        Assert.Single(lines);
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    private static byte[] Chunk(string name, byte[] content) =>
        [.. Encoding.ASCII.GetBytes(name), .. BitConverter.GetBytes(content.Length), .. content, .. new byte[content.Length % 2]];
}
