using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <content>
/// How a card lets its owner choose. A choice is a step of the card's routine: it offers the options, waits, and tells the other clients. If the use is
/// cancelled meanwhile, the routine ends there.
/// </content>
public abstract partial class ActionCard
{
    private const float BotThinkingTime = 1f;

    /// <summary>Seconds until a bot chooses, so that the others can read the cards.</summary>
    private const float BotThinkingTimeForCards = 2f;

    private static IReadOnlyList<CardViewBase> offered = [];

    private Func<CardViewBase, string>? commandOf;

    /// <summary>Whether the card waits for its owner's choice.</summary>
    public bool IsAsking { get; private set; }

    /// <summary>Whether a card waits for another client's random draw, which arrives as an event. So events must be processed during this wait.</summary>
    internal static bool IsAnyAwaitingWord => AtWork.Exists(static card => card.IsAwaitingWord);

    /// <summary>Whether the card waits for a random draw by another client, and not for a player's choice.</summary>
    private protected virtual bool IsAwaitingWord => false;

    /// <summary>Whether the tutorial's script makes the bots' choices.</summary>
    private protected virtual bool IsScripted => FTUEManager.IsInTutorial;

    /// <summary>The card that was chosen last.</summary>
    protected CardViewBase? ChosenCard { get; private set; }

    /// <summary>Whether a choice for this card has been made. From then on, the owner can't take the card back.</summary>
    protected bool HasChosen { get; private set; }

    /// <summary>Makes <paramref name="cardView"/> the chosen card, and tells the other clients.</summary>
    public void DoActionOnSelectedCard(CardViewBase cardView)
    {
        ChosenCard = cardView;
        if (cardView.cardBase is { LocalSeatIndex: >= 0 and var seat } && seat < Table.GetPlayers().Count) opponent = Table[seat];
        ActionsLogger.Instance.LogAction(commandOf!(cardView));
        Answer();
    }

    /// <summary>Whether the player can choose this card now.</summary>
    public static bool BackupListContains(CardViewBase cardView) => offered.Contains(cardView);

    /// <summary>Lets the owner choose one of the community cards that were opened last. The result is <see cref="ChosenCard"/>.</summary>
    protected IEnumerator ChooseCommunityCard()
    {
        var board = Game.dealer.communityCardsGrid.cards;
        using var hand = IsLocalPlayerPlaying ? new ClearCards(Game.avatars[0].holeCardsFan) : null;
        yield return ChooseCard(
            board.GetRange((int)Game.PreviousPokerStage, Game.PokerStage - Game.PreviousPokerStage),
            static view => $"{CommandCode.ChooseCommunityCard}-{Table.GetCommunityCardIndex((Card)view.cardBase!)}",
            static () => NotificationCenter.Post(NotificationType.AllowPlayerToChooseCommunityCard));
    }

    /// <summary>Lets the owner choose one of the given cards. The result is <see cref="ChosenCard"/>.</summary>
    /// <param name="cards">The cards to choose from. Burnt cards among them can't be chosen.</param>
    /// <param name="command">Returns a card's command, which must be the same on all clients: the other clients find the chosen card by this command.</param>
    /// <param name="offer">Shows the cards to the local player; null if they can be tapped where they lie.</param>
    /// <param name="thinkingTime">The seconds that a bot takes to choose.</param>
    protected IEnumerator ChooseCard(
        IReadOnlyList<CardViewBase> cards, Func<CardViewBase, string> command, Action? offer = null, float thinkingTime = BotThinkingTimeForCards)
    {
        (offered, commandOf) = (cards, command);
        using var choice = NotificationCenter.Hear(NotificationType.SelectedCard, OnSelectedCard);
        using var newCard = NotificationCenter.Hear(NotificationType.ReplayChosenNewCard, note => Replay($"{CommandCode.ChooseNewCard}-{((int[])note.data!)[0]}"));
        using var newHand = NotificationCenter.Hear(NotificationType.ReplayChosenNewHand, note => Replay($"{CommandCode.ChooseNewHand}-{note.data}"));
        using var ownedCard = NotificationCenter.Hear(
            NotificationType.ReplayChosenActionCard, note => Replay($"{CommandCode.ChooseActionCard}-{((int[])note.data!)[0]}-{((int[])note.data)[1]}"));
        try
        {
            yield return Ask(Offer, () => NotificationCenter.Post(NotificationType.SelectedCard, PickForBot()), thinkingTime);
        }
        finally
        {
            TakeOfferBack();
            offered = [];
        }

        void Offer()
        {
            if (offer is not null) offer();
            else foreach (var card in cards) card.SetCanBeClicked(true);
            // The choice may already be made, for example at random.
            if (!IsAsking) return;
            (view as ActionCardView)?.StandByCards();
            // Show the button that hides the cards, unless they are still turning over: then it appears later.
            if (cards.Any(static card => card.GetCanBeClicked)) ViewBoardButtonManager.Instance.Show();
        }
    }

    /// <summary>Chooses one of the cards at random, for human players and bots alike. The result is <see cref="ChosenCard"/>.</summary>
    protected IEnumerator ChooseAnyCard(IReadOnlyList<CardViewBase> cards, Func<CardViewBase, string> command) =>
        ChooseCard(cards, command, static () => NotificationCenter.Post(NotificationType.SelectedCard, PickForBot()), thinkingTime: 0f);

    /// <summary>Returns the command that names a hole card to the other clients.</summary>
    protected static string HoleCardCommand(CardViewBase view)
    {
        var owner = Table[view.cardBase!.LocalSeatIndex];
        return $"{CommandCode.ChooseHoleCard}-{owner.ActorId}-{Table.GetHoleCardIndexFromPlayer(owner, (Card)view.cardBase)}";
    }

    /// <summary>Lets the player on turn make a choice. If the player belongs to another client, does nothing: that client sends the choice.</summary>
    internal static IEnumerator HaveChosen(bool isBotsHere, Action offer, Action letBotChoose, float thinkingTime = BotThinkingTime)
    {
        if (IsLocalPlayerPlaying)
        {
            offer();
        }
        else if (isBotsHere)
        {
            yield return Wait.Seconds(thinkingTime);
            letBotChoose();
        }
    }

    /// <summary>Ends the local player's choice of a card.</summary>
    private protected static void TakeOfferBack()
    {
        foreach (var card in offered) card.SetCanBeClicked(false);
        ViewBoardButtonManager.InstanceIfAny?.HideAndReset();
    }

    /// <summary>Waits until the player on turn has chosen.</summary>
    private protected IEnumerator Ask(Action offer, Action letBotChoose, float thinkingTime = BotThinkingTime)
    {
        if (isBeingCancelled) yield return Quit();
        IsAsking = true;
        yield return HaveChosen(IsOwnedByAI && !IsScripted, offer, letBotChoose, thinkingTime);
        while (IsAsking)
        {
            if (isBeingCancelled) yield return Quit();
            yield return null;
        }

        // If the turn is nearly over, extend it, so that the player has time for the next choice or move.
        Game.LeaveTimeToDecide();
        yield return Game.WaitUntilChoiceIsHeard(LocalSeatIndex);
    }

    /// <summary>Marks the choice as made, and ends the offer to choose.</summary>
    private protected void Answer()
    {
        Settle();
        TakeOfferBack();
        if (IsLocalPlayerPlaying) NotificationCenter.Post(NotificationType.HideInstruction);
    }

    /// <summary>Marks the choice as made. The owner can't cancel the card any more.</summary>
    private protected void Settle()
    {
        (IsAsking, HasChosen) = (false, true);
        InstructionBannerHelper.TempHideCloseButton();
    }

    private static CardViewBase PickForBot()
    {
        var whole = offered.Where(static view => view.cardBase is not Card { isBurnt: true }).ToArray();
        return whole[World.Current.Random.Next(whole.Length)];
    }

    /// <summary>Repeats a choice that was made on another client. The command names the chosen card.</summary>
    private void Replay(string command)
    {
        if (offered.FirstOrDefault(view => commandOf!(view) == command) is { } cardView) NotificationCenter.Post(NotificationType.SelectedCard, cardView);
        else HxDebug.LogErrorSF("{0} has nothing to choose that is {1}", Name, command);
    }

    /// <summary>Called when a card was chosen, on this client or on the client of the owner. Ignores a card that wasn't offered.</summary>
    private void OnSelectedCard(Notification note)
    {
        if (IsAsking && note.data is CardViewBase { cardBase: not null and not Card { isBurnt: true } } cardView && offered.Contains(cardView))
            DoActionOnSelectedCard(cardView);
    }
}
