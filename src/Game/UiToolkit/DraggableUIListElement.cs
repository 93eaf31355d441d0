namespace Faceoff.GameCore.UiToolkit;

/// <summary>Drags an element of a docking list. If the element has already arrived in a slot, it returns there after the drag.</summary>
public class DraggableUIListElement : DraggableUIObject<AbstractUIListElement>;
