namespace Faceoff.GameCore.UiToolkit;

/// <summary>Drags an element of a docking list. It goes back to its slot by itself only once it has arrived there.</summary>
public class DraggableUIListElement : DraggableUIObject<AbstractUIListElement>;
