using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Burns one hole card of everybody else.</summary>
public sealed class ExplosiveBarrel : AbilityCard
{
    private const int MostDestroyedCards = 2;

    /// <summary>While everybody looks at the fire, nobody would see what it has done.</summary>
    private const float TimeOfBlast = 0.4f;

    public override bool IsAppliedOnAnOpponent => true;

    protected override bool HasCloseButton => false;

    protected override bool CanUseNowExtraCheck => ExtraCheck.NumberOfCommunityCardsDestroyedIsLess(MostDestroyedCards);

    protected override IEnumerator Play()
    {
        LocalAvatarAnimatedReaction("smirking");
        yield return Animate(Burn);
    }

    /// <summary>The draw is made for everybody who is hit, whether or not there is a card to burn: so it is the same one on all clients.</summary>
    private static void DestroyRandomHoleCard(Player player)
    {
        var first = RandomSingleton.Instance.NextInt(0, 2);
        // Where the cards lie on the table is another matter.
        var hand = player.GetHoleCards();
        var hit = Array.Find([hand[first], hand[1 - first]], static card => card is { isBurnt: false });
        if (hit?.view is CardView view) view.CatchFire(TimeOfBlast);
    }

    private void Burn()
    {
        // Round the table from the owner on: each client counts the seats from its own player.
        foreach (var player in Table.GetPlayersOrderedStartingFrom(LocalSeatIndex))
        {
            if (ExtraCheck.Basic(LocalSeatIndex, player)) DestroyRandomHoleCard(player);
        }

        MyTween.Wait(Game, TimeOfBlast, static () => SimpleSoundManager.Play(CommonSounds.CARD_BURN));
        OtherAvatarsAnimatedReaction("dizzy");
    }
}
