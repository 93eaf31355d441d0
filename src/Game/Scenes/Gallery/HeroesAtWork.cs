using System.Collections;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>
/// Lets a hero at a table of the gallery use his or her ability. The first possible target is chosen. Granny's ability protects her, so an opponent then plays
/// a card against her.
/// </summary>
public sealed class HeroesAtWork : TableShow
{
    public Hero hero { get; set; }

    protected override IEnumerator Play(GameController game)
    {
        // The Undertaker brings back a used card: report that a card was used.
        NotificationCenter.Post(NotificationType.UsedActionCard, ActionCard.CreateCard(CardType.Lasso));
        var player = game.Table[0];
        player.heroIndex = game.avatars[0].HeroIndex = (byte)hero;
        yield return Wait.Seconds(Pause);
        // Start with less than the maximum of shots, as some abilities add shots.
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
