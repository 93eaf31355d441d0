namespace Faceoff.Engine.Input;

/// <summary>For components that react when the player stops dragging their object. Called before the release.</summary>
public interface IDragEndHandler
{
    void OnDragEnd();
}
