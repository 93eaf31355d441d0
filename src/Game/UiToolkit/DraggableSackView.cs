using System.Numerics;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>Drags one of the player's sacks to the place where it is opened.</summary>
public sealed class DraggableSackView(SackView dragObject, string soundName) : DraggableUIObject<SackView>(dragObject, soundName)
{
    /// <summary>Takes the place on the bar as the one to go back to, even if the player takes the sack while it still falls there.</summary>
    protected override void CollectDataToGoBack()
    {
        dragObject.Object.LocalPosition = Vector3.Zero;
        base.CollectDataToGoBack();
    }
}
