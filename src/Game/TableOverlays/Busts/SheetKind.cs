namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>Which parts of a hero are painted into one picture: those that turn together.</summary>
internal enum SheetKind
{
    Head,
    Body,

    /// <summary>The flat parts of a hero, such as the ears, which are painted only once for all angles.</summary>
    Pinned,
}

internal static class SheetKinds
{
    public static SheetKind Of(HeroPart part) => part.Place is not null ? SheetKind.Pinned : part.IsOnBody ? SheetKind.Body : SheetKind.Head;
}
