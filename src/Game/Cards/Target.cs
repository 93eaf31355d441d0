namespace Faceoff.GameCore.Cards;

/// <summary>
/// Whom a card or an ability can be aimed at, among the others who play for the pot. The seats on offer, a bot's draw, a choice from another client, and
/// whether there is anybody at all go by it.
/// </summary>
/// <param name="Request">Has the seats offer themselves to a player.</param>
/// <param name="Suits">Whether the card's owner, who comes first, can choose a player.</param>
public sealed record Target(NotificationType Request, Func<Player, Player, bool> Suits)
{
    public static readonly Target Anybody = new(NotificationType.AllowPlayerToChooseAnotherPlayer, static (_, _) => true);

    /// <summary>Who has seen one of a player's cards already can't be shown another.</summary>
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

    /// <summary>A bot locks up prisoners, too, as long as somebody else is at large.</summary>
    public static readonly Target AtLarge =
        new(NotificationType.AllowPlayerToChooseAnotherPlayerNotInJail, static (_, player) => !player.CannotUseActionCardsForBettingRound) { SuitsBot = Anybody.Suits };

    /// <summary>Each request with those who offer themselves.</summary>
    public static readonly IReadOnlyList<Target> Requests = [Anybody, WithChips, WithActionCards, WithSecretCards, WithAnyCards, AtLarge];

    /// <summary>The same for a bot's choice.</summary>
    public Func<Player, Player, bool> SuitsBot { get => field ?? Suits; init; }

    private static GameController Game => GameController.Instance;

    /// <summary>Whether somebody will do who was chosen. What others have chosen counts: they may not have heard yet who has left.</summary>
    public bool Allows(Player owner, Player player) =>
        ExtraCheck.Basic(owner.localSeatIndex, player) && (owner.IsBot ? SuitsBot : Suits)(owner, player) && !(Game.IsLocalPlayerPlaying && player.IsGone);

    /// <summary>
    /// Has those stand before the table whom the local player can choose, and nobody else: whoever steps back takes the button with which the use is called
    /// off along. When the last of them has just left, it is called off.
    /// </summary>
    /// <returns>How many they are.</returns>
    public int Offer(Player owner)
    {
        NotificationCenter.Post(Request, owner.localSeatIndex, this);
        var count = Game.avatars.Count(static seat => seat.choice.IsSelectable);
        if (count == 0) NotificationCenter.Post(NotificationType.CancelledAction);
        return count;
    }
}
