using System.Collections;

namespace Faceoff.GameCore.GameFlow;

/// <summary>Where the chips in a table's pot go: to the house, to secret cards that act before the winners are paid, to the winners, or back.</summary>
internal sealed class Payout(Table table)
{
    private const float RakeShare = 0.05f;
    private const float SlamTime = 1f;

    /// <summary>What the pot is going to pay the local player, while hands are compared; none before, and none once it is on the stacks.</summary>
    public int? Winnings { get; private set; }

    /// <summary>
    /// The same, foreseen. Whoever goes has it all the same, as the others pay the seat: from the moment in which they count on the local player, also if he
    /// or she hasn't heard of that. None before.
    /// </summary>
    public int? ShareToCome => IsWaitingToBePaid && MultiplayerManager.Instance.RollCall.HasAnswered ? Foresee() : null;

    /// <summary>The house has its share of cash games, unless the hand is over before the flop.</summary>
    private bool IsRaked => table.tableData.type == TableType.CashGame && !table.IsInPreflop;

    /// <summary>
    /// All bets are made: the last round is over, or has nobody to bet against whoever still has chips. A slow client may have that still before it.
    /// </summary>
    private bool IsWaitingToBePaid =>
        table.getPot().Amount > 0 &&
        (table.IsUncontested || (table.IsInRiverOrFaceoff && (table.IsRoundOver() || table.isAutoShowingDown)));

    /// <summary>Takes the house's share from the pot.</summary>
    public void RakePot()
    {
        if (!IsRaked) return;
        var rake = RakeToCome(table.getPot().Amount);
        HxDebug.LogSF("Raking {0}", rake);
        table.getPot().Amount -= rake;
        NotificationCenter.Post(NotificationType.RakedChips, rake);
    }

    /// <summary>
    /// Who goes from a cash table takes home what he or she has said last. If the seat has more, that stays with those who are there. If it has less, the rest
    /// comes out of the pot, as far as nobody else can win it, and from where cards have put what they took from the seat. Whoever hasn't begun the hand has
    /// ante and blind back instead; who has bet in it has begun it. From a tournament nobody takes chips home, and nobody leaves any to a friend.
    /// </summary>
    public void SeeOff(Player leaver)
    {
        if (table.tableData.type != TableType.CashGame || MultiplayerManager.Instance.LastWords.Take(leaver.ActorId) is not { } word) return;
        if (word.Hand > table.roundCounter) leaver.TopUp.AddChipsIfNeeded();
        var hasBegunHand = word.Hand >= table.roundCounter || table.HasBet(leaver);
        // Chips are paid for when they come, and only whoever has begun the hand has them.
        var unpaid = hasBegunHand ? 0 : leaver.TopUp.LastAdded;
        var missing = word.Chips + unpaid - leaver.ChipStack;
        if (missing < 0) table.LeaveBehind(leaver, -missing);
        else if (hasBegunHand) table.TakeAlong(leaver, missing);
        else leaver.TakeBack(missing);
        leaver.ChipStack -= unpaid;
    }

    /// <summary>The pot is for those who are there.</summary>
    public void LeaveOut(Player absentee)
    {
        SeeOff(absentee);
        if (absentee.IsInHand) absentee.Fold(logAction: false, isFoldedByActionCard: true);
    }

    /// <summary>From here on it is settled who gets what.</summary>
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

    /// <summary>What somebody is going to get out of the pot, when the house and the secret cards have had theirs.</summary>
    /// <param name="player">Who.</param>
    /// <param name="returned">What has still to go back to each seat before that. The cards' chips come to it.</param>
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

    /// <summary>Has each secret card that changes what is won act on every seat that it fits.</summary>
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

    /// <summary>The comparison is over, however it has ended.</summary>
    public void Close() => Winnings = null;

    /// <summary>Gives everybody back what he or she has put in, unless the hand was paid already.</summary>
    public void ReturnChips()
    {
        if (table.getPot().Amount == 0) return;
        Close();
        var returned = new Player.CollectedFromPotInfo();
        foreach (var player in table)
        {
            if (player.ChipsInPot == 0) continue;
            returned.Add(player, player.ChipsInPot);
            player.MoveChipsInPotTo(player.Stack);
        }

        table.getPot().Amount = 0;
        NotificationCenter.Post(NotificationType.PlayerCollectedMoneyFromPot, returned);
    }

    /// <summary>What the house is going to take from so many chips.</summary>
    private int RakeToCome(int pot) => IsRaked && table.getPot().Raked == 0 ? (int)(pot * RakeShare) : 0;

    /// <summary>Who is going to use which card on whom, and what stops it. Each protection stops one.</summary>
    private List<(SecretCard Card, Player Player, ICardDenier? Denier)> GetUsesBeforePayout()
    {
        var uses = new List<(SecretCard Card, Player Player, ICardDenier? Denier)>();
        // Two such cards may meet one protection: that has to stop the same one on all clients.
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
