using Faceoff.Engine.Input;

namespace Faceoff.GameCore.TableView;

/// <summary>Explains the pot limit when the player clicks ALL IN while that isn't allowed.</summary>
internal sealed class PotLimitNote : Component, IClickHandler
{
    public PokerActionsPanel Panel { get; set; } = null!;

    public void OnClick()
    {
        if (!Panel.IsAllInOffered) NotificationBanner.Say("pokerActionButtons.potLimit.text");
    }
}
