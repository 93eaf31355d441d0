using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <content>
/// How a card lets its owner choose. A choice is a step of the card's routine: it offers, waits, tells the other clients, and ends the use by
/// itself when that is called off.
/// </content>
public abstract partial class ActionCard
{
    private const float BotThinkingTime = 1f;

    /// <summary>Long enough for the others to read what a bot is choosing from.</summary>
    private const float BotThinkingTimeForCards = 2f;

    private static IReadOnlyList<CardViewBase> offered = [];

    private Func<CardViewBase, string>? commandOf;

    /// <summary>The card waits for somebody to choose.</summary>
    public bool IsAsking { get; private set; }

    /// <summary>A card at work, perhaps a hero's, needs to hear from another client before it can go on.</summary>
    internal static bool IsAnyAwaitingWord => AtWork.Exists(static card => card.IsAwaitingWord);

    /// <summary>The card is at work and needs to hear from another client, though nobody thinks about a choice there.</summary>
    private protected virtual bool IsAwaitingWord => false;

    /// <summary>What a bot chooses stands in the script of the lesson.</summary>
    private protected virtual bool IsScripted => FTUEManager.IsInTutorial;

    /// <summary>The card that was chosen last.</summary>
    protected CardViewBase? ChosenCard { get; private set; }

    /// <summary>Something has been chosen: the card can't be taken back any more.</summary>
    protected bool HasChosen { get; private set; }

    /// <summary>Goes on with this card as the chosen one.</summary>
    public void DoActionOnSelectedCard(CardViewBase cardView)
    {
        ChosenCard = cardView;
        if (cardView.cardBase is { LocalSeatIndex: >= 0 and var seat } && seat < Table.GetPlayers().Count) opponent = Table[seat];
        ActionsLogger.Instance.LogAction(commandOf!(cardView));
        Answer();
    }

    /// <summary>Whether this is one of the cards that can be chosen now.</summary>
    public static bool BackupListContains(CardViewBase cardView) => offered.Contains(cardView);

    /// <summary>Lets the owner choose one of the community cards that were opened last. It is <see cref="ChosenCard"/> from then on.</summary>
    protected IEnumerator ChooseCommunityCard()
    {
        var board = Game.dealer.communityCardsGrid.cards;
        using var hand = IsLocalPlayerPlaying ? new ClearCards(Game.avatars[0].holeCardsFan) : null;
        yield return ChooseCard(
            board.GetRange((int)Game.PreviousPokerStage, Game.PokerStage - Game.PreviousPokerStage),
            static view => $"{CommandCode.ChooseCommunityCard}-{Table.GetCommunityCardIndex((Card)view.cardBase!)}",
            static () => NotificationCenter.Post(NotificationType.AllowPlayerToChooseCommunityCard));
    }

    /// <summary>Lets the owner choose one of some cards. It is <see cref="ChosenCard"/> from then on.</summary>
    /// <param name="cards">Those that can be chosen. Burnt ones among them can't.</param>
    /// <param name="command">How the other clients are told of a card. It has to name the same one there.</param>
    /// <param name="offer">How the local player gets to see them; none when they lie where they can be tapped.</param>
    /// <param name="thinkingTime">How long a bot takes over it.</param>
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
            // It may have been decided at once.
            if (!IsAsking) return;
            (view as ActionCardView)?.StandByCards();
            // Cards that have still to be opened can't be put aside: the button comes with them.
            if (cards.Any(static card => card.GetCanBeClicked)) ViewBoardButtonManager.Instance.Show();
        }
    }

    /// <summary>Has chance choose one of some cards, for whoever's card it is. It is <see cref="ChosenCard"/> from then on.</summary>
    protected IEnumerator ChooseAnyCard(IReadOnlyList<CardViewBase> cards, Func<CardViewBase, string> command) =>
        ChooseCard(cards, command, static () => NotificationCenter.Post(NotificationType.SelectedCard, PickForBot()), thinkingTime: 0f);

    /// <summary>How the other clients are told of a hole card.</summary>
    protected static string HoleCardCommand(CardViewBase view)
    {
        var owner = Table[view.cardBase!.LocalSeatIndex];
        return $"{CommandCode.ChooseHoleCard}-{owner.ActorId}-{Table.GetHoleCardIndexFromPlayer(owner, (Card)view.cardBase)}";
    }

    /// <summary>
    /// Puts a choice to the player on turn, for a card or an ability. Where that is this client's player, the choice is offered; where it is one of
    /// this client's bots, the bot makes it; anybody else's choice comes from another client.
    /// </summary>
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

    /// <summary>The local player can't choose any more.</summary>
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

        // The owner's game goes on when it knows that this was heard. What the card asks for next comes that much later, and nobody misses the turn for it.
        Game.LeaveTimeToDecide();
        yield return Game.WaitUntilChoiceIsHeard(LocalSeatIndex);
    }

    /// <summary>The choice is made, and the board doesn't ask for it any longer.</summary>
    private protected void Answer()
    {
        Settle();
        TakeOfferBack();
        if (IsLocalPlayerPlaying) NotificationCenter.Post(NotificationType.HideInstruction);
    }

    /// <summary>It is settled what the card is aimed at: there is no way back.</summary>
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

    /// <summary>Another client's player has chosen the card that goes by this command.</summary>
    private void Replay(string command)
    {
        if (offered.FirstOrDefault(view => commandOf!(view) == command) is { } cardView) NotificationCenter.Post(NotificationType.SelectedCard, cardView);
        else HxDebug.LogErrorSF("{0} has nothing to choose that is {1}", Name, command);
    }

    /// <summary>A card has been chosen, here or on the owner's client. It may be one that nobody has offered.</summary>
    private void OnSelectedCard(Notification note)
    {
        if (IsAsking && note.data is CardViewBase { cardBase: not null and not Card { isBurnt: true } } cardView && offered.Contains(cardView))
            DoActionOnSelectedCard(cardView);
    }
}
