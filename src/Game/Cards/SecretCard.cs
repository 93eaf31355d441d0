using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>
/// A card that is deployed face down, and acts once, when something happens at the table. A derived class listens for its trigger in <see
/// cref="WaitForTrigger"/>, calls <see cref="SetOff"/> when it occurs, and writes the effect in <see cref="Play"/>.
/// </summary>
public abstract partial class SecretCard : ActionCard
{
    private const int TriggeredStep = 1;
    private const int DeniedStep = 2;

    private readonly List<(NotificationType Type, NotificationCenter.OnNotificationDelegate Listener)> hearings = [];
    private Action? whenOver;

    /// <summary>The seats whose secret cards have yet to act at the end of this betting round. The hand waits for them.</summary>
    public static Queue<int> playerIndicesWithSecretCardsThatActOnBettingRoundOverQueue { get; set; } = new();

    /// <summary>Whether the card has been triggered or used up.</summary>
    public bool isConsumed { get; protected set; }

    /// <summary>
    /// Whether the card can't have an effect in this hand any more. By default, this is true for cards that change playing cards, as soon as a player is
    /// all-in.
    /// </summary>
    protected virtual bool IsPointless => ModifiesHoldemCards && !ExtraCheck.NoOneAllIn();

    private bool CanStillAct => CanUseNowExtraCheck && !IsPointless;

    private bool IsDeployed => !isConsumed && Owner.deployedSecretCards.Contains(this);

    /// <summary>Deploys the card in front of its owner. Nobody else sees which card it is.</summary>
    public override void StartActionCard(Action? onConsume)
    {
        base.StartActionCard(onConsume);
        IsFaceUp = LocalSeatIndex == 0;
        var isNew = !Owner.deployedSecretCards.Contains(this);
        // A reconnecting client needn't deploy the card: it soon receives a table on which this is done.
        if (isNew && PlayerData.connectionData.isQuickJoiner) return;
        if (isNew)
        {
            isReady = false;
            DeployedSceretCardInstructionBanner();
        }

        Owner.RemoveActionCard(this);
        Owner.deployedSecretCards.Add(this);
        StopWaiting();
        WaitForTrigger();
        Hear(NotificationType.PlayerAllIn, LeaveIfPointless);
        // An all-in freezes the playing cards. Listen for this, too, as `PlayerAllIn` isn't sent if an action card takes a player's last chips.
        Hear(NotificationType.FrozenHoldemCards, LeaveIfPointless);
        LineUp();
    }

    /// <summary>Whether the card can affect this player. It can't if the player is protected, or if somebody else has triggered the card.</summary>
    internal bool Catches(Player player) => !IsDenied && player.GetADeployedCardDenier() is null && (!isConsumed || opponent == player);

    /// <summary>Whether the card changes what this player gets at the end of a hand.</summary>
    public virtual bool ShouldApplyCardForPlayerBeforeFaceoff(Player player) => false;

    /// <summary>Returns how many chips of this bet the card takes back at the end of the hand.</summary>
    public virtual int ChipsToTakeBack(int bet) => 0;

    /// <summary>Changes what a player gets at the end of a hand.</summary>
    public virtual void ApplyOnPlayer(Player player)
    {
    }

    /// <summary>Returns the place to which the card moves before it acts.</summary>
    public virtual Vector3 GetTargetPosWhenSlamming() => Game.avatars[LocalSeatIndex].Object.Position;

    /// <summary>Removes the card from the table.</summary>
    /// <param name="isJustBeingDeleted">Whether the card had no effect.</param>
    public void UsedCard(bool isJustBeingDeleted)
    {
        StopWaiting();
        if (!isJustBeingDeleted) NotificationCenter.Post(NotificationType.TriggeredSecretCard, this);
        isConsumed = true;
        var consume = onConsume;
        Release();
        NotificationCenter.Post(NotificationType.UsedActionCard, this);
        Owner.deployedSecretCards.Remove(this);
        HxDebug.Assert(consume is not null, "[onConsume] This should have been assigned on activation.");
        consume();
    }

    public override void Discard(bool withAnimation = true, bool ShowToPlayer = false, bool ShowToPlayerForce = false)
    {
        StopWaiting();
        base.Discard(withAnimation, ShowToPlayer, ShowToPlayerForce);
    }

    public override void OnViewDetached()
    {
        StopWaiting();
        var hasOwnerGone = IsAtWork && IsAtTable && Owner.IsFolded;
        base.OnViewDetached();
        // The move that triggered the card goes on, even if the card's owner has left the hand meanwhile.
        if (hasOwnerGone) whenOver?.Invoke();
    }

    /// <summary>Starts to listen for the card's trigger. Empty if a call of <c>Consume</c> triggers the card.</summary>
    protected virtual void WaitForTrigger()
    {
    }

    /// <summary>What the card does once it is triggered.</summary>
    protected virtual IEnumerator Play()
    {
        yield break;
    }

    /// <summary>Listens to a notification for as long as the card is deployed.</summary>
    protected void Hear(NotificationType type, NotificationCenter.OnNotificationDelegate listener)
    {
        NotificationCenter.AddListener(listener, type);
        hearings.Add((type, listener));
    }

    /// <summary>Triggers the card. The hand waits until its effect is over.</summary>
    /// <param name="whenOver">
    /// Continues the move that triggered the card. <see cref="ActionCard.IsDenied"/> says whether a protection stopped the card.
    /// </param>
    protected void SetOff(Action? whenOver = null)
    {
        if (!IsDeployed) return;
        StopWaiting();
        Table.Ledger.NoteCard(this);
        isConsumed = true;
        this.whenOver = whenOver;
        ActivatedSecretCard();
        Begin(RevealAndPlay());
    }

    /// <summary>Triggers the card at the end of a betting round, if it can have an effect then. Several such cards act one after the other.</summary>
    protected void ActWhenRoundIsOver() => Hear(NotificationType.BettingRoundOver, OnBettingRoundOver);

    /// <summary>Explains what the card does to its target, or what has protected the target.</summary>
    protected void InstructionBannerSecondMsg()
    {
        InstructionBannerHelper.instructionIndex = IsDenied ? DeniedStep : TriggeredStep;
        InstructionBannerHelper.TextData.AddOtherPlayerName(Owner).AddOtherActionCardName(DeniedBy);
        if (!IsDenied) NoteInLog();
        InstructionBannerHelper.Show();
    }

    /// <summary>A triggered card can't return to the hand.</summary>
    private protected override bool CanBeTakenBack => false;

    private protected override void EndUse()
    {
        if (IsDenied) InstructionBannerSecondMsg();
        UsedCard(isJustBeingDeleted: IsDenied);
        whenOver?.Invoke();
    }

    private void ActivatedSecretCard()
    {
        InstructionBannerHelper.showCloseButton = false;
        if (view is ActionCardView cardView) Game.actionCardsMenu.ActivatedSecretCard(cardView);
    }

    /// <summary>Shows everybody which card has been triggered, and whose it is, before its effect begins.</summary>
    private IEnumerator RevealAndPlay()
    {
        if (view is ActionCardView cardView) yield return cardView.Reveal();
        IsFaceUp = true;
        yield return Play();
    }

    /// <summary>Tells everybody that a secret card was deployed, but not which.</summary>
    private void DeployedSceretCardInstructionBanner()
    {
        InstructionBannerHelper.showCloseButton = false;
        InstructionBannerHelper.TextData.KeyPrefixOverride = "secretCard";
        InstructionBannerHelper.Show();
        InstructionBannerHelper.Hide();
    }

    private void LeaveIfPointless(Notification note)
    {
        if (!IsDeployed || !IsPointless) return;
        Discard();
        var texts = World.Current.Localisation;
        if (LocalSeatIndex == 0) NotificationBanner.Say(texts.Format("deployedSecretDiscarded.text", texts.Get(Name + ".title")));
    }

    private void OnBettingRoundOver(Notification note)
    {
        // Act only during a hand: `BettingRoundOver` is also sent before the first betting round and after a cancelled hand.
        if (Game.IsHandUnderWay && CanStillAct) Game.StartRoutine(TakeTurnWhenRoundIsOver());
    }

    private IEnumerator TakeTurnWhenRoundIsOver()
    {
        var queue = playerIndicesWithSecretCardsThatActOnBettingRoundOverQueue;
        queue.Enqueue(LocalSeatIndex);
        while (queue.Peek() != LocalSeatIndex) yield return null;
        // A card that has acted before may have destroyed this one, or left it without an effect.
        if (CanStillAct) SetOff();
        while (IsAtWork) yield return null;
        queue.Dequeue();
    }

    /// <summary>
    /// Makes deployed cards with the same trigger act in the order of the seats, from the dealer on: a reconnected client doesn't know the order of
    /// deployment.
    /// </summary>
    private static void LineUp()
    {
        foreach (var player in Table.GetPlayersOrderedStartingFrom(Table.DealerPosition))
        {
            foreach (var card in player.deployedSecretCards)
            {
                var waitsFor = card.hearings.ToArray();
                card.StopWaiting();
                foreach (var (type, listener) in waitsFor) card.Hear(type, listener);
            }
        }
    }

    private void StopWaiting()
    {
        foreach (var (type, listener) in hearings) NotificationCenter.RemoveListener(listener, type);
        hearings.Clear();
    }
}
