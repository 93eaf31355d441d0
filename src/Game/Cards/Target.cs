namespace Faceoff.GameCore.Cards;

/// <summary>
/// The opponents at whom a card or an ability can be aimed. The seats that are offered, a bot's random choice, the check of other clients' choices, and
/// whether there is a target at all depend on this.
/// </summary>
/// <param name="Request">The notification that asks the seats to make themselves selectable.</param>
/// <param name="Suits">Whether the card's owner, the first argument, can choose the player, the second one.</param>
public sealed record Target(NotificationType Request, Func<Player, Player, bool> Suits)
{
    public static readonly Target Anybody = new(NotificationType.AllowPlayerToChooseAnotherPlayer, static (_, _) => true);

    /// <summary>The opponents of whose hole cards the owner has seen none.</summary>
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

    /// <summary>The opponents who aren't locked up. A bot may choose a locked-up one as well, as long as another opponent is free.</summary>
    public static readonly Target AtLarge =
        new(NotificationType.AllowPlayerToChooseAnotherPlayerNotInJail, static (_, player) => !player.CannotUseActionCardsForBettingRound) { SuitsBot = Anybody.Suits };

    /// <summary>One target for each request to which the seats listen.</summary>
    public static readonly IReadOnlyList<Target> Requests = [Anybody, WithChips, WithActionCards, WithSecretCards, WithAnyCards, AtLarge];

    /// <summary>Like <see cref="Suits"/>, but for a bot that makes the choice.</summary>
    public Func<Player, Player, bool> SuitsBot { get => field ?? Suits; init; }

    private static GameController Game => GameController.Instance;

    /// <summary>
    /// Whether a chosen player is accepted. Another client's choice counts even if the chosen player has left: that client may not know it yet.
    /// </summary>
    public bool Allows(Player owner, Player player) =>
        ExtraCheck.Basic(owner.localSeatIndex, player) && (owner.IsBot ? SuitsBot : Suits)(owner, player) && !(Game.IsLocalPlayerPlaying && player.IsGone);

    /// <summary>
    /// Makes only those opponents selectable whom the local player can choose, as withdrawing an offer would also disable the button that cancels the use.
    /// Cancels the use if nobody is left to choose.
    /// </summary>
    /// <returns>The number of opponents on offer.</returns>
    public int Offer(Player owner)
    {
        NotificationCenter.Post(Request, owner.localSeatIndex, this);
        var count = Game.avatars.Count(static seat => seat.choice.IsSelectable);
        if (count == 0) NotificationCenter.Post(NotificationType.CancelledAction);
        return count;
    }
}
