using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>A saying: a text that heroes can say at the table. The player can buy it, and drag it from one list to the other.</summary>
public sealed class HeroSpeechBubbleItem : Component
{
    /// <summary>The angle, in degrees, at which a hero's saying is tilted while the player drags it.</summary>
    private const float Lean = 5f;

    /// <summary>The size of a saying's text beside the grip (the handle for dragging). <see cref="NextToPrice"/> is the size beside a price.</summary>
    private static readonly Vector2 NextToGrip = new(252f, 40f);
    private static readonly Vector2 NextToPrice = new(206f, 40f);

    public UiSprite ground { get; set; } = null!;

    /// <summary>The shadow of a hero's saying. Shown while the player drags the saying.</summary>
    public SceneObject shadow { get; set; } = null!;

    public UiLabel label { get; set; } = null!;

    /// <summary>The grip, which shows that the hero's saying can be dragged.</summary>
    public SceneObject grip { get; set; } = null!;

    public UiButton buyButton { get; set; } = null!;

    /// <summary>The saying's price, on the button that buys it.</summary>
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

    /// <summary>Whether the player owns the saying, and so can choose it for the hero. Otherwise the player can only buy it.</summary>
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
