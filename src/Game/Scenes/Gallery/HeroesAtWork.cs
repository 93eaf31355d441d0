using System.Collections;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>
/// Lets a hero use his or her ability, at the first target that can be chosen. To show Granny's effect, an opponent aims a card at her afterwards.
/// </summary>
public sealed class HeroesAtWork : TableShow
{
    public Hero hero { get; set; }

    protected override IEnumerator Play(GameController game)
    {
        // The Undertaker needs a used card to dig up.
        NotificationCenter.Post(NotificationType.UsedActionCard, ActionCard.CreateCard(CardType.Lasso));
        var player = game.Table[0];
        player.heroIndex = game.avatars[0].HeroIndex = (byte)hero;
        yield return Wait.Seconds(Pause);
        // A player with all shots couldn't get any.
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
