using Faceoff.Engine.Input;

namespace Faceoff.GameCore.TableView;

/// <summary>Says why somebody can't go all-in who wants to: it lies on the button, which does nothing then.</summary>
internal sealed class PotLimitNote : Component, IClickHandler
{
    public PokerActionsPanel Panel { get; set; } = null!;

    public void OnClick()
    {
        if (!Panel.IsAllInOffered) NotificationBanner.Say("pokerActionButtons.potLimit.text");
    }
}
