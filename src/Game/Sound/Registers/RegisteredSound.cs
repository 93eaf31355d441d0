namespace Faceoff.GameCore.Sound;

/// <summary>
/// One sound of a register: its name and the path of its clip. If it has variants, there is a numbered clip for each, and every play picks one
/// of them.
/// </summary>
public sealed record RegisteredSound(string Name, string Path, ClipNumbers? Variants = null)
{
    public IEnumerable<string> ClipPaths =>
        Variants is null ? [Path] : Enumerable.Range(Variants.Min, Variants.Max - Variants.Min + 1).Select(number => Path + number);
}
