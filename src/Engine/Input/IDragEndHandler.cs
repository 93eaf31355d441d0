namespace Faceoff.Engine.Input;

/// <summary>Hears when its dragged object is let go, just before <see cref="IPressHandler"/> hears of the release.</summary>
public interface IDragEndHandler
{
    void OnDragEnd();
}
