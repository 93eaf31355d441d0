using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Burns one hole card of every other player.</summary>
public sealed class ExplosiveBarrel : AbilityCard
{
    private const int MostDestroyedCards = 2;

    /// <summary>The seconds until the cards catch fire. Before that, the explosion would cover the fire.</summary>
    private const float TimeOfBlast = 0.4f;

    public override bool IsAppliedOnAnOpponent => true;

    protected override bool HasCloseButton => false;

    protected override bool CanUseNowExtraCheck => ExtraCheck.NumberOfCommunityCardsDestroyedIsLess(MostDestroyedCards);

    protected override IEnumerator Play()
    {
        LocalAvatarAnimatedReaction("smirking");
        yield return Animate(Burn);
    }

    /// <summary>
    /// Burns one of the player's hole cards at random. The random number is drawn even if both are already burnt, so that all clients draw equally often.
    /// </summary>
    private static void DestroyRandomHoleCard(Player player)
    {
        var first = RandomSingleton.Instance.NextInt(0, 2);
        // Use the cards' order in the data: on the screen, it may differ from client to client.
        var hand = player.GetHoleCards();
        var hit = Array.Find([hand[first], hand[1 - first]], static card => card is { isBurnt: false });
        if (hit?.view is CardView view) view.CatchFire(TimeOfBlast);
    }

    private void Burn()
    {
        // Begin with the card's owner, whose seat is `LocalSeatIndex`, so that all clients draw the random numbers in the same order.
        foreach (var player in Table.GetPlayersOrderedStartingFrom(LocalSeatIndex))
        {
            if (ExtraCheck.Basic(LocalSeatIndex, player)) DestroyRandomHoleCard(player);
        }

        MyTween.Wait(Game, TimeOfBlast, static () => SimpleSoundManager.Play(CommonSounds.CARD_BURN));
        OtherAvatarsAnimatedReaction("dizzy");
    }
}
