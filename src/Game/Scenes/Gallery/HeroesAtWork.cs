using System.Collections;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>
/// Has a hero use his or her ability again and again, at whoever or whatever comes first. After the first time a Granny beside that hero wraps up
/// warm, so that something aimed at her is seen to fail.
/// </summary>
public sealed class HeroesAtWork : Component
{
    private const float Pause = 1f;

    public Hero hero { get; set; }

    protected override void OnStart() => StartRoutine(WorkForEver(GameController.Instance));

    private static IEnumerator Use(GameController game, int seat, Hero hero)
    {
        game.Table.CurrentSeatIndex = seat;
        game.Table[seat].heroIndex = game.avatars[seat].HeroIndex = (byte)hero;
        yield return Wait.Seconds(Pause);
        (game.Table[seat].ShotsLeft, game.Table[seat].AmountInPot) = (10, 400);
        game.Table[seat].Ability!.StartAbility();
        while (HeroBaseAbility.abilityBusy)
        {
            yield return Wait.Seconds(Pause);
            CardsAtPlay.Choose();
        }
    }

    private IEnumerator WorkForEver(GameController game)
    {
        // There has to be something for the Undertaker to dig up.
        NotificationCenter.Post(NotificationType.UsedActionCard, ActionCard.CreateCard(CardType.Lasso));
        yield return Use(game, seat: 0, hero);
        yield return Use(game, seat: 1, Hero.Granny);
        while (true) yield return Use(game, seat: 0, hero);
    }
}
