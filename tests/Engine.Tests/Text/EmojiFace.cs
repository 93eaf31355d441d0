using System.Text;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Tests.Text;

/// <summary>Writes a typeface that has nothing but a picture for one character: few systems for tests have one with emoji.</summary>
internal static class EmojiFace
{
    public static string Write(int character, Surface picture)
    {
        var png = picture.Encode();
        (string Name, byte[] Content)[] tables =
        [
            ("cmap", Hex($"0000 0001 0003 000A 0000000C 000C 0000 0000001C 00000000 00000001 {character:X8} {character:X8} 00000001")),
            ("head", Hex("00010000 00010000 00000000 5F0F3CF5 0000 0064 0000000000000000 0000000000000000 0000 0000 0064 0064 0000 0000 0000 0000 0000")),
            ("hhea", Hex("00010000 0064 0000 0000 0064 0000 0000 0064 0000 0000 0000 0000 0000 0000 0000 0000 0001")),
            ("hmtx", Hex("0064 0000 0000")),
            ("maxp", Hex("00005000 0002")),
            ("sbix", [.. Hex($"0001 0001 00000001 0000000C 0064 0048 00000010 00000010 {png.Length + 24:X8} 0000 0000"), .. "png "u8, .. png]),
        ];
        List<byte> index = [.. Hex($"00010000 {tables.Length:X4} 0000 0000 0000")], contents = [];
        foreach (var (name, content) in tables)
        {
            var offset = 12 + 16 * tables.Length + contents.Count;
            index.AddRange([.. Encoding.ASCII.GetBytes(name), .. Hex($"00000000 {offset:X8} {content.Length:X8}")]);
            contents.AddRange([.. content, .. new byte[-content.Length & 3]]);
        }

        var file = Path.Combine(AppContext.BaseDirectory, "Emoji.ttf");
        File.WriteAllBytes(file, [.. index, .. contents]);
        return file;
    }

    private static byte[] Hex(string digits) => Convert.FromHexString(digits.Replace(" ", "", StringComparison.Ordinal));
}
