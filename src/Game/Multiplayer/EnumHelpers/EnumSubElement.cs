namespace Faceoff.Utils.EnumHelpers;

/// <summary>A name that goes over the network, with its number in its list of names.</summary>
public readonly record struct EnumSubElement(int Index, string Name)
{
    public static implicit operator string(EnumSubElement element) => element.Name;

    public static implicit operator int(EnumSubElement element) => element.Index;

    public override string ToString() => Name;
}
