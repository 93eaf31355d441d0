using System.Numerics;

namespace Faceoff.GameCore.TableView;

/// <summary>The local player's fan of action cards. Its static members know which cards of any player are being played.</summary>
public sealed partial class ActionCardsMenu : CardsFan
{
    /// <summary>The action cards that are being played. Each waits for the next one, which it has triggered.</summary>
    private static readonly List<ActionCardView> Active = [];

    /// <summary>The card that is being played, or that was triggered last; null for none.</summary>
    public static ActionCardView? ActiveActionCard => Active.Count > 0 ? Active[^1] : null;

    public static bool IsActionCardInProgress => ActiveActionCard is not null;

    /// <summary>The card that has swapped places with the card that the player is moving within the hand.</summary>
    private CardViewBase? displaced;

    private ScreenBase screenBase => field ??= Object.Require<ScreenBase>();

    /// <summary>Ends a card's use. When no card is being played any more, the hand goes on.</summary>
    public static void Finish(ActionCard card)
    {
        Active.RemoveAll(view => view.cardBase == card || view.cardBase is null);
        if (IsActionCardInProgress) return;
        if (GameController.Instance is not { pokerTable: not null } game) return;
        game.CurrentPlayer!.BotAction.IfRemoteBotSetWaitingForAnActionToFinish = false;
        game.avatars[0].choice.canClick = true;
        game.UsingActionOrHeroPower = false;
    }

    /// <summary>Notes that a card is being played.</summary>
    public void SelectedActionCard(ActionCardView card)
    {
        Active.Clear();
        Active.Add(card);
    }

    /// <summary>Notes that a secret card was triggered.</summary>
    public void ActivatedSecretCard(ActionCardView card) => Active.Add(card);

    /// <summary>Notes that a secret card is deployed, and no longer being played.</summary>
    public static void DeployedSeceretCard(ActionCardView card)
    {
        HxDebug.AssertSF(
            ActiveActionCard == card, "Mismatch in Card activated: {0}, vs Delpoyed: {1}", ActiveActionCard?.actionCard, card.actionCard);
        Active.Remove(card);
    }

    /// <summary>Forgets all action cards that are being played.</summary>
    public static void Forget() => Active.Clear();

    public void Show() => screenBase.Show();

    public void Hide() => screenBase.Hide();

    public override void Expand()
    {
        NotificationCenter.Post(NotificationType.BlurGame);
        base.Expand();
    }

    public override void Contract()
    {
        if (IsActionCardInProgress && !ActionCardsAnimationManager.Instance.BusyWithActionCardAnimation) GameController.Instance.ShowButtonsToLocalPlayer();
        if (!IsExpanded) return;
        base.Contract();
        NotificationCenter.Post(NotificationType.UnblurGame);
    }

    /// <summary>Returns the card of the fan at this horizontal pixel position, whatever the height; null beside the cards.</summary>
    public ActionCardView? CardAt(float pixelX)
    {
        if (Count == 0) return null;
        var halfWidth = new Vector3(cards[0].BoundsSizeFromCollider(CardScale).X / 2f, 0f, 0f);
        if (pixelX > PixelOf(Count - 1, halfWidth)) return null;
        // Search from the last card to the first: where two cards overlap, the later one is on top.
        var index = Count - 1;
        while (index >= 0 && pixelX < PixelOf(index, -halfWidth)) index--;
        return index < 0 ? null : (ActionCardView)cards[index];

        float PixelOf(int index, Vector3 offset) => World.Stage.CameraOf(Object.Layer).WorldToScreen(
            HolderOf(cards[index]).Object.ToWorldPoint(GetCardContractedLocalFanPosition(cards[index]) + offset)).X;
    }

    /// <summary>Returns the card under a pixel; null beside and above the cards.</summary>
    public ActionCardView? CardUnder(Vector2 pixel)
    {
        if (CardAt(pixel.X) is not { } card) return null;
        var place = HolderOf(card).Object.ToLocalPoint(World.Stage.CameraOf(Object.Layer).ScreenToWorld(new(pixel, 0f)));
        var top = GetCardContractedLocalFanPosition(card).Y + (card.BoundsSizeFromCollider(CardScale).Y / 2f);
        return place.Y <= top ? card : null;
    }

    /// <summary>Swaps the card that the player is moving with the one under it. The swap is undone when the card moves on.</summary>
    public void MoveOver(ActionCardView card, ActionCardView? other)
    {
        if (other is null || other == card) return;
        var isBack = other == displaced;
        PutBack(card);
        if (isBack) return;
        displaced = other;
        Exchange(card);
    }

    /// <summary>If the card that the player drags has changed places with another card, swaps them back.</summary>
    public void PutBack(ActionCardView card)
    {
        Exchange(card);
        displaced = null;
    }

    /// <summary>Keeps the cards' new order after the player has let go of one, and tells the other clients.</summary>
    public void KeepOrder(ActionCardView card)
    {
        if (IsExchanged(card)) MultiplayerManager.Instance.LocalPlayerSwappedActionCards(cards.IndexOf(card), cards.IndexOf(displaced!));
        displaced = null;
    }

    /// <summary>Highlights the cards that the player can pay for and may use now.</summary>
    public void HighlightUsableActionCards()
    {
        foreach (var card in GameController.Instance.LocalPlayer.actionCards)
        {
            if (!FTUEManager.IsInTutorial) card.view?.SetHighlighted(card.CanUseNow);
        }

        NotificationCenter.Post(NotificationType.UpdateCards);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Forget();
    }

    /// <summary>Whether the player has moved this card over another one, and both are still in the hand.</summary>
    private bool IsExchanged(ActionCardView card) => displaced is not null && cards.Contains(displaced) && cards.Contains(card);

    private void Exchange(ActionCardView card)
    {
        if (!IsExchanged(card)) return;
        SwapCards(cards.IndexOf(card), cards.IndexOf(displaced!), swapVisually: false);
        PlayDealt();
        Refresh(0f);
    }
}
