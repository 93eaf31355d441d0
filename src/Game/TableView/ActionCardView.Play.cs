using System.Collections;
using System.Numerics;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.TableView;

/// <content>
/// How a card is played, in the same way on every client: it is paid for, rolls its dice, is shown to all, may be stopped by handcuffs, and
/// takes effect. Only the choice of the card is sent over the network.
/// </content>
public partial class ActionCardView
{
    /// <summary>The size of a card that acts in front of its owner: large enough to recognise its picture.</summary>
    private const float PlayedScale = 0.72f;

    /// <summary>The scale of a secret card while it is revealed.</summary>
    private const float RevealedScale = 1f;
    private const float TimeToReveal = 0.4f;
    private const float TimeToSee = 0.5f;

    private CardsFan? previousFan;
    private int previousDepth;
    private Routine? play;

    /// <summary>Whether the player may enlarge the card to read it.</summary>
    public bool canBeZoomed { get; set; } = true;

    /// <summary>The card's dice.</summary>
    public SpinnerCardView spinnerCardView => field ??= new(this);

    /// <summary>Plays the card.</summary>
    /// <param name="skipLoggingAction">Whether the command was already logged elsewhere.</param>
    public void SelectedActionCard(bool skipLoggingAction)
    {
        var (card, game) = (actionCard!, GameController.Instance);
        if (!skipLoggingAction) ActionsLogger.Instance.LogAction($"{CommandCode.PlayActionCard}-{card.PlayerId}-{card.CardIndex}");
        NotificationCenter.Post(NotificationType.SelectedActionCard, card);
        game.UsingActionOrHeroPower = true;
        if (card.LocalSeatIndex == 0)
        {
            SetCanBeClicked(false);
            game.CurrentPlayerAvatar.choice.canClick = false;
        }

        game.actionCardsMenu.SelectedActionCard(this);
        card.Pay();
        if (!MenuManager.Instance.currentTableData!.isLocalTable) card.EarnTime();
        SimpleSoundManager.Play(CommonSounds.ACTION_CARD_ACTIVATION);
        (previousFan, previousDepth, canBeZoomed) = (fan, GetDepth(), false);
        SetDepth(TableParts.PlayedCard);
        // Run this routine on the game: the card's own routines stop when it moves to another fan.
        play = game.StartRoutine(Play(card));
    }

    /// <summary>Brings a cancelled card back to its fan.</summary>
    public void ReturnToPreviousFan()
    {
        if (previousFan is null) return;
        if (fan is null) previousFan.AddCard(this);
        SetDepth(previousDepth);
        (previousFan, canBeZoomed) = (null, true);
    }

    /// <summary>Places the played card where its owner can see it while choosing a target: beside a single hero, between two, below three or more.</summary>
    public void StandByHeroes(int heroes)
    {
        if (heroes == 2) StandBeforeTable(new(0f, -2f, 0f), 2.22f);
        else if (heroes == 1) StandBeforeTable(new(330f, -2f, 0f), 2.22f);
        else StandBeforeTable(new(0f, -283f, 0f), 1.36f);
    }

    /// <summary>Places the played card below the cards from which its owner now chooses.</summary>
    public void StandByCards() => StandBeforeTable(new(280f, -284f, 0f), 1.15f);

    /// <summary>Moves the card in front of its owner's seat, to show whose it is.</summary>
    public void StandBeforeOwner() => MoveCardTo(PlaceBeforeOwner, PlayedScale);

    /// <summary>Reveals a secret card that was triggered: it turns over, moves in front of its owner's seat, and is larger for a moment.</summary>
    public IEnumerator Reveal()
    {
        SetDepth(TableParts.PlayedCard);
        yield return Wait.For(done =>
        {
            MoveCardTo(PlaceBeforeOwner, RevealedScale, onComplete: done);
            if (actionCard!.IsFaceUp) SimpleSoundManager.Play(CommonSounds.CARD_FLIP);
            else TurnCardOver(TimeToReveal, withScaleAnimation: false);
        });
        yield return Wait.Seconds(TimeToSee);
        MyTween.ScaleTo(this, new(PlayedScale), TimeToReveal);
    }

    /// <summary>The played card's place: in front of its owner's seat or, for a secret card, where it will lie once deployed.</summary>
    private Vector3 PlaceBeforeOwner => actionCard is SecretCard { isConsumed: false, LocalSeatIndex: var seat }
        ? GetDeployedSecretCardsFanPosition(seat)
        : GameController.Instance.avatars[actionCard!.LocalSeatIndex].playedCardPosition.Position;

    private void StandBeforeTable(Vector3 place, float size) => MoveCardTo(
        CardsFan.centerScreenPos.ToWorldPoint(place) with { Z = CENTER_Z_OFFSET }, size);

    /// <summary>Plays this card if it is the one that another client's player has chosen.</summary>
    private void OnReplaySelectedActionCard(Notification note)
    {
        if (note.data is not int[] { Length: >= 2 } chosen || actionCard is not { LocalSeatIndex: >= 0 } card || card.PlayerId != chosen[0]) return;
        if (GameController.Instance.Table[card.LocalSeatIndex].actionCards.IndexOf(card) is var index && (index < 0 || index != chosen[1])) return;
        note.data = null;
        SelectedActionCard(skipLoggingAction: true);
    }

    private IEnumerator Play(ActionCard card)
    {
        var hasBegun = false;
        var isLost = false;
        try
        {
            card.isBeingCancelled = false;
            using (NotificationCenter.Hear(NotificationType.CancelledAction, card.OnCancelledAction))
            {
                var hasDice = card.MinDiceValueToActivate > 1;
                if (hasDice) yield return Roll(card);
                isLost = card.IsDiceRollFailed;
                if (isLost) yield break;
                yield return WaitWhileShowingSelectedActionCardToPlayers(card, skipShowToPlayer: hasDice);
                yield return GameController.Instance.WaitUntilChoiceIsHeard(card.LocalSeatIndex);
                if (card.isBeingCancelled) yield break;
                HandCuffs? handCuffs = null;
                yield return Wait.For(done => GameController.Instance.Table.GetADeployedHandCuffsCardExcept(card, found =>
                {
                    handCuffs = found;
                    done();
                }));
                HxDebug.LogSF("Hand cuffs card found? {0}", handCuffs is not null);
                isLost = handCuffs is not null;
                if (isLost) yield return Wait.For(done => handCuffs!.Consume(card, done));
                if (isLost) yield break;
            }

            hasBegun = true;
            // Don't name an opponent's secret card: the local player can read the log.
            HxDebug.LogSF("STARTED {0}", card is SecretCard { LocalSeatIndex: > 0 } ? "a secret card" : card.Name);
            if (card is SecretCard) MoveToDeployedSecrets(card);
            card.StartActionCard(OnConsume);
            if (card is not SecretCard) yield break;
            ActionCardsMenu.Finish(card);
            GameController.Instance.LeaveTimeToDecide();
        }
        finally
        {
            if (!hasBegun && ActionCard.IsAtTable)
            {
                if (isLost) Lose(card);
                else card.TakeBack();
            }
        }
    }

    /// <summary>Discards a card that failed before it took effect. The price paid for the card is lost.</summary>
    private void Lose(ActionCard card)
    {
        // A card that handcuffs have stopped is already discarded, and has no view any more.
        if (card.view == this) card.Discard();
        NotificationCenter.Post(NotificationType.UsedActionCard, card);
        ActionCardsMenu.Finish(card);
    }

    /// <summary>Rolls the card's dice. If the roll fails, and the owner has deployed a lucky charm, rolls again.</summary>
    private IEnumerator Roll(ActionCard card)
    {
        while (true)
        {
            yield return DiceUI.Instance.Roll(this);
            if (!card.IsDiceRollFailed) yield break;
            if (GameController.Instance.Table[card.LocalSeatIndex].GetDeployedLuckyCharms() is not { } charms) break;
            HxDebug.Log("Activating lucky charms");
            yield return Wait.For(done => charms.Consume(this, done));
        }

        SimpleSoundManager.Play(CommonSounds.CARD_FLY_OFF);
    }

    private IEnumerator WaitWhileShowingSelectedActionCardToPlayers(ActionCard card, bool skipShowToPlayer)
    {
        if (card.LocalSeatIndex == 0) card.IsFaceUp = true;
        yield return Wait.For(done => MoveCardTo(PlaceBeforeOwner, PlayedScale, skipShowToPlayer, onComplete: done));
    }

    /// <summary>Deploys a secret card: lays it face down beside its owner's others.</summary>
    private void MoveToDeployedSecrets(ActionCard card)
    {
        var avatar = GameController.Instance.avatars[card.LocalSeatIndex];
        card.LocalAvatarAnimatedReaction("smirking");
        if (fan is null) avatar.deployedSecretCards.AddCard(this);
        else fan.SwapCradToAnotherFan(this, avatar.deployedSecretCards);
        avatar.AppendToLog(World.Localisation.Get("messages.deployingSecretCard"));
        SimpleSoundManager.Play(CommonSounds.CARD_DEAL);
        ActionCardsMenu.DeployedSeceretCard(this);
        NotificationCenter.Post(NotificationType.DeployedSecretCard, card);
    }
}
