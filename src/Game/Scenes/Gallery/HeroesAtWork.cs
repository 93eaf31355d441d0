using System.Collections;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>
/// Lets a hero use his or her ability on the first possible target. Granny's ability protects her: to show that, an opponent plays a card against her.
/// </summary>
public sealed class HeroesAtWork : TableShow
{
    public Hero hero { get; set; }

    protected override IEnumerator Play(GameController game)
    {
        // The Undertaker gets a copy of the last card that was used: there must be one.
        NotificationCenter.Post(NotificationType.UsedActionCard, ActionCard.CreateCard(CardType.Lasso));
        var player = game.Table[0];
        player.heroIndex = game.avatars[0].HeroIndex = (byte)hero;
        yield return Wait.Seconds(Pause);
        // Take some shots away, so that the ability can add some.
        (player.ShotsLeft, player.AmountInPot) = (6, 400);
        player.Ability!.StartAbility();
        while (HeroBaseAbility.abilityBusy)
        {
            yield return Wait.Seconds(Pause);
            CardsAtPlay.Choose();
        }

        if (hero == Hero.Granny) yield return UseCard(game, CardType.Bandana, seat: 2, victim: 0);
    }
}
