using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>A grid that can place any list of objects, such as those of an emptied list.</summary>
public class UIGridExtended : UiGrid
{
    public void ResetPositionForce(List<SceneObject> list) => ResetPosition(list);
}
