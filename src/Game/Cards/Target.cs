namespace Faceoff.GameCore.Cards;

/// <summary>
/// The opponents at whom a card or an ability can be aimed. This decides which seats are offered, whom a bot can choose, which choices of other clients are
/// accepted, and whether there is a target at all.
/// </summary>
/// <param name="Request">The notification that makes the seats selectable.</param>
/// <param name="Suits">Whether the card's owner (the first argument) can choose the player (the second).</param>
public sealed record Target(NotificationType Request, Func<Player, Player, bool> Suits)
{
    public static readonly Target Anybody = new(NotificationType.AllowPlayerToChooseAnotherPlayer, static (_, _) => true);

    /// <summary>The opponents whose hole cards are all unknown to the owner.</summary>
    public static readonly Target Unseen = Anybody with { Suits = static (owner, player) => !player.OneOfTheHoleCardsIsVisibleToPlayer(owner.localSeatIndex) };

    public static readonly Target WithChips =
        new(NotificationType.AllowPlayerToChooseAnotherPlayerWithChips, static (_, player) => player.ChipStack > 0);

    public static readonly Target WithActionCards =
        new(NotificationType.AllowPlayerToChooseAnotherPlayerWithActionCards, static (_, player) => player.actionCards.Count > 0);

    public static readonly Target WithSecretCards =
        new(NotificationType.AllowPlayerToChooseAnotherPlayerWithDeployedSecretCards, static (_, player) => player.deployedSecretCards.Count > 0);

    public static readonly Target WithAnyCards = new(
        NotificationType.AllowPlayerToChooseAnotherPlayerWithActionCardsAndDeployedSecretCards,
        static (_, player) => player.actionCards.Count + player.deployedSecretCards.Count > 0);

    /// <summary>
    /// The opponents who may use action cards. Only humans are limited to these: a bot can choose any opponent, as long as at least one opponent may use cards.
    /// </summary>
    public static readonly Target AtLarge =
        new(NotificationType.AllowPlayerToChooseAnotherPlayerNotInJail, static (_, player) => !player.CannotUseActionCardsForBettingRound) { SuitsBot = Anybody.Suits };

    /// <summary>The kinds of targets, each with its own notification that makes seats selectable.</summary>
    public static readonly IReadOnlyList<Target> Requests = [Anybody, WithChips, WithActionCards, WithSecretCards, WithAnyCards, AtLarge];

    /// <summary>Whether a bot (the first argument) can choose the player (the second).</summary>
    public Func<Player, Player, bool> SuitsBot { get => field ?? Suits; init; }

    private static GameController Game => GameController.Instance;

    /// <summary>
    /// Whether a chosen player is accepted. Another client's choice counts even if the chosen player has left, as that client may not know so yet.
    /// </summary>
    public bool Allows(Player owner, Player player) =>
        ExtraCheck.Basic(owner.localSeatIndex, player) && (owner.IsBot ? SuitsBot : Suits)(owner, player) && !(Game.IsLocalPlayerPlaying && player.IsGone);

    /// <summary>
    /// Makes the suitable opponents selectable for the local player, and cancels the card or ability if there are none. Never make other seats selectable,
    /// even for a moment: making them unselectable again also disables the cancel button.
    /// </summary>
    /// <returns>The number of opponents who can be chosen.</returns>
    public int Offer(Player owner)
    {
        NotificationCenter.Post(Request, owner.localSeatIndex, this);
        var count = Game.avatars.Count(static seat => seat.choice.IsSelectable);
        if (count == 0) NotificationCenter.Post(NotificationType.CancelledAction);
        return count;
    }
}
