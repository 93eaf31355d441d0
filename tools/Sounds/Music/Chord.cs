namespace Faceoff.Sounds.Music;

/// <summary>A chord as a songbook writes it: "G", "Am", "D7", "Bdim".</summary>
internal sealed record Chord(int Root, int[] Steps)
{
    private static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["7"] = [0, 4, 7, 10],
        ["m7"] = [0, 3, 7, 10],
        ["6"] = [0, 4, 7, 9],
        ["dim"] = [0, 3, 6, 9],
    };

    public static Chord Read(string name)
    {
        var root = "C D EF G A B".IndexOf(name[0], StringComparison.Ordinal);
        var moved = name.Length > 1 ? name[1] switch { '#' => 1, 'b' => -1, _ => 0 } : 0;
        return new((root + moved + 12) % 12, Kinds[name[(moved == 0 ? 1 : 2)..]]);
    }

    /// <summary>Returns the lowest piano key, from the given key upwards, that plays this note of the chord: 0 is the root.</summary>
    public int Above(int key, int step = 0)
    {
        var tone = (Root + Steps[step % Steps.Length]) % 12;
        return key + (((tone - key) % 12) + 12) % 12;
    }

    public bool Has(int key) => Array.Exists(Steps, step => (Root + step) % 12 == key % 12);

    /// <summary>Returns the chord's lowest keys from the given key upwards, one for each finger.</summary>
    public int[] Hand(int from, int fingers)
    {
        var keys = new int[fingers];
        var key = from;
        for (var i = 0; i < fingers; key++)
        {
            if (Has(key)) keys[i++] = key;
        }

        return keys;
    }
}
