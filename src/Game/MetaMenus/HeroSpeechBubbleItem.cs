using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>A saying: a text that heroes can say at the table. The player can buy it, and drag it to the chosen sayings or back.</summary>
public sealed class HeroSpeechBubbleItem : Component
{
    /// <summary>The tilt of a saying while it is dragged, in degrees.</summary>
    private const float Lean = 5f;

    /// <summary>The size of a saying's text beside the handle for dragging.</summary>
    private static readonly Vector2 NextToGrip = new(252f, 40f);
    private static readonly Vector2 NextToPrice = new(206f, 40f);

    public UiSprite ground { get; set; } = null!;

    /// <summary>The shadow of a hero's saying. Shown while the player drags the saying.</summary>
    public SceneObject shadow { get; set; } = null!;

    public UiLabel label { get; set; } = null!;

    /// <summary>The handle that shows that the speech bubble can be dragged.</summary>
    public SceneObject grip { get; set; } = null!;

    public UiButton buyButton { get; set; } = null!;

    /// <summary>Shows the price of this text for speech bubbles.</summary>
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

    /// <summary>Whether the player owns the saying. Otherwise, it can only be bought.</summary>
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
