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

    /// <summary>Plays a new hand up to a seat's turn. All call and check on the way.</summary>
    protected void Deal(PokerStageType stage, int turnOf, params int[] stacks)
    {
        if (Game.pokerTable is not null) Game.OnLeftTable();
        Seat(TestTable.CashGame(bigBlind: 100, ante: 0f), stacks, static player => player.SetActorId(player.localSeatIndex + 1));
        foreach (var player in Table) player.Deck.PrepareDeckForHand([]);
        Game.LaunchSinglePlayerTable(Game.playerList!);
        MoveUntil(() => Game.PokerStage == stage && Table.CurrentSeatIndex == turnOf);
    }

    /// <summary>All call and check until something is so when somebody is to move.</summary>
    protected void MoveUntil(Func<bool> isSo)
    {
        while (true)
        {
            PlayUntil(IsSomebodyToMove);
            if (isSo()) return;
            Game.CurrentPlayer!.CallOrCheck();
            // A call is made a frame later.
            Play(frames: 2, Frame);
        }
    }

    /// <summary>Plays a card to its end, without dice. Whoever is asked takes the first that is offered.</summary>
    protected ActionCard Play(CardType kind, int seat = 0)
    {
        var card = Give(kind, seat);
        card.overriddenDiceValueToActivate = 1;
        Assert.True(card.CanUseNow, card.InstructionBannerHelper.cannotUseNowMsg);
        Begin(card);
        PlayUntil(IsOver, within: 60);
        return card;
    }

    /// <summary>Seats another hero.</summary>
    protected void Become(int seat, Hero hero)
    {
        Table[seat].heroIndex = (byte)hero;
        Game.avatars[seat].HeroIndex = (byte)hero;
    }

    /// <summary>A card is being played, or something it has begun still moves.</summary>
    protected static bool IsAtWork => ActionCardsMenu.IsActionCardInProgress || ActionCard.CardBusy || CardViewBase.AreCardsMoving;

    /// <summary>Lets whoever is asked go on choosing, and says when nothing is left to choose or to wait for.</summary>
    protected bool IsOver()
    {
        if (IsAtWork) CardsAtPlay.Choose();
        return !IsAtWork;
    }

    protected bool IsSomebodyToMove() =>
        Game.pokerTable is not null && Table.moveCount > 2 && Game.CurrentPlayer is { isWaitingForTurn: true } && !IsAtWork &&
        (Game.WaitingForRemotePokerAction || Game.IsLocalPlayerPlaying);
}
