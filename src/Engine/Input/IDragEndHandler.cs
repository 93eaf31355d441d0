namespace Faceoff.Engine.Input;

/// <summary>Hears when its dragged object is let go; before it hears of the release itself.</summary>
public interface IDragEndHandler
{
    void OnDragEnd();
}
