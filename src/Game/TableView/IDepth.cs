namespace Faceoff.GameCore.TableView;

/// <summary>A view that lies above some of its kind and below others.</summary>
public interface IDepth
{
    void SetDepth(int depth);

    int GetDepth();
}
