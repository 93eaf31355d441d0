namespace Faceoff.GameCore.Sound;

/// <summary>
/// A sound in a register: its name and the path of its clip. A sound with variants has several numbered clips, and each time it is played, one of
/// them is chosen.
/// </summary>
public sealed record RegisteredSound(string Name, string Path, ClipNumbers? Variants = null)
{
    public IEnumerable<string> ClipPaths =>
        Variants is null ? [Path] : Enumerable.Range(Variants.Min, Variants.Max - Variants.Min + 1).Select(number => Path + number);
}
