namespace Faceoff.Engine.Ui;

/// <summary>What a panel lets through of the widgets in it.</summary>
public enum UiClip
{
    /// <summary>Everything.</summary>
    None,

    /// <summary>What lies within the panel's rectangle, however the panel is turned.</summary>
    Rect,

    /// <summary>As much as the mask picture's alpha says, which is stretched over the panel's rectangle.</summary>
    Mask,
}
