using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <content>
/// What a card lets its owner choose. Each choice is a step of <see cref="Play"/>: it offers, waits, tells the other clients, and ends the
/// use by itself when it is called off or when the chosen one is protected.
/// </content>
public abstract partial class AbilityCard
{
    /// <summary>The card that was chosen last.</summary>
    protected CardViewBase? ChosenCard { get; private set; }

    /// <summary>Lets the owner choose another player, who is <see cref="ActionCard.opponent"/> from then on.</summary>
    /// <param name="request">Makes the seats selectable that will do.</param>
    /// <param name="pickForBot">Picks one for a bot at the given seat; that seat itself when there is none.</param>
    protected IEnumerator ChooseOpponent(NotificationType request, Func<int, Player> pickForBot)
    {
        using var choice = NotificationCenter.Hear(NotificationType.SelectedPlayer, OnSelectedPlayer);
        yield return Ask(
            () => NotificationCenter.Post(request, LocalSeatIndex),
            () => NotificationCenter.Post(NotificationType.SelectedPlayer, pickForBot(LocalSeatIndex).localSeatIndex));
        yield return EndIfDenied();
    }

    /// <summary>Lets the owner choose one of the community cards that were opened last. It is <see cref="ChosenCard"/> from then on.</summary>
    protected IEnumerator ChooseCommunityCard()
    {
        yield return ChooseCard(
            static () => NotificationCenter.Post(NotificationType.AllowPlayerToChooseCommunityCard),
            PickCommunityCard, static view => $"CCC-{Table.GetCommunityCardIndex((Card)view.cardBase!)}");
    }

    /// <summary>Lets the owner choose a card. It is <see cref="ChosenCard"/> from then on.</summary>
    /// <param name="offer">Makes the cards selectable that will do.</param>
    /// <param name="pickForBot">Picks one for a bot.</param>
    /// <param name="command">How the other clients are told of a chosen card.</param>
    protected IEnumerator ChooseCard(Action offer, Func<CardViewBase?> pickForBot, Func<CardViewBase, string> command)
    {
        writeChoice = command;
        using var choice = NotificationCenter.Hear(NotificationType.SelectedCard, OnSelectedCard);
        yield return Ask(offer, () => NotificationCenter.Post(NotificationType.SelectedCard, pickForBot()));
        if (IsAppliedOnAnOpponent && ChosenCard is ActionCardView) yield return EndIfDenied();
    }

    private Func<CardViewBase, string>? writeChoice;

    /// <summary>Somebody has been chosen, here or on the owner's client.</summary>
    public void OnSelectedPlayer(Notification note)
    {
        if (!IsAsking || note.data is not int seat) return;
        HxDebug.LogSF("CHOSEN player {0}", seat);
        var player = Table[seat];
        if (seat == LocalSeatIndex || !player.IsInHand)
        {
            // Nobody was left to choose, or the chosen one has just gone.
            OnCancelledAction(new(NotificationType.CancelledAction));
        }
        else if (player.IsAllIn && !CanBeUsedOnAllInPlayer)
        {
            if (!IsLocalPlayerPlaying) return;
            _ = new ModalDialogInfo("Persuader.allInPlayer.title", "Persuader.allInPlayer.text");
            NotificationCenter.Post(NotificationType.AllowPlayerToChooseAnotherPlayer, LocalSeatIndex);
        }
        else
        {
            DoActionOnSelectedPlayer(player);
        }
    }

    /// <summary>Goes on with this player as the chosen one.</summary>
    public void DoActionOnSelectedPlayer(Player player)
    {
        opponent = player;
        ActionsLogger.Instance.LogAction($"CP-{player.ActorId}", isPokerAction: false, isForced: false);
        InstructionBannerHelper.Hide();
        Answer();
    }

    /// <summary>A card has been chosen, here or on the owner's client.</summary>
    public void OnSelectedCard(Notification note)
    {
        if (IsAsking && note.data is CardViewBase { cardBase: not null } cardView) DoActionOnSelectedCard(cardView);
    }

    /// <summary>Goes on with this card as the chosen one.</summary>
    public void DoActionOnSelectedCard(CardViewBase cardView)
    {
        ChosenCard = cardView;
        if (cardView.cardBase is { LocalSeatIndex: >= 0 and var seat } && seat < Table.GetPlayers().Count) opponent = Table[seat];
        ActionsLogger.Instance.LogAction(writeChoice!(cardView), isPokerAction: false, isForced: false);
        Answer();
    }

    /// <summary>A card of the board that was opened last and is still whole.</summary>
    private static CardViewBase? PickCommunityCard()
    {
        var (first, end) = ((int)Game.PreviousPokerStage, (int)Game.PokerStage);
        var board = Table.getCommunityCards();
        var index = World.Current.Random.Next(first, end);
        while (board.getCard(index).isBurnt) index = index + 1 < end ? index + 1 : first;
        return board.getCard(index).view;
    }

    /// <summary>Ends the use when the opponent is protected. The card is spent.</summary>
    private IEnumerator EndIfDenied()
    {
        yield return MeetDenierOf(opponent!);
        if (IsDenied) yield return Quit();
    }
}
