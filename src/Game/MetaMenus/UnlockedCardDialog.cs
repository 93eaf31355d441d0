using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Shows the player the action cards that have just been unlocked, one after another.</summary>
public sealed class UnlockedCardDialog : Component
{
    private readonly Queue<CardType> queue = [];
    private Dialog? dialog;

    public ActionCardView actionCardView { get; set; } = null!;

    /// <summary>The card's name.</summary>
    public UiLabel titleLabel { get; set; } = null!;

    /// <summary>Shows a card, at once or after those that came before it.</summary>
    public void Show(CardType cardType)
    {
        if (Object.IsActive)
        {
            queue.Enqueue(cardType);
            return;
        }

        (dialog ??= Object.Require<Dialog>()).Show();
        ShowCard(cardType);
    }

    public void OnClosedButtonMsg()
    {
        if (queue.TryDequeue(out var next)) ShowCard(next);
        else dialog!.ClosedByPlayerMsg();
    }

    private void ShowCard(CardType cardType)
    {
        var card = ActionCard.CreateCard(cardType)!;
        card.IsFaceUp = true;
        actionCardView.SetCard(card);
        (actionCardView.canBeZoomed, actionCardView.CanBeDragged, actionCardView.ColliderEnabled) = (false, false, false);
        titleLabel.Key = $"{cardType}.title";
        SimpleSoundManager.InstanceIfAny?.PlaySound(CommonSounds.UNLOCK);
        MyTween.ScaleFrom(actionCardView, new(0.6f * UnlockedCardDialogLook.CardScale), 0.35f, ease: MyTween.Ease.OutBack);
    }
}
