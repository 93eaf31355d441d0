namespace Faceoff.Engine.Ui;

/// <summary>Which parts of its widgets a panel shows.</summary>
public enum UiClip
{
    /// <summary>The panel shows its widgets whole.</summary>
    None,

    /// <summary>The panel shows only what lies within its rectangle, even if it is turned.</summary>
    Rect,

    /// <summary>Shows widgets only where a mask picture, stretched over the panel, is opaque.</summary>
    Mask,
}
