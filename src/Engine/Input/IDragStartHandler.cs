namespace Faceoff.Engine.Input;

/// <summary>For components that react when the player begins to drag their object.</summary>
public interface IDragStartHandler
{
    void OnDragStart();
}
