namespace Faceoff.Utils.EnumHelpers;

/// <summary>An entry of a list in <see cref="EnumSub"/>, such as the key of a room property.</summary>
public readonly record struct EnumSubElement(int Index, string Name)
{
    public static implicit operator string(EnumSubElement element) => element.Name;

    public static implicit operator int(EnumSubElement element) => element.Index;

    public override string ToString() => Name;
}
