using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>A grid that can put its children into their places at once, even if it lets them glide otherwise.</summary>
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
