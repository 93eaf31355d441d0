namespace Faceoff.Engine.Input;

/// <summary>Hears over which object its dragged one was let go; null if there was none.</summary>
public interface IDropHandler
{
    void OnDrop(SceneObject? surface);
}
