namespace Faceoff.GameCore.Sound;

/// <summary>One sound of a register: its name and where its clip is, or its numbered clips are, of which each play picks one.</summary>
public sealed record RegisteredSound(string Name, string Path, ClipNumbers? Variants = null)
{
    public IEnumerable<string> ClipPaths =>
        Variants is null ? [Path] : Enumerable.Range(Variants.Min, Variants.Max - Variants.Min + 1).Select(number => Path + number);
}
