using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>A saying for the table. The player drags it from list to list, or buys it first.</summary>
public sealed class HeroSpeechBubbleItem : Component
{
    /// <summary>How far it leans in the player's hand, in degrees.</summary>
    private const float Lean = 5f;

    /// <summary>The room for the words.</summary>
    private static readonly Vector2 NextToGrip = new(252f, 40f);
    private static readonly Vector2 NextToPrice = new(206f, 40f);

    public UiSprite ground { get; set; } = null!;

    /// <summary>Falls on the lists while the saying is in the player's hand.</summary>
    public SceneObject shadow { get; set; } = null!;

    public UiLabel label { get; set; } = null!;

    /// <summary>Shows that the saying can be dragged.</summary>
    public SceneObject grip { get; set; } = null!;

    public UiButton buyButton { get; set; } = null!;

    /// <summary>The price.</summary>
    public UiLabel buttonLabel { get; set; } = null!;

    public UIDragDropItemPlaceholder item => Object.Require<UIDragDropItemPlaceholder>();

    public bool IsInHand
    {
        set
        {
            shadow.IsActive = value;
            Object.LocalAngles = new(0f, 0f, value ? Lean : 0f);
        }
    }

    /// <summary>Whether the player owns the saying. Otherwise he or she can only buy it.</summary>
    public bool IsOwned
    {
        set
        {
            (item.IsInteractable, grip.IsActive, buyButton.Object.IsActive) = (value, value, !value);
            ground.SpriteName = value ? "saying" : "saying-locked";
            label.Size = value ? NextToGrip : NextToPrice;
        }
    }
}
