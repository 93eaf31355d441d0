using System.Collections;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Shows again and again what a table sees of a secret card that has been set off.</summary>
public sealed class SecretsAtWork : Component
{
    private const float Pause = 1f;

    /// <summary>The kinds that have an animation of their own, and whom it is about.</summary>
    public static readonly (CardType Kind, Func<GameController, object> Data)[] Kinds =
    [
        (CardType.BearTrap, static game => game.Table[3]),
        (CardType.PokerFace, static _ => 2),
        (CardType.GatlingGun, static _ => new[] { 1, 2, 3, 4 }),
        (CardType.Snatch, static _ => 3),
        (CardType.CrookedDealer, static game =>
        {
            var view = game.dealer.communityCardsGrid[0];
            return (view, game.Table.ReplaceCardWithRandomNewCard((Card)view.cardBase!)!);
        }),
        (CardType.LuckyCharms, static game => game.avatars[0].tableCustomDeck.GetFan()[0]),
    ];

    public CardType kind { get; set; }

    public Func<GameController, object> data { get; set; } = null!;

    protected override void OnStart() => StartRoutine(ShowForEver(GameController.Instance));

    private IEnumerator ShowForEver(GameController game)
    {
        while (true)
        {
            yield return Wait.Seconds(Pause);
            var card = ActionCard.CreateCard(kind)!;
            (card.LocalSeatIndex, card.IsFaceUp) = (0, true);
            var view = game.dealer.SpawnActionCardToFan(card, game.avatars[0].deployedSecretCards, skipAnimation: true);
            yield return Wait.For(done => ActionCardsAnimationManager.Instance.PerformAnimation(card, data(game), done, [static () => { }]));
            view.DeleteCard(withAnimation: false, playSound: false);
        }
    }
}
