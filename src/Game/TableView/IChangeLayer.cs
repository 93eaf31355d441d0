namespace Faceoff.GameCore.TableView;

/// <summary>A view that can be moved to a layer in front of the blurred game, and back.</summary>
public interface IChangeLayer
{
    void ChangeLayer(Layer layer);
}
