/*
 * On creation, moves the dealer's bust to the props layer and listens for turn starts; the current
 * player's avatar is read only when that notification arrives.
 */
namespace Faceoff.GameCore.TableView;

/// <summary>The dealer's portrait, which looks at the player on turn.</summary>
public sealed class DealerAvatar : Component
{
    public AlignBust dealerBust { get; set; } = null!;

    protected override void OnCreate()
    {
        this.Hear(NotificationType.APlayerTurnStarted, OnTurnStarted);
        dealerBust.Object.SetLayerOfAll(Layer.Props);
    }

    private void OnTurnStarted(Notification note) =>
        dealerBust.LookAtPos(GameController.Instance.CurrentPlayerAvatar.Object.Position, 1f, AlignBust.FastEyes, null);
}
