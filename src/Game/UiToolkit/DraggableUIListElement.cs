namespace Faceoff.GameCore.UiToolkit;

/// <summary>Drags an element into a row of slots, or out of the row.</summary>
public class DraggableUIListElement : DraggableUIObject<AbstractUIListElement>;
