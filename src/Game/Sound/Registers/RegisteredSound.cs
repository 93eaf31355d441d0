namespace Faceoff.GameCore.Sound;

/// <summary>A sound's name and the path of its clip. If it has variants, one of several numbered clips is played each time.</summary>
public sealed record RegisteredSound(string Name, string Path, ClipNumbers? Variants = null)
{
    public IEnumerable<string> ClipPaths =>
        Variants is null ? [Path] : Enumerable.Range(Variants.Min, Variants.Max - Variants.Min + 1).Select(number => Path + number);
}
