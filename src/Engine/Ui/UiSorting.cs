namespace Faceoff.Engine.Ui;

/// <summary>The order in which a layout places its children.</summary>
public enum UiSorting
{
    /// <summary>In the order in which the object lists them.</summary>
    None,

    /// <summary>By name.</summary>
    Alphabetic,

    /// <summary>From left to right, by their current places.</summary>
    Horizontal,

    /// <summary>From top to bottom, by their current places.</summary>
    Vertical,

    /// <summary>By <see cref="UiLayout.CustomSort"/>.</summary>
    Custom,
}
