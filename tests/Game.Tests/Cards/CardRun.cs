using Faceoff.GameCore.Scenes.Gallery;
using Faceoff.GameCore.Tests.GameFlow;

namespace Faceoff.GameCore.Tests.Cards;

/// <summary>
/// A table at which cards are played one by one. Everybody holds only what the test deals, and moves only when the test says so.
/// </summary>
public abstract class CardRun : HandRun
{
    protected CardRun() => LocalMove = null;

    protected int[] Stacks => [.. Table.Select(static player => player.ChipStack)];

    /// <summary>Plays a new hand up to a seat's turn. Until then, all players call or check.</summary>
    protected void Deal(PokerStageType stage, int turnOf, params int[] stacks)
    {
        if (Game.pokerTable is not null) Game.OnLeftTable();
        Seat(TestTable.CashGame(bigBlind: 100, ante: 0f), stacks, static player => player.SetActorId(player.localSeatIndex + 1));
        foreach (var player in Table) player.Deck.PrepareDeckForHand([]);
        Game.LaunchSinglePlayerTable(Game.playerList!);
        MoveUntil(() => Game.PokerStage == stage && Table.CurrentSeatIndex == turnOf);
    }

    /// <summary>Lets one player after the other call or check, until the condition is true at the beginning of a turn.</summary>
    protected void MoveUntil(Func<bool> isSo)
    {
        while (true)
        {
            PlayUntil(IsSomebodyToMove);
            if (isSo()) return;
            Game.CurrentPlayer!.CallOrCheck();
            // A player's call takes effect a frame later. Without this wait, the player could call twice.
            Play(frames: 2, Frame);
        }
    }

    /// <summary>Plays a card to its end, without dice. Each choice takes the first option.</summary>
    protected ActionCard Play(CardType kind, int seat = 0)
    {
        var card = Give(kind, seat);
        card.overriddenDiceValueToActivate = 1;
        Assert.True(card.CanUseNow, card.InstructionBannerHelper.cannotUseNowMsg);
        Begin(card);
        PlayUntil(IsOver, within: 60);
        return card;
    }

    /// <summary>Replaces the hero at a seat.</summary>
    protected void Become(int seat, Hero hero)
    {
        Table[seat].heroIndex = (byte)hero;
        Game.avatars[seat].HeroIndex = (byte)hero;
    }

    /// <summary>Whether a card is being played, or any card still moves.</summary>
    protected static bool IsAtWork => ActionCardsMenu.IsActionCardInProgress || ActionCard.CardBusy || CardViewBase.AreCardsMoving;

    /// <summary>Makes the next choice for the card that is being played. Returns whether the card has ended.</summary>
    protected bool IsOver()
    {
        if (IsAtWork) CardsAtPlay.Choose();
        return !IsAtWork;
    }

    protected bool IsSomebodyToMove() =>
        Game.pokerTable is not null && Table.moveCount > 2 && Game.CurrentPlayer is { isWaitingForTurn: true } && !IsAtWork &&
        (Game.WaitingForRemotePokerAction || Game.IsLocalPlayerPlaying);
}
