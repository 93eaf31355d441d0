using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Burns one hole card of everybody else.</summary>
public sealed class ExplosiveBarrel : AbilityCard
{
    private const int MostDestroyedCards = 2;

    public override bool IsAppliedOnAnOpponent => true;

    protected override bool HasCloseButton => false;

    protected override bool CanUseNowExtraCheck => ExtraCheck.NumberOfCommunityCardsDestroyedIsLess(MostDestroyedCards);

    protected override IEnumerator Play()
    {
        LocalAvatarAnimatedReaction("smirking");
        yield return Animate(null, Burn);
    }

    /// <summary>The draw is made for everybody who is hit, whether or not there is a card to burn: so it is the same one on all clients.</summary>
    private static void DestroyRandomHoleCard(Player player)
    {
        var first = RandomSingleton.Instance.NextInt(0, 2);
        var cards = Game.avatars[player.localSeatIndex].holeCardsFan.cards.OfType<CardView>().ToArray();
        var hit = Array.Find([cards.ElementAtOrDefault(first), cards.ElementAtOrDefault(1 - first)], static card => card is { IsBurnt: false });
        if (hit is not null) hit.IsBurnt = true;
    }

    private void Burn()
    {
        // Round the table from the owner on: each client counts the seats from its own player.
        foreach (var player in Table.GetPlayersOrderedStartingFrom(LocalSeatIndex))
        {
            if (ExtraCheck.Basic(LocalSeatIndex, player)) DestroyRandomHoleCard(player);
        }

        OtherAvatarsAnimatedReaction("dizzy");
    }
}
