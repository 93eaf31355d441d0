namespace Faceoff.Engine.Ui;

/// <summary>The order in which a layout places its children.</summary>
public enum UiSorting
{
    /// <summary>As they hang below the object.</summary>
    None,

    /// <summary>By name.</summary>
    Alphabetic,

    /// <summary>From left to right, as they lie.</summary>
    Horizontal,

    /// <summary>From top to bottom, as they lie.</summary>
    Vertical,

    /// <summary>By <see cref="UiLayout.CustomSort"/>.</summary>
    Custom,
}
