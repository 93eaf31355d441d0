namespace Faceoff.Engine.Ui;

/// <summary>Which parts of its widgets a panel shows.</summary>
public enum UiClip
{
    /// <summary>All parts.</summary>
    None,

    /// <summary>Only what lies within the panel's rectangle, even if the panel is turned.</summary>
    Rect,

    /// <summary>Only what the alpha of a mask picture lets through. The picture is stretched over the panel's rectangle.</summary>
    Mask,
}
