using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>A grid that can put things into their places at once, however softly it moves them otherwise.</summary>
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
