namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>The kinds of sheets: parts that turn together are painted together.</summary>
internal enum SheetKind
{
    Head,
    Body,

    /// <summary>Flat pieces, which have the same picture for every angle.</summary>
    Pinned,
}

internal static class SheetKinds
{
    public static SheetKind Of(HeroPart part) => part.Place is not null ? SheetKind.Pinned : part.IsOnBody ? SheetKind.Body : SheetKind.Head;
}
