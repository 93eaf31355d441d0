namespace Faceoff.GameCore.TableView;

/// <summary>A view with a depth: it covers views of lower depth.</summary>
public interface IDepth
{
    void SetDepth(int depth);

    int GetDepth();
}
