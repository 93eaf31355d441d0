namespace Faceoff.Engine.Ui;

/// <summary>The order in which a layout places its children.</summary>
public enum UiSorting
{
    /// <summary>Keeps the children in their parent's order.</summary>
    None,

    /// <summary>Sorts the children by name.</summary>
    Alphabetic,

    /// <summary>Sorts the children by place, from left to right.</summary>
    Horizontal,

    /// <summary>Sorts the children by place, from top to bottom.</summary>
    Vertical,

    /// <summary>Sorts the children with <see cref="UiLayout.CustomSort"/>.</summary>
    Custom,
}
