using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>The dialog that shows the action cards that have just been unlocked, one after another.</summary>
public sealed class UnlockedCardDialog : Component
{
    private readonly Queue<CardType> queue = [];

    public ActionCardView actionCardView { get; set; } = null!;

    /// <summary>What the card does.</summary>
    public UiLabel description { get; set; } = null!;

    private Dialog dialog => field ??= Object.Require<Dialog>();

    /// <summary>Shows a card now, or after the cards that are already waiting.</summary>
    public void Show(CardType cardType)
    {
        if (dialog.ScreenBase.IsUp)
        {
            queue.Enqueue(cardType);
            return;
        }

        dialog.Show();
        ShowCard(cardType);
    }

    public void OnClosedButtonMsg()
    {
        if (queue.TryDequeue(out var next)) ShowCard(next);
        else dialog.ClosedByPlayerMsg();
    }

    private void ShowCard(CardType cardType)
    {
        var card = ActionCard.CreateCard(cardType)!;
        card.IsFaceUp = true;
        actionCardView.SetCard(card);
        (actionCardView.canBeZoomed, actionCardView.CanBeDragged, actionCardView.ColliderEnabled) = (false, false, false);
        description.Text = card.InstructionBannerHelper.GetDescription();
        SimpleSoundManager.Play(CommonSounds.UNLOCK);
        MyTween.ScaleFrom(actionCardView, new(0.6f * UnlockedCardDialogLook.CardScale), 0.35f, ease: MyTween.Ease.OutBack);
    }
}
