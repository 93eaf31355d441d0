using System.Collections;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Shows in the developers' gallery how an opponent's secret card is triggered.</summary>
public sealed class SecretsAtWork : TableShow
{
    private const int Sum = 400;
    private const int NumberToRoll = 6;
    private const int TooLow = 3;
    private const int HighEnough = 9;

    /// <summary>The seat of the secret card's owner; <see cref="Victim"/> triggers the card.</summary>
    private const int Owner = 2;
    private const int Victim = 3;

    /// <summary>The routine that triggers each kind of secret card.</summary>
    private static readonly Dictionary<CardType, Func<GameController, IEnumerator>> Causes = new()
    {
        [CardType.BearTrap] = static game => AnswerBet(game, static victim => victim.Fold(logAction: false)),
        [CardType.CrookedDealer] = EndRound,
        [CardType.CutDirt] = LoseHand,
        [CardType.GatlingGun] = EndRound,
        [CardType.HandCuffs] = static game => UseCard(game, CardType.Bandana, Victim, Owner),
        [CardType.LuckyCharms] = static game => UseCard(game, CardType.AmmoBelt, Owner, Victim, RollTwice),
        [CardType.PokerFace] = static game => UseCard(game, CardType.Bandana, Victim, Owner),
        [CardType.RattleSnake] = static game => AnswerBet(game, static victim => victim.RaiseTo(2 * Sum, logAction: false)),
        [CardType.Snatch] = static game => AnswerBet(game, static victim => victim.Call(logAction: false)),
        [CardType.Taunt] = static game => AnswerBet(game, static victim => victim.Call(logAction: false)),
    };

    public CardType kind { get; set; }

    public static IEnumerable<CardType> Kinds => Causes.Keys;

    protected override IEnumerator Play(GameController game)
    {
        game.HideButtons();
        game.Table.CurrentSeatIndex = Victim;
        game.Table[Owner].AmountInPot = Sum;
        game.UpdatePotAndMonies();
        var card = LayDown(game, kind, Owner);
        yield return Wait.Seconds(Pause);
        yield return Causes[kind](game);
        yield return WaitForEnd(card, Victim);
    }

    /// <summary>The owner of the secret card bets, and the player who triggers the card answers.</summary>
    private static IEnumerator AnswerBet(GameController game, Action<Player> answer)
    {
        game.Table.CurrentSeatIndex = Owner;
        game.Table[Owner].Bet(Sum, logAction: false);
        yield return Wait.Seconds(Pause);
        game.Table.CurrentSeatIndex = Victim;
        answer(game.Table[Victim]);
    }

    /// <summary>Makes the secret card's owner lose the hand, which triggers the card.</summary>
    private static IEnumerator LoseHand(GameController game)
    {
        game.Table[Owner].SetHoleCards(Card.Create("2D"), Card.Create("3D"));
        game.Table[Victim].AmountInPot = Sum;
        game.UpdatePotAndMonies();
        game.Table.CalculateWinners(out _);
        return game.Payout.ProcessSecretCardsBeforeFaceoffWinnerCoroutine();
    }

    private static IEnumerator EndRound(GameController game)
    {
        // Set the phase to `Moves`: in earlier ones, secret cards ignore the end of a betting round.
        game.HoldMoves();
        NotificationCenter.Post(NotificationType.BettingRoundOver);
        yield break;
    }

    /// <summary>Sets the card's dice so that the first roll fails and the second one succeeds.</summary>
    private static void RollTwice(ActionCard card)
    {
        (card.overriddenDiceValueToActivate, card.diceOverrideForTesting) = (NumberToRoll, TooLow);
        NotificationCenter.AddListener(_ => card.diceOverrideForTesting = HighEnough, NotificationType.ContinueWithDiceResult);
    }
}
