using System.Collections;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>
/// Has a hero use his or her ability, at whoever or whatever comes first. Granny's is seen to work: somebody aims a card at her afterwards.
/// </summary>
public sealed class HeroesAtWork : TableShow
{
    public Hero hero { get; set; }

    protected override IEnumerator Play(GameController game)
    {
        // There has to be something for the Undertaker to dig up.
        NotificationCenter.Post(NotificationType.UsedActionCard, ActionCard.CreateCard(CardType.Lasso));
        var player = game.Table[0];
        player.heroIndex = game.avatars[0].HeroIndex = (byte)hero;
        yield return Wait.Seconds(Pause);
        // Who has all shots can't get any.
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
