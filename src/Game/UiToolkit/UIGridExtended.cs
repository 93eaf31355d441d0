using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>A grid that can place its children at once, even if they usually glide to their places.</summary>
public class UIGridExtended : UiGrid
{
    public void ResetPositionForce(List<SceneObject> list)
    {
        var isSmooth = IsSmooth;
        IsSmooth = false;
        ResetPosition(list);
        IsSmooth = isSmooth;
    }
}
