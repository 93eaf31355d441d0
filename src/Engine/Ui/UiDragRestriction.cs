namespace Faceoff.Engine.Ui;

/// <summary>Which movement drags an item. Any other movement scrolls the list in which it lies.</summary>
public enum UiDragRestriction
{
    None,
    Horizontal,
    Vertical,
    PressAndHold,
}
