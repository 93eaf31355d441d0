namespace Faceoff.Engine.Ui;

/// <summary>How a grid places its children in cells.</summary>
public enum UiArrangement
{
    /// <summary>Fills the cells row by row.</summary>
    Horizontal,

    /// <summary>Fills the cells column by column.</summary>
    Vertical,

    /// <summary>Each child goes to the nearest cell.</summary>
    CellSnap,
}
