using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <content>
/// How a card lets its owner choose. A choice is a step of the card's routine: it offers, waits, tells the other clients, and ends the use by
/// itself when that is called off.
/// </content>
public abstract partial class ActionCard
{
    private const float BotThinkingTime = 1f;

    private Func<CardViewBase, string>? commandOf;

    /// <summary>The card waits for somebody to choose.</summary>
    public bool IsAsking { get; private set; }

    /// <summary>The card that was chosen last.</summary>
    protected CardViewBase? ChosenCard { get; private set; }

    /// <summary>Something has been chosen: the card can't be taken back any more.</summary>
    protected bool HasChosen { get; private set; }

    /// <summary>Goes on with this card as the chosen one.</summary>
    public void DoActionOnSelectedCard(CardViewBase cardView)
    {
        ChosenCard = cardView;
        if (cardView.cardBase is { LocalSeatIndex: >= 0 and var seat } && seat < Table.GetPlayers().Count) opponent = Table[seat];
        ActionsLogger.Instance.LogAction(commandOf!(cardView), isPokerAction: false, isForced: false);
        Answer();
    }

    /// <summary>Lets the owner choose one of the community cards that were opened last. It is <see cref="ChosenCard"/> from then on.</summary>
    protected IEnumerator ChooseCommunityCard() => ChooseCard(
        static () => NotificationCenter.Post(NotificationType.AllowPlayerToChooseCommunityCard),
        PickCommunityCard, static view => $"CCC-{Table.GetCommunityCardIndex((Card)view.cardBase!)}");

    /// <summary>Lets the owner choose a card. It is <see cref="ChosenCard"/> from then on.</summary>
    /// <param name="offer">Makes the cards selectable that will do.</param>
    /// <param name="pickForBot">Picks one for a bot.</param>
    /// <param name="command">How the other clients are told of a chosen card.</param>
    protected IEnumerator ChooseCard(Action offer, Func<CardViewBase?> pickForBot, Func<CardViewBase, string> command)
    {
        commandOf = command;
        using var choice = NotificationCenter.Hear(NotificationType.SelectedCard, OnSelectedCard);
        yield return Ask(
            () =>
            {
                offer();
                ViewBoardButtonManager.Instance.Show();
            },
            () => NotificationCenter.Post(NotificationType.SelectedCard, pickForBot()));
        ViewBoardButtonManager.Instance.HideAndReset();
    }

    /// <summary>
    /// Waits until the player on turn has chosen. Where that is this client's player, the choice is offered; where it is one of this client's
    /// bots, the bot makes it; anybody else's choice comes from another client.
    /// </summary>
    private protected IEnumerator Ask(Action offer, Action letBotChoose)
    {
        if (isBeingCancelled) yield return Quit();
        IsAsking = true;
        if (IsLocalPlayerPlaying)
        {
            offer();
        }
        else if (IsOwnedByAI && !FTUEManager.IsInTutorial)
        {
            yield return Wait.Seconds(BotThinkingTime);
            letBotChoose();
        }

        while (IsAsking)
        {
            if (isBeingCancelled) yield return Quit();
            yield return null;
        }
    }

    /// <summary>The choice is made.</summary>
    private protected void Answer() => (IsAsking, HasChosen) = (false, true);

    /// <summary>A card of the board that was opened last and is still whole.</summary>
    private static CardViewBase? PickCommunityCard()
    {
        var (first, end) = ((int)Game.PreviousPokerStage, (int)Game.PokerStage);
        var board = Table.getCommunityCards();
        var index = World.Current.Random.Next(first, end);
        while (board.getCard(index).isBurnt) index = index + 1 < end ? index + 1 : first;
        return board.getCard(index).view;
    }

    private void OnSelectedCard(Notification note)
    {
        if (IsAsking && note.data is CardViewBase { cardBase: not null } cardView) DoActionOnSelectedCard(cardView);
    }
}
