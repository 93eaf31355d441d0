namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>Parts of a hero that turn together, and so share a picture.</summary>
internal enum SheetKind
{
    Head,
    Body,

    /// <summary>Flat parts, such as the ears, which are painted once for all angles.</summary>
    Pinned,
}

internal static class SheetKinds
{
    public static SheetKind Of(HeroPart part) => part.Place is not null ? SheetKind.Pinned : part.IsOnBody ? SheetKind.Body : SheetKind.Head;
}
