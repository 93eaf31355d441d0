namespace Faceoff.Engine.Input;

/// <summary>Hears what its dragged object was let go over: the thing under the pointer without the dragged one, or nothing.</summary>
public interface IDropHandler
{
    void OnDrop(SceneObject? surface);
}
