using System.Numerics;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>Drags one of the player's loot sacks to the place where it is opened.</summary>
public sealed class DraggableSackView(SackView dragObject, string soundName) : DraggableUIObject<SackView>(dragObject, soundName)
{
    /// <summary>Makes the sack return to its place in the shop, wherever it was picked up.</summary>
    protected override void CollectDataToGoBack()
    {
        dragObject.Object.LocalPosition = Vector3.Zero;
        base.CollectDataToGoBack();
    }
}
