using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>The belt that holds the deck's cards. A mark shows the first free slot while a card is missing.</summary>
public sealed class DeckViewerActionCardIconManager : UIListElementSlotManager
{
    private const float Swelling = 0.06f;

    /// <summary>Marks the deck's first free slot.</summary>
    public UiSprite freePlaceSprite { get; set; } = null!;

    protected override void OnUpdate()
    {
        var free = FirstAvailable();
        freePlaceSprite.Object.IsActive = free >= 0;
        if (free < 0) return;
        freePlaceSprite.Object.LocalPosition = cardSlots[free].Object.LocalPosition;
        // The mark on the free slot grows and shrinks once a second.
        var breath = (1f - MathF.Cos(2f * MathF.PI * (float)(Clock.RealTime % 1.0))) / 2f;
        freePlaceSprite.Object.LocalScale = new Vector3(1f + (Swelling * breath));
    }
}
