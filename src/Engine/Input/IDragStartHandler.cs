namespace Faceoff.Engine.Input;

/// <summary>Hears when its object, pressed before, begins to be dragged.</summary>
public interface IDragStartHandler
{
    void OnDragStart();
}
