namespace Faceoff.Engine.Ui;

/// <summary>How a grid places its children in cells.</summary>
public enum UiArrangement
{
    /// <summary>In rows.</summary>
    Horizontal,

    /// <summary>In columns.</summary>
    Vertical,

    /// <summary>Each child goes to the nearest cell.</summary>
    CellSnap,
}
