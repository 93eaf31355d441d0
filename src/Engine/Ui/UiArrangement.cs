namespace Faceoff.Engine.Ui;

/// <summary>How a grid fills its cells.</summary>
public enum UiArrangement
{
    /// <summary>In rows.</summary>
    Horizontal,

    /// <summary>In columns.</summary>
    Vertical,

    /// <summary>Each child goes to the cell it is nearest to.</summary>
    CellSnap,
}
