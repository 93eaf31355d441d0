namespace Faceoff.Engine.Ui;

/// <summary>Which movement picks an item up. The others scroll the list that it lies in.</summary>
public enum UiDragRestriction
{
    None,
    Horizontal,
    Vertical,
    PressAndHold,
}
