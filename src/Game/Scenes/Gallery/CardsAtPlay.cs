using System.Collections;
using Faceoff.Engine.Input;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Shows in the developers' gallery how an action card is played.</summary>
public sealed class CardsAtPlay : TableShow
{
    public CardType kind { get; set; }

    /// <summary>The seat that plays the card; 0 for the local player.</summary>
    public int seat { get; set; }

    /// <summary>All kinds of action cards except secret ones.</summary>
    public static IEnumerable<CardType> Kinds =>
        Enum.GetValues<CardType>().Where(static kind => kind < CardType.MAX && !ActionCard.IsSecret(kind));

    /// <summary>Taps a seat or card that can be chosen, if there is one.</summary>
    /// <param name="chance">Chooses a random seat; null for the first one.</param>
    public static void Choose(Random? chance = null)
    {
        var seats = GameController.Instance.avatars.FindAll(static seat => seat.choice.IsSelectable);
        if (seats.Count > 0)
        {
            seats[chance?.Next(seats.Count) ?? 0].choice.OnClick();
            return;
        }

        var cards = World.Current.FindAll<CardViewBase>();
        var free = cards.Find(static card => card is { GetCanBeClicked: true, IsMoving: false } && ActionCard.BackupListContains(card));
        (free as IClickHandler)?.OnClick();
    }

    protected override IEnumerator Play(GameController game)
    {
        // The Informant copies the last card that was played: there has to be one.
        NotificationCenter.Post(NotificationType.UsedActionCard, ActionCard.CreateCard(CardType.Lasso));
        // If this action card destroys secret cards, first deploy a secret card for each other player.
        if (ActionCard.CreateCard(kind)!.destroysDeployedSecretCards)
        {
            foreach (var player in game.Table.Where(player => player.localSeatIndex != seat)) LayDown(game, CardType.Snatch, player.localSeatIndex);
        }

        yield return Wait.Seconds(Pause);
        yield return UseCard(game, kind, seat, victim: seat + 1);
    }
}
