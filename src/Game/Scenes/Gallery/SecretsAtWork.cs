using System.Collections;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Has another player's secret card go off again and again, as it does at a table.</summary>
public sealed class SecretsAtWork : Component
{
    private const float Pause = 1f;
    private const float TimeToRead = 3f;

    /// <summary>Whose cards they are, and whom they are about.</summary>
    private const int Owner = 2;
    private const int Victim = 3;

    /// <summary>What sets each kind off.</summary>
    private static readonly Dictionary<CardType, Action<GameController, SecretCard>> Triggers = new()
    {
        [CardType.BearTrap] = static (_, card) => ((BearTrap)card).Consume(Victim, static _ => { }),
        [CardType.CrookedDealer] = static (_, _) => NotificationCenter.Post(NotificationType.BettingRoundOver),
        [CardType.CutDirt] = static (game, _) => game.StartRoutine(game.ProcessSecretCardsBeforeFaceoffWinnerCoroutine()),
        [CardType.GatlingGun] = static (_, _) => NotificationCenter.Post(NotificationType.BettingRoundOver),
        [CardType.HandCuffs] = static (game, card) => ((HandCuffs)card).Consume(game.Table[Victim].actionCards[0], static () => { }),
        [CardType.LuckyCharms] = static (game, card) =>
        {
            var saved = (ActionCardView)game.Table[Owner].actionCards[0].view!;
            saved.actionCard!.IsFaceUp = true;
            saved.MoveCardTo(new(0f, 0f, CardViewBase.CENTER_Z_OFFSET), 3f);
            ((LuckyCharms)card).Consume(saved, () => game.avatars[Owner].AddActionCard(saved));
        },
        [CardType.PokerFace] = static (game, card) => ((PokerFace)card).Consume(game.Table[Victim].actionCards[0], null),
        [CardType.RattleSnake] = static (_, _) =>
        {
            NotificationCenter.Post(NotificationType.PlayerBet, Owner);
            NotificationCenter.Post(NotificationType.PlayerIsGoingToRaiseOrAllIn, static () => { }, Victim);
        },
        [CardType.Snatch] = static (game, _) => NotificationCenter.Post(NotificationType.PlayerCalled, Victim),
        [CardType.Taunt] = static (_, card) => ((Taunt)card).Consume(static () => { }, Victim, static () => { }),
    };

    public CardType kind { get; set; }

    public static IEnumerable<CardType> Kinds => Triggers.Keys;

    protected override void OnStart() => StartRoutine(ShowForEver(GameController.Instance));

    private IEnumerator ShowForEver(GameController game)
    {
        game.HoldMoves();
        // Only the local player is asked for anything here.
        var owner = kind == CardType.CrookedDealer ? 0 : Owner;
        while (true)
        {
            game.Table.CurrentSeatIndex = Victim;
            game.Table[owner].AmountInPot = 400;
            var card = (SecretCard)ActionCard.CreateCard(kind)!;
            game.Table[owner].AddActionCard(card);
            var view = game.dealer.SpawnActionCardToFan(card, game.avatars[owner].deployedSecretCards, skipAnimation: true);
            card.StartActionCard(view.OnConsume);
            yield return Wait.Seconds(Pause);
            Triggers[kind](game, card);
            do
            {
                yield return Wait.Seconds(Pause);
                CardsAtPlay.Choose();
            }
            while (ActionCardsMenu.IsActionCardInProgress || ActionCard.CardBusy);
            yield return Wait.Seconds(TimeToRead);
        }
    }
}
