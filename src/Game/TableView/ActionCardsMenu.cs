using System.Numerics;

namespace Faceoff.GameCore.TableView;

/// <summary>The local player's fan of action cards. It also knows which card is being played, anybody's.</summary>
public sealed partial class ActionCardsMenu : CardsFan
{
    /// <summary>The cards at work. Each but the first was set off by the one before it, which waits for it.</summary>
    private static readonly List<ActionCardView> Active = [];

    /// <summary>The card that is being played, or that has been set off.</summary>
    public static ActionCardView? ActiveActionCard => Active.Count > 0 ? Active[^1] : null;

    public static bool IsActionCardInProgress => ActiveActionCard is not null;

    /// <summary>Lies where the card belongs that the player moves along the hand.</summary>
    private CardViewBase? displaced;

    private ScreenBase screenBase => field ??= Object.Require<ScreenBase>();

    /// <summary>However a card ends that was being played: the table goes on, and its owner's seat can be tapped again.</summary>
    public static void Finish(ActionCard card)
    {
        Active.RemoveAll(view => view.cardBase == card || view.cardBase is null);
        if (IsActionCardInProgress) return;
        if (GameController.Instance is not { pokerTable: not null } game) return;
        game.CurrentPlayer!.BotAction.IfRemoteBotSetWaitingForAnActionToFinish = false;
        if (card.LocalSeatIndex >= 0) game.avatars[card.LocalSeatIndex].choice.canClick = true;
        game.UsingActionOrHeroPower = false;
    }

    /// <summary>A card is played.</summary>
    public void SelectedActionCard(ActionCardView card)
    {
        Active.Clear();
        Active.Add(card);
    }

    /// <summary>A card that lay there hidden acts.</summary>
    public void ActivatedSecretCard(ActionCardView card) => Active.Add(card);

    /// <summary>A secret card lies where it will wait.</summary>
    public static void DeployedSeceretCard(ActionCardView card)
    {
        HxDebug.AssertSF(
            ActiveActionCard == card, "Mismatch in Card activated: {0}, vs Delpoyed: {1}", ActiveActionCard?.actionCard, card.actionCard);
        Active.Remove(card);
    }

    /// <summary>Whatever was at work is no more.</summary>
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

    /// <summary>The card at a pixel across the screen, however high that is; none beside the cards. One that is held closer keeps its place.</summary>
    public ActionCardView? CardAt(float pixelX)
    {
        if (Count == 0) return null;
        var halfWidth = new Vector3(cards[0].BoundsSizeFromCollider(CardScale).X / 2f, 0f, 0f);
        if (pixelX > PixelOf(Count - 1, halfWidth)) return null;
        // Each card covers the one before it.
        var index = Count - 1;
        while (index >= 0 && pixelX < PixelOf(index, -halfWidth)) index--;
        return index < 0 ? null : (ActionCardView)cards[index];

        float PixelOf(int index, Vector3 offset) => World.Stage.CameraOf(Object.Layer).WorldToScreen(
            HolderOf(cards[index]).Object.ToWorldPoint(GetCardContractedLocalFanPosition(cards[index]) + offset)).X;
    }

    /// <summary>The card that lies at a pixel; none above the cards either.</summary>
    public ActionCardView? CardUnder(Vector2 pixel)
    {
        if (CardAt(pixel.X) is not { } card) return null;
        var place = HolderOf(card).Object.ToLocalPoint(World.Stage.CameraOf(Object.Layer).ScreenToWorld(new(pixel, 0f)));
        var top = GetCardContractedLocalFanPosition(card).Y + (card.BoundsSizeFromCollider(CardScale).Y / 2f);
        return place.Y <= top ? card : null;
    }

    /// <summary>Has a card that the player moves along the hand change places with the one it is held over. That is so only for as long as it is there.</summary>
    public void MoveOver(ActionCardView card, ActionCardView? other)
    {
        if (other is null || other == card) return;
        var isBack = other == displaced;
        PutBack(card);
        if (isBack) return;
        displaced = other;
        Exchange(card);
    }

    /// <summary>All lie again as before the player took hold of the card.</summary>
    public void PutBack(ActionCardView card)
    {
        Exchange(card);
        displaced = null;
    }

    /// <summary>The player has let go of the card: it stays where it is, for everybody.</summary>
    public void KeepOrder(ActionCardView card)
    {
        if (IsExchanged(card)) MultiplayerManager.Instance.LocalPlayerSwappedActionCards(cards.IndexOf(card), cards.IndexOf(displaced!));
        displaced = null;
    }

    /// <summary>Lights up what the player can pay for and may use now.</summary>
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

    /// <summary>Either may have been taken away meanwhile.</summary>
    private bool IsExchanged(ActionCardView card) => displaced is not null && cards.Contains(displaced) && cards.Contains(card);

    private void Exchange(ActionCardView card)
    {
        if (!IsExchanged(card)) return;
        SwapCards(cards.IndexOf(card), cards.IndexOf(displaced!), swapVisually: false);
        PlayDealt();
        Refresh(0f);
    }
}
