using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Burns one hole card of each opponent.</summary>
public sealed class ExplosiveBarrel : AbilityCard
{
    private const int MostDestroyedCards = 2;

    /// <summary>The seconds until the cards catch fire. During the blast itself, nobody would notice it.</summary>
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
    /// Burns a random hole card of a player. The random number is drawn even if there is no card left to burn, so that all clients draw equally often.
    /// </summary>
    private static void DestroyRandomHoleCard(Player player)
    {
        var first = RandomSingleton.Instance.NextInt(0, 2);
        // The draw counts the cards as the rules do: on the screen they may lie in another order.
        var hand = player.GetHoleCards();
        var hit = Array.Find([hand[first], hand[1 - first]], static card => card is { isBurnt: false });
        if (hit?.view is CardView view) view.CatchFire(TimeOfBlast);
    }

    private void Burn()
    {
        // Goes round the table from the owner on, as the seats' numbers differ from client to client.
        foreach (var player in Table.GetPlayersOrderedStartingFrom(LocalSeatIndex))
        {
            if (ExtraCheck.Basic(LocalSeatIndex, player)) DestroyRandomHoleCard(player);
        }

        MyTween.Wait(Game, TimeOfBlast, static () => SimpleSoundManager.Play(CommonSounds.CARD_BURN));
        OtherAvatarsAnimatedReaction("dizzy");
    }
}
