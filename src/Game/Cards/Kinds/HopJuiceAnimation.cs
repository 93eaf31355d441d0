/*
 * Serves a beer to each playing player but the card's owner, with one `Serve` routine per drinker,
 * and waits for all of them. The routines share the counter `empty`, through which the last
 * drinker to finish triggers the card's single action, the update of the cards.
 */
using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Beers slide from the card's owner to all other players, who drink them.</summary>
public sealed class HopJuiceAnimation : ActionCardAnimationBase
{
    private const float TimeToPour = 0.5f;
    private const float TimeBetween = 0.2f;

    protected override IEnumerator Steps(object? otherData)
    {
        yield return Wait.Seconds(TimeToPour);
        SimpleSoundManager.Play(HopJuiceSounds.BEER_IN);
        var start = Seat(currentActionCard.LocalSeatIndex).HeroHome - AtTable(0f, 0.1f);
        var exit = rightOffScreenPos.GetWorldVirtualOffsetPosition();
        var beers = new List<IEnumerator>();
        var empty = 0;
        foreach (var player in GameController.Instance.Table.GetPlayersPlaying())
        {
            // The list is still empty for the first drinker, whose beer leaves without delay; the
            // routines of the others begin with a wait of 0.2 seconds.
            if (player.localSeatIndex != currentActionCard.LocalSeatIndex) beers.Add(Serve(Seat(player.localSeatIndex), beers.Count == 0 ? 0f : TimeBetween));
        }

        yield return Motion.All(this, [.. beers]);

        IEnumerator Serve(TableAvatar drinker, float delay)
        {
            yield return Wait.Seconds(delay);
            var sounds = new DrinkSoundsHelper(VoiceOf(drinker), -1) { satistfactionSound = CommonSounds.HERO_BURP };
            yield return DeliverDrinksNoArm(PropList.BeerPint, start, exit, MouthOf(drinker), sounds, Empty);
        }

        void Empty()
        {
            // With three drinkers, only the third call gets through. The list is complete by then,
            // as the routines start after the loop.
            if (++empty == beers.Count) InvokeNextIntermediateAction();
        }
    }
}
