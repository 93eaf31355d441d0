namespace Faceoff.Engine.Input;

/// <summary>
/// For components that react when the player stops dragging their object. Called before <see cref="IPressHandler"/> is told that the object was released.
/// </summary>
public interface IDragEndHandler
{
    void OnDragEnd();
}
