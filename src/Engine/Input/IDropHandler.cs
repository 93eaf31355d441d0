namespace Faceoff.Engine.Input;

/// <summary>For components that react when their object is dropped. They get the object on which it was dropped, or null.</summary>
public interface IDropHandler
{
    void OnDrop(SceneObject? surface);
}
