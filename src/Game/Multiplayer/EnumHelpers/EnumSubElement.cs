namespace Faceoff.Utils.EnumHelpers;

/// <summary>A name that travels, with the number that tells it from the others of its table.</summary>
public readonly record struct EnumSubElement(int Index, string Name)
{
    public static implicit operator string(EnumSubElement element) => element.Name;

    public static implicit operator int(EnumSubElement element) => element.Index;

    public override string ToString() => Name;
}
