using Faceoff.Sounds.Synth;

namespace Faceoff.Sounds.Voices;

/// <summary>Everything that comes out of a mouth.</summary>
internal static class VoiceClips
{
    /// <param name="path">The clip's path below the folder of the characters.</param>
    /// <param name="random">This clip's own chance.</param>
    public static Wave? Make(string path, Random random)
    {
        var parts = path.Split('/');
        if (parts[0] == "common") return Drinks.Make(parts[1], random);
        if (parts[0] == "dealer") return Speech.Say(random, Dealer.Voice, Dealer.Line(parts[1]), new(1, 1.2, 1, -2));
        var character = Character.Of(parts[0]);
        if (parts.Length == 2) return Faces.Make(random, character, parts[1]);
        return character.Line(parts[2]) is { } line ? Speech.Say(random, character.Voice, line) : null;
    }
}
