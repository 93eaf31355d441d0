/*
 * Builds the text of the hand section from the running game's table. DescribeHand clears the
 * shared builder, writes the board, then adds a block for each player: state, hole cards and
 * action cards. The Append helpers only add to that builder, so they depend on DescribeHand having
 * cleared it.
 */
namespace Faceoff.GameCore.Foundation;

/// <content>The section about the current hand. While other humans play along, it shows no more than the player may know.</content>
public sealed partial class OnScreenDebugLog
{
    private string DescribeHand()
    {
        // Without a game controller or a table the text is empty, and DrawSection skips empty
        // texts.
        if (GameController.InstanceIfAny?.pokerTable is not { } table) return "";
        var seesAll = DeveloperTools.MayCheat;
        sb.Clear();
        var board = table.getCommunityCards();
        sb.Append("Community Cards: ");
        // Without the right to cheat, the count stops at the cards in use, so further cards that
        // the board already holds stay hidden.
        AppendCards(board, seesAll ? board.TotalActualCardsInHand : board.CountInUse);
        sb.Append('\n');
        foreach (var (avatar, player) in table.Index())
        {
            sb.Append('\n');
            AppendState(player, avatar);
            // Must stay ahead of the hole cards and action cards: a remote player's block ends
            // after the state unless cheating is allowed.
            if (!seesAll && player.isRemotePlayer) continue;
            sb.Append("Hole Cards: ");
            AppendCards(player.GetHoleCards(), player.GetHoleCards().TotalActualCardsInHand);
            foreach (var card in player.actionCards) Append(card);
        }

        return sb.ToString().Trim();
    }

    private void AppendState(Player player, int avatar)
    {
        sb.Append(GameCulture.Numbers, $"{player.Name}, Hero: {(Hero)player.heroIndex}, Initial Stack: {player.InitialStack}\n");
        sb.Append("Is A Bot = ").Append(player.IsBot);
        // The && keeps Mind from being read for a player who isn't a bot.
        AppendIf(player.IsBot && player.Mind.FoldingAtNextOpportunity, ", FoldingAtNextOpportunity");
        sb.Append(
            GameCulture.Numbers,
            $", ShotsLeft = {player.ShotsLeft}, Seat Index = {player.localSeatIndex}, Actor ID = {player.ActorId}, Avatar ID = {avatar}\n");
        sb.Append(
            GameCulture.Numbers,
            $"AmountInPot = {player.AmountInPot}, Hands Left To Ability = {player.HandsLeftToWinToRechargeAbility}");
        AppendIf(player.IsAllIn, ", IsAllIn");
        AppendIf(player.isBusted, ", isBusted");
        AppendIf(player.isRemotePlayer, ", isRemotePlayer");
        AppendIf(player.IsSitOutRequest, ", IsSitOutRequest");
        AppendIf(player.IsSittingOut, ", IsSittingOut");
        AppendIf(player.isWaitingForTurn, ", isWaitingForTurn");
        sb.Append('\n');
    }

    private void AppendCards(Hand hand, int count)
    {
        // The separator precedes each card but the first, so two cards give "A + B", and a count
        // of 0 leaves just the line break.
        for (var i = 0; i < count; i++) sb.Append(i == 0 ? "" : " + ").Append(hand.getCard(i).ToShortString());
        sb.Append('\n');
    }

    private void Append(ActionCard card)
    {
        sb.Append(GameCulture.Numbers, $"{card.Type}: Rarity->{card.Rarity} + Dice->{card.diceOverrideForTesting} + Shots->{card.GetShots()}");
        AppendIf(card.isAnimating, " + isAnimating");
        AppendIf(card.isAvailable, " + isAvailable");
        AppendIf(card.IsHighlighted, " + IsHighlighted");
        // The drag and zoom flags exist only on an ActionCardView; with no view, or another kind,
        // the line ends here.
        if (card.view is ActionCardView view)
        {
            AppendIf(view.canBeZoomed, " + canBeZoomed");
            AppendIf(view.GetIsZooming, " + IsZooming");
            AppendIf(view.IsMoving, " + IsMoving");
            AppendIf(view.CanBeDragged, " + CanBeDragged");
        }

        sb.Append('\n');
    }

    private void AppendIf(bool holds, string name)
    {
        if (holds) sb.Append(name);
    }
}
