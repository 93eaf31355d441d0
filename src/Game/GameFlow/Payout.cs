using System.Collections;

namespace Faceoff.GameCore.GameFlow;

/// <summary>Pays out a table's pot: takes the rake, lets secret cards act, and pays the winners. If the hand is called off, returns all bets.</summary>
internal sealed class Payout(Table table)
{
    private const float RakeShare = 0.05f;
    private const float SlamTime = 1f;

    /// <summary>The chips that the pot will pay the local player; null before the faceoff, and after the payment.</summary>
    public int? Winnings { get; private set; }

    /// <summary>
    /// The chips that the pot will pay the local player, even if he or she leaves now. null until the player has answered the roll call (the check which
    /// players are still there), and after the payment.
    /// </summary>
    public int? ShareToCome => IsWaitingToBePaid && MultiplayerManager.Instance.RollCall.HasAnswered ? Foresee() : null;

    /// <summary>Whether the pot is raked: in cash games, unless the hand ends before the flop.</summary>
    private bool IsRaked => table.tableData.type == TableType.CashGame && !table.IsInPreflop;

    /// <summary>Whether all bets are made and the pot has yet to be paid, even if this client's hand loop has not reached the payout.</summary>
    private bool IsWaitingToBePaid =>
        table.getPot().Amount > 0 &&
        (table.IsUncontested || (table.IsInRiverOrFaceoff && (table.IsRoundOver() || table.isAutoShowingDown)));

    /// <summary>Takes the rake from the pot.</summary>
    public void RakePot()
    {
        if (!IsRaked) return;
        var rake = RakeToCome(table.getPot().Amount);
        HxDebug.LogSF("Raking {0}", rake);
        table.getPot().Amount -= rake;
        NotificationCenter.Post(NotificationType.RakedChips, rake);
    }

    /// <summary>
    /// Settles the stack of a player who leaves a cash table. The leaver takes home the chips that his or her client last announced (<see cref="LastWords"/>).
    /// If the stack is larger, the rest stays at the table. If it is smaller, the missing chips come from the pot, or from a player who has taken them with a
    /// card.
    /// </summary>
    public void SeeOff(Player leaver)
    {
        if (table.tableData.type != TableType.CashGame || MultiplayerManager.Instance.LastWords.Take(leaver.ActorId) is not { } word) return;
        if (word.Hand > table.roundCounter) leaver.TopUp.AddChipsIfNeeded();
        var hasBegunHand = word.Hand >= table.roundCounter || table.HasBet(leaver);
        // A leaver who has not begun the hand hasn't paid for additional chips yet.
        var unpaid = hasBegunHand ? 0 : leaver.TopUp.LastAdded;
        var missing = word.Chips + unpaid - leaver.ChipStack;
        if (missing < 0) table.LeaveBehind(leaver, -missing);
        else if (hasBegunHand) table.TakeAlong(leaver, missing);
        else leaver.TakeBack(missing);
        leaver.ChipStack -= unpaid;
        leaver.Log($"goes home with {leaver.ChipStack}; the pot now has {table.getPot().Amount}");
        GameController.Instance.UpdatePotAndMonies();
    }

    /// <summary>Settles a leaver's stack, and folds his or her hand.</summary>
    public void LeaveOut(Player absentee)
    {
        SeeOff(absentee);
        if (absentee.IsInHand) absentee.Fold(logAction: false, isFoldedByActionCard: true);
    }

    /// <summary>Gives uncalled chips back, and determines the winners.</summary>
    /// <returns>Whether the local player wins.</returns>
    public bool FindWinners()
    {
        table.ReturnUncalledChips(MultiplayerManager.Instance.RollCall.IsPresent);
        table.CalculateWinners(out var localPlayerWon);
        foreach (var winner in table.winners) HxDebug.LogSF("recording winner {0}", winner.Name);
        Winnings = WinningsOf(table[0]);
        return localPlayerWon;
    }

    private int Foresee()
    {
        table.CalculateWinners(out _);
        return WinningsOf(table[0], table.ToDictionary(static player => player, table.GetUncalledChips));
    }

    /// <summary>Returns the chips that a player will get from the pot, after the rake and the changes that secret cards make to the payout.</summary>
    /// <param name="player">The player.</param>
    /// <param name="returned">
    /// The uncalled chips that each player gets back; null for none. This method adds to them the chips that secret cards give back.
    /// </param>
    public int WinningsOf(Player player, Dictionary<Player, int>? returned = null)
    {
        returned ??= [];
        var rake = RakeToCome(table.getPot().Amount - returned.Values.Sum());
        foreach (var (card, user, _) in GetUsesBeforePayout().Where(static use => use.Denier is null))
        {
            var before = returned.GetValueOrDefault(user);
            returned[user] = before + card.ChipsToTakeBack(user.AmountInPot - before);
        }

        return table.GetWinningsOf(player, rake, returned) + returned.GetValueOrDefault(player);
    }

    /// <summary>Lets each secret card that changes the winnings act on every player to whom it applies.</summary>
    public IEnumerator ProcessSecretCardsBeforeFaceoffWinnerCoroutine()
    {
        HxDebug.Log("Processing secret cards before faceoff winner");
        foreach (var (card, player, denier) in GetUsesBeforePayout())
        {
            HxDebug.LogSF("Processing {0} which is from Player index {1}", card.Name, card.LocalSeatIndex);
            yield return Wait.For(done => ((ActionCardView)card.view!).SlamCardAtPos(card.GetTargetPosWhenSlamming(), done, SlamTime));
            yield return card.Meet(denier);
            if (card.IsDenied) continue;
            var before = table[0].ChipStack;
            card.ApplyOnPlayer(player);
            card.UsedCard(isJustBeingDeleted: false);
            Winnings -= table[0].ChipStack - before;
            GameController.Instance.UpdatePotAndMonies();
        }
    }

    public void PayWinners()
    {
        Close();
        table.FaceOff();
    }

    /// <summary>Resets <see cref="Winnings"/>, also after an exception in the faceoff (showdown).</summary>
    public void Close() => Winnings = null;

    /// <summary>Returns all bets of the hand to their players, unless the pot was paid already.</summary>
    public void ReturnChips()
    {
        if (table.getPot().Amount == 0) return;
        Close();
        var returned = new Player.CollectedFromPotInfo();
        foreach (var player in table)
        {
            if (player.ChipsInPot == 0) continue;
            returned.Add(player, player.ChipsInPot);
            player.Log($"takes back {player.ChipsInPot} from the pot");
            player.MoveChipsInPotTo(player.Stack);
        }

        table.getPot().Amount = 0;
        NotificationCenter.Post(NotificationType.PlayerCollectedMoneyFromPot, returned);
    }

    /// <summary>Returns the rake that will be taken from a pot of this size.</summary>
    private int RakeToCome(int pot) => IsRaked && table.getPot().Raked == 0 ? (int)(pot * RakeShare) : 0;

    /// <summary>Returns which secret card acts on which player before the payout, and what denies (stops) it, if anything.</summary>
    private List<(SecretCard Card, Player Player, ICardDenier? Denier)> GetUsesBeforePayout()
    {
        var uses = new List<(SecretCard Card, Player Player, ICardDenier? Denier)>();
        // The order must be the same on all clients, as a denying card stops only the first card that it meets.
        foreach (var card in table.GetPlayersOrderedStartingFrom(table.DealerPosition).SelectMany(static owner => owner.deployedSecretCards))
        {
            if (card.isConsumed || card.IsDenied)
            {
                HxDebug.Log("Already used, skipping");
                continue;
            }

            foreach (var player in table.Where(player => !player.isBusted && !player.IsFolded && card.ShouldApplyCardForPlayerBeforeFaceoff(player)))
            {
                uses.Add((card, player, table.GetADeployedCardDenierExcept(player.localSeatIndex, uses.Select(static use => use.Denier))));
            }
        }

        return uses;
    }
}
