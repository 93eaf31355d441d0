namespace Faceoff.Engine.Ui;

/// <summary>Which parts of its widgets a panel shows.</summary>
public enum UiClip
{
    /// <summary>The panel shows its widgets whole.</summary>
    None,

    /// <summary>The panel shows only what lies within its rectangle, even if it is turned.</summary>
    Rect,

    /// <summary>The panel shows its widgets only where a mask picture is opaque. This picture is stretched over the panel's rectangle.</summary>
    Mask,
}
