using System.Numerics;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>Drags one of the player's loot sacks to the place where it is opened.</summary>
public sealed class DraggableSackView(SackView dragObject, string soundName) : DraggableUIObject<SackView>(dragObject, soundName)
{
    /// <summary>Lets the sack return to its place, even if it is picked up while it falls there.</summary>
    protected override void CollectDataToGoBack()
    {
        dragObject.Object.LocalPosition = Vector3.Zero;
        base.CollectDataToGoBack();
    }
}
