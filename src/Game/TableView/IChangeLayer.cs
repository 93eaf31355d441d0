namespace Faceoff.GameCore.TableView;

/// <summary>A view that can be lifted above a blurred game, and put back.</summary>
public interface IChangeLayer
{
    void ChangeLayer(Layer layer);
}
