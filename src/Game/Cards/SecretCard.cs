using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>
/// A card that is laid down hidden and acts when something happens at the table. A kind says in <see cref="WaitForTrigger"/> what it waits
/// for, calls <see cref="SetOff"/> when that has come, and writes in <see cref="Play"/> what it does then. It acts once.
/// </summary>
public abstract partial class SecretCard : ActionCard
{
    private const int TriggeredStep = 1;
    private const int DeniedStep = 2;

    private readonly List<(NotificationType Type, NotificationCenter.OnNotificationDelegate Listener)> hearings = [];
    private Action? whenOver;

    /// <summary>The seats whose cards have still to act at the end of this betting round. The hand waits for them.</summary>
    public static Queue<int> playerIndicesWithSecretCardsThatActOnBettingRoundOverQueue { get; set; } = new();

    /// <summary>Set off or used up; it only waits to be taken away.</summary>
    public bool isConsumed { get; protected set; }

    /// <summary>The card has nothing left to do in this hand. Whoever is all in keeps all playing cards as they are to the end.</summary>
    protected virtual bool IsPointless => ModifiesHoldemCards && !ExtraCheck.NoOneAllIn();

    private bool CanStillAct => CanUseNowExtraCheck && !IsPointless;

    private bool IsDeployed => !isConsumed && Owner.deployedSecretCards.Contains(this);

    /// <summary>Lays the card down before its owner. Nobody else sees what it is.</summary>
    public override void StartActionCard(Action? onConsume)
    {
        base.StartActionCard(onConsume);
        IsFaceUp = LocalSeatIndex == 0;
        var isNew = !Owner.deployedSecretCards.Contains(this);
        // The table that is on its way to this client has the card where it belongs.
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
        // Who is robbed of the last chip is all in without a move.
        Hear(NotificationType.FrozenHoldemCards, LeaveIfPointless);
        LineUp();
    }

    /// <summary>Whether the card acts on a player, or is going to when he or she sets it off: nothing protects from it.</summary>
    internal bool Catches(Player player) => !IsDenied && player.GetADeployedCardDenier() is null && (!isConsumed || opponent == player);

    /// <summary>Whether the card changes what this player gets at the end of a hand.</summary>
    public virtual bool ShouldApplyCardForPlayerBeforeFaceoff(Player player) => false;

    /// <summary>The chips that it takes back out of the pot then, of a player's bet.</summary>
    public virtual int ChipsToTakeBack(int bet) => 0;

    /// <summary>Does that.</summary>
    public virtual void ApplyOnPlayer(Player player)
    {
    }

    /// <summary>Where the card comes down before it acts.</summary>
    public virtual Vector3 GetTargetPosWhenSlamming() => Game.avatars[LocalSeatIndex].Object.Position;

    /// <summary>Ends the card.</summary>
    /// <param name="isJustBeingDeleted">It goes without having acted.</param>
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
        // Whoever waits for the card goes on, even if its owner has left in the middle of it.
        if (hasOwnerGone) whenOver?.Invoke();
    }

    /// <summary>Has the card listen for whatever sets it off. Cards that others call on need nothing here.</summary>
    protected virtual void WaitForTrigger()
    {
    }

    /// <summary>What the card does once it is set off.</summary>
    protected virtual IEnumerator Play()
    {
        yield break;
    }

    /// <summary>Listens as long as the card lies there.</summary>
    protected void Hear(NotificationType type, NotificationCenter.OnNotificationDelegate listener)
    {
        NotificationCenter.AddListener(listener, type);
        hearings.Add((type, listener));
    }

    /// <summary>The card acts, and the table waits for it.</summary>
    /// <param name="whenOver">Goes on with what set the card off. <see cref="ActionCard.IsDenied"/> says whether the card had its effect.</param>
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

    /// <summary>Has the card act when a betting round is over, if it can then. Several such cards act one after the other.</summary>
    protected void ActWhenRoundIsOver() => Hear(NotificationType.BettingRoundOver, OnBettingRoundOver);

    /// <summary>Explains what the card does to whom, or, once something has protected the other player, what that was.</summary>
    protected void InstructionBannerSecondMsg()
    {
        InstructionBannerHelper.instructionIndex = IsDenied ? DeniedStep : TriggeredStep;
        InstructionBannerHelper.TextData.AddOtherPlayerName(Owner).AddOtherActionCardName(DeniedBy);
        if (!IsDenied) NoteInLog();
        InstructionBannerHelper.Show();
    }

    /// <summary>Once set off, a card is gone.</summary>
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

    /// <summary>Everybody has to see which card has gone off, and whose it is, before it does anything.</summary>
    private IEnumerator RevealAndPlay()
    {
        if (view is ActionCardView cardView) yield return cardView.Reveal();
        IsFaceUp = true;
        yield return Play();
    }

    /// <summary>Tells that a card was laid down, but not which.</summary>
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
        // The chips are also swept together before the first round, and when a hand is given up.
        if (Game.IsHandUnderWay && CanStillAct) Game.StartRoutine(TakeTurnWhenRoundIsOver());
    }

    private IEnumerator TakeTurnWhenRoundIsOver()
    {
        var queue = playerIndicesWithSecretCardsThatActOnBettingRoundOverQueue;
        queue.Enqueue(LocalSeatIndex);
        while (queue.Peek() != LocalSeatIndex) yield return null;
        // A card before this one may have destroyed it, or left it nothing to do.
        if (CanStillAct) SetOff();
        while (IsAtWork) yield return null;
        queue.Dequeue();
    }

    /// <summary>
    /// Has the cards of all seats take turns round the table from the dealer on, wherever several wait for the same. Who laid one down first is known
    /// only to those who were there.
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
