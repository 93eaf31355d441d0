using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <content>
/// How a card is used: as a single routine. A cancellation takes effect only while the card waits for a choice, so that all clients end the use at the same
/// step.
/// </content>
public abstract partial class ActionCard
{
    private const float TimeToCover = 0.5f;
    private const float SlamTime = 1f;

    private static readonly List<ActionCard> AtWork = [];

    private Routine? use;
    private bool isAbandoned;
    private bool isCancelForced;

    /// <summary>Whether there is a table that isn't being cleared away.</summary>
    public static bool IsAtTable => !App.isQuitting && GameController.InstanceIfAny is { pokerTable: not null, Object.IsActiveInHierarchy: true };

    /// <summary>Whether a use of the card has begun and not yet ended.</summary>
    public bool IsAtWork => AtWork.Contains(this);

    /// <summary>Whether the local player is using a card that would be lost if the use were cancelled now.</summary>
    public static bool IsOwnSpent => AtWork.Exists(static card => card is { LocalSeatIndex: 0, CanBeTakenBack: false });

    /// <summary>Whether the target was protected, so that the card had no effect.</summary>
    protected internal bool IsDenied => DeniedBy.Length > 0;

    /// <summary>What protected the target; empty if nothing did.</summary>
    private protected string DeniedBy { get; private set; } = "";

    /// <summary>Ends the card's use: a card without a view has left the table.</summary>
    public override void OnViewDetached() => Abandon();

    /// <summary>Called to cancel the card's use. The use ends at once if the card is waiting for its owner's choice, otherwise at the next choice.</summary>
    public virtual void OnCancelledAction(Notification note)
    {
        if (isBeingCancelled) return;
        isBeingCancelled = true;
        isCancelForced = note.data is true;
        if (IsAsking) use?.Stop();
    }

    /// <summary>Undoes a use that had no effect yet: returns the card and its cost to the owner.</summary>
    public void TakeBack()
    {
        // Refund before <c>Release</c>, which highlights the cards that the owner can pay for.
        if (view is not null) Refund();
        Release();
        isAvailable = true;
        // A played card without a view was removed from the table, so it can't return to its owner's hand.
        if (view is null && !isBeingUsedForHeroAbility) return;
        WriteStop();
        if (view is not ActionCardView cardView) return;
        cardView.ReturnToPreviousFan();
        if (LocalSeatIndex != 0 && IsFaceUp) cardView.TurnCardOver(TimeToCover);
    }

    /// <summary>Starts the routine in which the card is used. Its first step runs at once.</summary>
    private protected void Begin(IEnumerator work)
    {
        (isBeingCancelled, isAbandoned, DeniedBy, HasChosen, use) = (false, false, "", false, null);
        AtWork.Add(this);
        use = Game.StartRoutine(Use(work));
    }

    /// <summary>Ends a use after which the owner doesn't get the card back.</summary>
    private protected virtual void EndUse() => Release();

    /// <summary>Whether the owner gets the card back if the use is cancelled.</summary>
    private protected virtual bool CanBeTakenBack => !HasChosen;

    /// <summary>Tells the other clients that the use of the card was cancelled.</summary>
    private protected void WriteStop() => ActionsLogger.Instance.LogAction(CommandCode.Stop, isForced: isCancelForced);

    /// <summary>Lets a player's protection, if there is any, stop the card. <see cref="IsDenied"/> says whether it did.</summary>
    protected IEnumerator MeetDenierOf(Player player) => Meet(player.GetADeployedCardDenier());

    /// <param name="denier">What protects the target; null if nothing does.</param>
    internal IEnumerator Meet(ICardDenier? denier)
    {
        DeniedBy = denier?.Name ?? "";
        if (denier is not null) yield return Wait.For(done => denier.Consume(this, done));
    }

    /// <summary>Shows the instruction for the card's next step, without a button to cancel the use.</summary>
    /// <param name="other">The other player whom the text names, if there is one.</param>
    protected void ShowNextInstruction(Player? other = null)
    {
        InstructionBannerHelper.showCloseButton = false;
        InstructionBannerHelper.instructionIndex++;
        if (other is not null) InstructionBannerHelper.TextData.AddOtherPlayerName(other);
        InstructionBannerHelper.Show();
    }

    /// <summary>Notes in the log what the card does.</summary>
    protected void NoteInLog() => Game.CurrentPlayerAvatar.AppendToLog(InstructionBannerHelper.LogActionMsg());

    /// <summary>Explains the next step, and notes in the log what the card has done.</summary>
    protected void ShowAndLogNextInstruction(Player? other = null)
    {
        if (other is not null) InstructionBannerHelper.TextData.AddOtherPlayerName(other);
        NoteInLog();
        ShowNextInstruction();
    }

    /// <summary>Shows the animation of the card's kind, and waits until it is over.</summary>
    /// <param name="otherData">What the animation needs to know, such as the target.</param>
    /// <param name="moments">The card's changes at the table, called one by one. Each happens once, even if the animation is cut short.</param>
    protected IEnumerator Animate(object? otherData = null, params Action[] moments)
    {
        var isOver = false;
        var animation = ActionCardsAnimationManager.Instance.PerformAnimation(this, otherData, () => isOver = true, moments);
        try
        {
            while (!isOver) yield return null;
        }
        finally
        {
            if (!isOver) animation?.PutAway();
        }
    }

    /// <inheritdoc cref="Animate(object?, Action[])"/>
    protected IEnumerator Animate(Action moment, params Action[] moments) => Animate(otherData: null, [moment, .. moments]);

    /// <summary>Strikes a player with the card, and waits until the card is back.</summary>
    protected IEnumerator Slam(Player player)
    {
        if (view is ActionCardView cardView) yield return Wait.For(done => cardView.SlamCardOnPlayer(player.localSeatIndex, done, SlamTime));
    }

    /// <summary>Destroys a player's unused card. Does nothing if the card has already left the table with its owner.</summary>
    /// <param name="card">The card.</param>
    /// <param name="isShown">Whether everybody sees which card it was.</param>
    protected static void Destroy(ActionCard card, bool isShown = false)
    {
        if (card.view is null) return;
        card.IsFaceUp |= isShown;
        card.Discard(withAnimation: isShown, ShowToPlayer: isShown, ShowToPlayerForce: isShown);
    }

    /// <summary>Ends the card's use from within the card's routine.</summary>
    private protected IEnumerator Quit()
    {
        // While the routine runs its first step, <c>use</c> isn't set yet.
        while (use is null) yield return null;
        use.Stop();
        yield return null;
    }

    /// <summary>Stops the use without any further effect, because the card has left the table or the table has been replaced.</summary>
    private void Abandon()
    {
        if (!IsAtWork) return;
        isAbandoned = true;
        use?.Stop();
    }

    private IEnumerator Use(IEnumerator work)
    {
        using var cancel = NotificationCenter.Hear(NotificationType.CancelledAction, OnCancelledAction);
        using var restore = NotificationCenter.Hear(NotificationType.ReceivedGameStateFromNetwork, _ => Abandon());
        var isDone = false;
        try
        {
            yield return work;
            isDone = true;
        }
        finally
        {
            AtWork.Remove(this);
            IsAsking = false;
            if (IsAtTable) End(isCalledOff: isBeingCancelled && !isDone);
        }
    }

    private void End(bool isCalledOff)
    {
        if (isAbandoned)
        {
            Release();
            return;
        }

        if (isCalledOff && CanBeTakenBack)
        {
            TakeBack();
            return;
        }

        if (isCalledOff) WriteStop();
        EndUse();
    }

    /// <summary>Clears away instructions and choices, so that the hand can go on.</summary>
    private protected void Release()
    {
        onConsume = null;
        InstructionBannerHelper.Hide();
        InstructionBannerHelper.instructionIndex = 0;
        ViewBoardButtonManager.Instance.HideAndReset();
        PutBoardBack();
        if (!isBeingUsedForHeroAbility) ActionCardsMenu.Finish(this);
        NotificationCenter.Post(NotificationType.UpdateCards);
    }

    /// <summary>Returns the community cards to their place if they were brought forward for a choice.</summary>
    private static void PutBoardBack()
    {
        var board = Game.dealer.communityCardsGrid;
        if (!board.IsExpanded) return;
        board.SetCardsClickable(false);
        board.Contract();
        NotificationCenter.Post(NotificationType.UnblurGame);
    }
}
