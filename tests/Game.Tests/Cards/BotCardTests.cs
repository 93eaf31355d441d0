/*
 * Checks when a bot plays a card and how long it then waits. Both tests open a room with one
 * human, run the game until a bot has the turn, and replace what it holds with known cards. The
 * first takes only the bot's decision; the second lets the game run on until the bot has moved.
 */
using Faceoff.GameCore.Tests.GameFlow;

namespace Faceoff.GameCore.Tests.Cards;

/// <summary>What bots do with action cards and abilities when they know what they hold.</summary>
public sealed class BotCardTests : RoomTableRun
{
    /// <summary>
    /// With a good hand the bot keeps cards that would change or give up that hand. GiddyUp makes
    /// the player fold, so even 2S 7D plays it only if the bot owes chips; otherwise it can stay in
    /// for nothing.
    /// </summary>
    [Theory]
    [InlineData(CardType.OldTrick, "KS QD", true, false)]
    [InlineData(CardType.OldTrick, "2S 7D", true, true)]
    [InlineData(CardType.SleightOfHand, "KS KD", true, false)]
    [InlineData(CardType.GiddyUp, "KS KD", true, false)]
    [InlineData(CardType.GiddyUp, "2S 7D", true, true)]
    [InlineData(CardType.GiddyUp, "2S 7D", false, false)]
    [InlineData(CardType.BeanStew, "KS KD", true, false)]
    [InlineData(CardType.FairPlay, "KS KD", false, true)]
    public void A_bot_keeps_a_good_hand_and_runs_from_nothing_that_is_free(CardType kind, string cards, bool isOwing, bool isPlayed)
    {
        OpenRoom(TestTable.CashGame(), humans: 1);
        // The comparison reads as (AmountOwed > 0) == isOwing, so the wait ends at a bot that owes
        // chips or at one that owes none, as the row asks.
        PlayUntil(() => Game.pokerTable is not null && Game.CurrentPlayer is { IsBot: true, isWaitingForTurn: true } player && player.AmountOwed > 0 == isOwing);
        var bot = Game.CurrentPlayer!;
        // "KS QD" is split into "KS" and "QD"; the character between them is skipped.
        bot.SetHoleCards(Card.Create(cards[..2]), Card.Create(cards[3..]));
        bot.actionCards.Clear();
        Give(kind, bot.localSeatIndex).overriddenDiceValueToActivate = 1;
        // One step runs the coroutine up to its first pause. The decision has been made by then,
        // and the flag tells whether a card was started.
        bot.BotAction.MakeAnActionDecisionCoroutine().MoveNext();
        Assert.Equal(isPlayed, bot.BotAction.isWaitingForAnActionToFinish);
    }

    /// <summary>The bot plays FairPlay. Two secret cards react and end first, but the bot must still wait for FairPlay.</summary>
    [Fact]
    public void A_bot_moves_when_its_own_card_has_done_its_work()
    {
        OpenRoom(TestTable.CashGame(), humans: 1);
        PlayUntil(() => Game.pokerTable is not null && Game.CurrentPlayer is { IsBot: true, isWaitingForTurn: true, AmountOwed: 0 });
        var bot = Game.CurrentPlayer!;
        // Discarding changes the lists that are being read, so they are copied first. Afterwards
        // only the three cards dealt below can react.
        foreach (var card in Table.SelectMany(static seat => seat.AllActionCards).ToArray()) card.Discard();
        Give(CardType.FairPlay, bot.localSeatIndex).overriddenDiceValueToActivate = 1;
        LayDown(CardType.PokerFace, bot.localSeatIndex);
        LayDown(CardType.HandCuffs, seat: 0);
        var used = new List<CardType>();
        On(NotificationType.UsedActionCard, note => used.Add(((ActionCard)note.data!).Type));
        PlayUntil(() => !bot.isWaitingForTurn);
        // The list is read as soon as the bot has moved. Had it moved after the secret cards,
        // FairPlay would be missing.
        Assert.Equal([CardType.PokerFace, CardType.HandCuffs, CardType.FairPlay], used);
    }
}
