using System.Numerics;

namespace Faceoff.GameCore.TableView;

/// <summary>Shows an action card.</summary>
public partial class ActionCardView : CardViewBase
{
    public ActionCard? actionCard => (ActionCard?)cardBase;

    public bool IsMoving { get; protected set; }

    /// <summary>The local player's card, which lies open.</summary>
    public bool IsMine
    {
        get;
        set
        {
            field = value;
            actionCard!.IsFaceUp = value;
        }
    }

    /// <summary>Plays a card, as a tap on it does: the owner pays for it and it begins its work.</summary>
    /// <param name="skipLoggingAction">The choice was written elsewhere.</param>
    public static void SelectedActionCard(ActionCardView view, bool skipLoggingAction)
    {
        var card = view.actionCard!;
        if (!skipLoggingAction) ActionsLogger.Instance.LogAction($"PAC-{card.PlayerId}-{card.CardIndex}", isPokerAction: false, isForced: false);
        NotificationCenter.Post(NotificationType.SelectedActionCard, card);
        GameController.Instance.UsingActionOrHeroPower = true;
        var owner = GameController.Instance.pokerTable![card.LocalSeatIndex];
        owner.ShotsLeft -= Math.Min(card.GetShots(), owner.ShotsLeft);
        card.StartActionCard(view.OnConsume);
    }

    /// <summary>Throws the card down somewhere, open.</summary>
    public void SlamCardAtPos(Vector3 position, Action onComplete, float time)
    {
        actionCard!.IsFaceUp = true;
        MyTween.MoveTo(this, position, time, onComplete: onComplete);
    }

    /// <summary>The card is used up.</summary>
    public void OnConsume()
    {
        GameController.Instance.CurrentPlayer!.IfRemoteBotSetWaitingForAnActionToFinish = false;
        actionCard!.Discard(withAnimation: true, ShowToPlayer: false, ShowToPlayerForce: false);
    }
}
