using System.Numerics;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>Drags one of the player's sacks to the place where it is opened.</summary>
public sealed class DraggableSackView(SackView dragObject, string soundName) : DraggableUIObject<SackView>(dragObject, soundName)
{
    /// <summary>The sack goes back to its place on the bar, even if the player has taken it while it still fell there.</summary>
    protected override void CollectDataToGoBack()
    {
        dragObject.Object.LocalPosition = Vector3.Zero;
        base.CollectDataToGoBack();
    }
}
