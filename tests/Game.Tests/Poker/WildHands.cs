/*
 * Drives a poker game with random input while a PotJudge watches the chips and collects what
 * doesn't add up in Differences. Play opens a table when one is needed, then alternates between
 * acting for whoever must move and stepping the world until the judge has counted the hand. Act
 * may play an action card first, which runs its own stepping loop, and then makes a poker move.
 * Notifications raised during a step set the turn flag, deal new stacks and make players leave.
 * The choices here and in AnyMove draw on the one Random passed in, so their order matters for
 * repeating a run.
 */
#pragma warning disable IDE0005 // The global usings contain most of these namespaces, too.
using Faceoff.Engine;
using Faceoff.GameCore.Cards;
using Faceoff.GameCore.Foundation;
using Faceoff.GameCore.GameFlow;
using Faceoff.GameCore.MetaMenus;
using Faceoff.GameCore.Multiplayer;
using Faceoff.GameCore.Scenes.Gallery;
using Faceoff.GameCore.Shell;
using Faceoff.GameCore.TableOverlays;
using Faceoff.GameCore.TableView;

namespace Holdem.Tests;

/// <summary>Plays hands with random stacks, random moves, and random action cards, most of which affect chips.</summary>
internal sealed class WildHands(GameController game, Random random) : IDisposable
{
    private const double Frame = 0.25;
    private const int FramesToClear = 4;
    private const int FramesToChoose = 6;
    private const int HandsAtATable = 9;
    private const int LongestHand = 20000;

    private static readonly CardType[] Kinds =
    [
        CardType.FairPlay, CardType.TarantulaJuice, CardType.GiddyUp, CardType.Persuader, CardType.NailedDown, CardType.Snatch, CardType.CutDirt,
        CardType.PokerFace, CardType.GatlingGun, CardType.BearTrap, CardType.Taunt, CardType.RattleSnake,
    ];

    private readonly PotJudge judge = new(game);
    /// <summary>
    /// Raised by the notification that the local player's turn has started. Act lowers it before
    /// moving, so one offer allows one move, and Step lowers it once the local player is no longer
    /// playing.
    /// </summary>
    private bool isLocalTurnOffered;

    public IReadOnlyList<string> Differences => judge.Differences;

    private static bool IsAtWork => ActionCardsMenu.IsActionCardInProgress || ActionCard.CardBusy || CardViewBase.AreCardsMoving;

    /// <summary>
    /// Seat 0 waits for its turn notification, the other seats for the game's own flag. Nobody is
    /// moved while cards are at work or before the move count exceeds 2.
    /// </summary>
    private bool IsSomebodyToMove =>
        game.IsHandUnderWay && game.Table.moveCount > 2 && game.CurrentPlayer is { isWaitingForTurn: true } && !IsAtWork &&
        (game.CurrentPlayer.localSeatIndex == 0 ? isLocalTurnOffered : game.WaitingForRemotePokerAction);

    public void Dispose() => judge.Dispose();

    public void Play(int hands)
    {
        using var turn = NotificationCenter.Hear(NotificationType.LocalPlayerTurnStarted, _ => isLocalTurnOffered = true);
        using var comparison = NotificationCenter.Hear(NotificationType.HideInstruction, _ => GoBeforeComparison());
        using var end = NotificationCenter.Hear(NotificationType.FaceoffReady, _ => DealOutChips());
        // The judge's count of hands drives both loops, so a hand ends here when the judge has
        // counted it. A later call goes on from the old count, perhaps at the same table.
        for (var last = judge.Hands + hands; judge.Hands < last;)
        {
            // The count starts a table at 0, 9, 18 and so on. That test comes first, so a count of
            // 0 opens a table before any player is looked at.
            if (judge.Hands % HandsAtATable == 0 || game.Table.Count(static player => player.HoldsChips) < 2 || !game.LocalPlayer.HoldsChips) Open();
            for (var (hand, frames) = (judge.Hands, 0); judge.Hands == hand; frames++)
            {
                if (frames > LongestHand) throw new InvalidOperationException($"Hand {hand} is stuck at move {game.Table.moveCount} of seat {game.Table.CurrentSeatIndex}");
                if (IsSomebodyToMove) Act(game.CurrentPlayer!);
                Step();
            }
        }
    }

    private void Open()
    {
        if (game.pokerTable is not null)
        {
            // The last winner's cards fly off.
            for (var frame = 0; frame < FramesToClear; frame++) World.Current.Step(Frame);
            game.OnLeftTable();
        }

        var seats = random.Next(2, 6);
        // One table in three is a tournament, the others are cash tables, as only those let
        // players leave in GoBeforeComparison and Act.
        var table = MenuManager.Instance.currentTableData = new(random.Next(3) == 0
            ? $"0,Wild,{seats},SitAndGo,yes,,,,Chips,1000,2000,0,0,100|200|400,3000,1000,bg_posh,Posh"
            : $"0,Wild,{seats},CashGame,yes,20,100,{(random.Next(2) == 0 ? "0" : "0.25")},Chips,,,0,0,100,,,bg_posh,Posh") { tableNumber = 1 };
        PlayerList players = [];
        for (var seat = 0; seat < seats; seat++)
        {
            var player = new Player(((char)('A' + seat)).ToString()) { localSeatIndex = seat, heroIndex = (byte)seat };
            player.SetActorId(seat + 1);
            player.Deck.PrepareDeckForHand([]);
            players.Add(player);
        }

        game.pokerTable = new(players, table, dealerPosition: random.Next(seats));
        // The stacks are dealt before the launch, so that the first hand already starts with them.
        DealOutChips();
        game.LaunchSinglePlayerTable(players);
    }

    /// <summary>Gives all players new stacks, often nearly equal ones. A tournament often keeps the old stacks, so that players can go out.</summary>
    private void DealOutChips()
    {
        if (game.NumMatches > 0 && game.CurrentTableType == TableType.SitAndGo && random.Next(2) == 0) return;
        var most = random.Next(3) == 0 ? 400 : 6000;
        // The upper bound of Next is exclusive. With most = 400, the first case gives everybody
        // exactly 399, the second 394 to 399, and the rest 1 to 399. Nearly equal stacks make for
        // ties and small side pots.
        var least = random.Next(4) switch { 0 => most - 1, 1 => most - 6, _ => 1 };
        foreach (var player in game.Table.Where(static player => player is { IsPlaying: true, isBusted: false })) player.ChipStack = random.Next(least, most);
    }

    /// <summary>In some hands, lets a player leave a cash table after the last bet and before the payout.</summary>
    private void GoBeforeComparison()
    {
        // Goes on only during the faceoff at a cash table, with chips in the pot and no winnings
        // worked out yet.
        if (!game.isInFaceoffAnimation || game.CurrentTableType != TableType.CashGame || game.Payout.Winnings is not null || game.Table.getPot().Amount == 0) return;
        // With more than two players left, at least two still compare hands after one has gone.
        // Even then, this happens only one time in four.
        if (game.Table.GetPlayersPlaying() is not { Count: > 2 } players || random.Next(4) > 0) return;
        var absentee = players[random.Next(players.Count)];
        judge.NoteAbsentee(absentee);
        // The chips that only the absentee could win go with him, on top of his stack. The judge
        // must know of him before they move.
        Leave(absentee, game.Table.ChipsOnlyFor(absentee));
        game.Payout.LeaveOut(absentee);
        absentee.hasLeft = false;
    }

    private void Leave(Player player, int takenAlong)
    {
        MultiplayerManager.Instance.LastWords.Hear([game.NumMatches, player.ChipStack + takenAlong], player.ActorId);
        player.hasLeft = true;
    }

    private void Act(Player player)
    {
        if (random.Next(3) == 0) PlayCard(player, Kinds[random.Next(Kinds.Length)]);
        // Playing a card steps the world, so the turn may have passed on or the hand may have
        // ended meanwhile.
        if (!IsSomebodyToMove || game.CurrentPlayer != player) return;
        isLocalTurnOffered = false;
        if (player.localSeatIndex > 0 && game.CurrentTableType == TableType.CashGame && random.Next(36) == 0)
        {
            // In the middle of a hand only the stack goes along. The AI player then takes over the
            // same seat, and this turn ends without a move from here.
            Leave(player, takenAlong: 0);
            game.ReplacePlayerFromTableWithAIPlayer(player.ActorId, Newcomers.AiPlayerSetup(game.Table, Player.BOT_OFFSET_INDEX + player.localSeatIndex, player.localSeatIndex));
            return;
        }

        AnyMove.Make(player, game.Table, random, logAction: true);
    }

    private void PlayCard(Player player, CardType kind)
    {
        var card = ActionCard.CreateCard(kind)!;
        player.ShotsLeft = 10;
        player.AddActionCard(card);
        var view = (ActionCardView)game.dealer.SpawnActionCardToFan(card, game.avatars[player.localSeatIndex].tableCustomDeck.GetFan(), skipAnimation: true);
        view.IsMine = player.localSeatIndex == 0;
        card.overriddenDiceValueToActivate = 1;
        // The card must be in the player's fan before it can be asked whether it works now. A
        // useless card, or a second secret card beside a deployed one, is discarded without
        // stepping the world.
        if (!card.WouldWorkNow || (card is SecretCard && player.deployedSecretCards.Count > 0))
        {
            card.Discard();
            return;
        }

        view.SelectedActionCard(skipLoggingAction: false);
        // Steps at least once, so that the chosen card can get to work before IsAtWork is asked.
        do
        {
            // Usually wait a few frames, as the heroes must first move into place.
            if (card.IsAsking && random.Next(FramesToChoose) == 0) Choose(player);
            Step();
        }
        while (IsAtWork);
    }

    /// <summary>Makes a random choice for a player whose action card asks for one.</summary>
    private void Choose(Player player)
    {
        if (player.localSeatIndex == 0) CardsAtPlay.Choose(random);
        else NotificationCenter.Post(NotificationType.SelectedPlayer, random.Next(game.Table.GetPlayers().Count));
    }

    private void Step()
    {
        World.Current.Step(Frame);
        // The judge looks after each step taken here, also while a card is at work, so that it can
        // catch short-lived states.
        judge.Look();
        isLocalTurnOffered &= game.IsLocalPlayerPlaying;
    }
}
