/*
 * Crowds a table with bets, cards, callouts, speech and banners, to show where they overlap.
 * `Pages` makes twelve tables: two to five seats, each plain, with the log, or with small bets.
 * `Tables` runs the first callback, which places the bets, after the deal, and the second, which
 * calls `Fill` for each player and adds the banners, once the table is complete.
 */
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: everything that can appear at a table, shown at once, to see what would be covered.</summary>
internal static class TablePlaces
{
    private const int LargestSum = 99999;

    /// <summary>A bet that is shown as one chip: its label lies lower than that of a pile.</summary>
    private const int SmallestSum = 25;

    /// <summary>The most cards that a choice can show at full size. More cards are shown smaller.</summary>
    private const int LargestChoice = 3;

    private const string Said = "Beginner's luck, partner";

    /// <summary>
    /// Each stack is larger than `LargestSum`, so that no bet takes it below zero: 105300 leaves
    /// 5301.
    /// </summary>
    private static readonly int[] Stacks = [112450, 108200, 114900, 105300, 106050];

    public static IEnumerable<Tables> Pages =>
        from seats in Enumerable.Range(2, 4)
        from sort in new[] { "", "Log", "Small" }
        select new Tables(
            $"Places{seats}{sort}", Stacks[..seats], "AS7D9CKDTC", game =>
            {
                // The length of the slice of `Stacks` sets the number of players, and the loop
                // covers just those.
                foreach (var player in game.Table) Tables.Bet(game, player.localSeatIndex, sort == "Small" ? SmallestSum : LargestSum);
            }, game =>
            {
                foreach (var player in game.Table) Fill(game, player);
                NotificationCenter.Post(NotificationType.ShowInstructionNoCloseButton, World.Current.Localisation.Get("diceUI.banner"));
                Interface.Get<NotificationBanner>();
                NotificationBanner.Say("table.allInProtection");
                // This toggles the log, and so opens it: `Tables.Build` stores it as closed
                // beforehand.
                if (sort == "Log") ActionsLogView.Instance.OnToggleOnMsg();
            });

    /// <summary>
    /// Puts everything a player can have around the avatar at once: a secret card, a played card,
    /// cards to choose from, the dealer's button, a callout, speech and the last move. In a real
    /// hand these would take turns.
    /// </summary>
    private static void Fill(GameController game, Player player)
    {
        var avatar = player.Avatar;
        game.dealer.SpawnActionCardToFan(CardOf(player, CardType.Snatch), avatar.deployedSecretCards, skipAnimation: true);
        var played = (ActionCardView)game.dealer.SpawnActionCardToFan(CardOf(player, CardType.Brawl), avatar.chooseCardsFan, skipAnimation: true);
        // `CardOf` turns only the local player's cards up, but a played card is open for all
        // seats.
        played.actionCard!.IsFaceUp = true;
        played.StandBeforeOwner();
        // Seat 0 gets no cards to choose from here; the loop ends at once for the local player.
        for (var i = 0; i < LargestChoice && player.localSeatIndex > 0; i++)
        {
            game.dealer.SpawnActionCardToFan(CardOf(player, CardType.Lasso), avatar.chooseCardsFan, skipAnimation: true);
        }

        TableParts.DealersButton(avatar.dealerChipPosition);
        var word = Parts.Sprite(TableParts.Panel(avatar.calloutPosition, "Callout", TableParts.Effects).Object, "callout8", default);
        (word.Alpha, word.Object.LocalScale) = (0.5f, new(FXUtils.CalloutScale));
        avatar.speech.ShowSpeechBubble(Said);
        avatar.lastPokerActionLabel.Key = "pokerActions.call";
        avatar.lastPokerActionLabel.Object.Parent!.IsActive = true;
    }

    private static ActionCard CardOf(Player player, CardType kind)
    {
        // The seat must be set before the card is spawned, as the card carries its owner with it.
        var card = ActionCard.CreateCard(kind)!;
        (card.LocalSeatIndex, card.IsFaceUp) = (player.localSeatIndex, player.localSeatIndex == 0);
        return card;
    }
}
