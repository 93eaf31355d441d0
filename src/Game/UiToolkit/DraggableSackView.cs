namespace Faceoff.GameCore.UiToolkit;

/// <summary>Drags one of the player's sacks to the place where it is opened.</summary>
public sealed class DraggableSackView(SackView dragObject, string soundName) : DraggableUIObject<SackView>(dragObject, soundName);
