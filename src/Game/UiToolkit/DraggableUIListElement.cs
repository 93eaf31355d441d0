namespace Faceoff.GameCore.UiToolkit;

/// <summary>Drags an element of a docking list. Only one that has come to its slot goes back there by itself.</summary>
public class DraggableUIListElement : DraggableUIObject<AbstractUIListElement>;
