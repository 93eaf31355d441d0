namespace Faceoff.Engine.Ui;

/// <summary>What a panel lets through of the widgets in it.</summary>
public enum UiClip
{
    /// <summary>Everything.</summary>
    None,

    /// <summary>What lies within the panel's rectangle, however the panel is turned.</summary>
    Rect,

    /// <summary>What the alpha of a mask picture lets through, stretched over the panel's rectangle.</summary>
    Mask,
}
