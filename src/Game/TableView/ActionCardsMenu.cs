namespace Faceoff.GameCore.TableView;

/// <summary>The local player's fan of action cards.</summary>
public sealed partial class ActionCardsMenu : CardsFan
{
    /// <summary>The card that is being played, anybody's.</summary>
    public static ActionCardView? ActiveCard { get; set; }

    public static bool IsActionCardInProgress => ActiveCard is not null;

    public void Show()
    {
    }

    /// <summary>Lights up what the player can pay for and may use now.</summary>
    public void HighlightUsableActionCards()
    {
        var player = GameController.Instance.LocalPlayer;
        foreach (var card in player.actionCards) card.IsHighlighted = card.GetShots() <= player.ShotsLeft && card.CanUseNow;
        NotificationCenter.Post(NotificationType.UpdateCards);
    }
}
