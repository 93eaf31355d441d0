using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Splits some of a player's action cards: first the deployed secret card, then random ones in the hand.</summary>
public sealed class Tomahawk : AbilityCard
{
    public override bool IsAppliedOnAnOpponent => false;

    protected override Target Target { get; } = Target.WithAnyCards with
    {
        Suits = static (owner, player) => Target.WithAnyCards.Suits(owner, player) && (owner.IsBot || !player.IsAllIn),
    };

    protected override IEnumerator Play()
    {
        yield return ChooseOpponent();
        LocalAvatarAnimatedReaction("happy");
        ShowNextInstruction(opponent);
        InstructionBannerHelper.instructionIndex++;
        var cards = PickFrom(opponent!);
        yield return Animate(
            cards, [.. cards.Select((_, index) => (Action)(() => Announce(cards[..(index + 1)]))), .. cards.Select(static card => (Action)(() => Destroy(card)))]);
    }

    /// <summary>Returns the cards that the tomahawk splits, the same on every client.</summary>
    private List<ActionCard> PickFrom(Player player)
    {
        var picked = new List<ActionCard>();
        while (picked.Count < Data.y)
        {
            ActionCard[] pool = [.. player.deployedSecretCards.Except(picked)];
            if (pool.Length == 0) pool = [.. player.actionCards.Except(picked)];
            if (pool.Length == 0)
            {
                HxDebug.LogSF("Didn't find enough cards, stopping at {0}", picked.Count);
                break;
            }

            picked.Add(pool[RandomSingleton.Instance.NextInt(0, pool.Length)]);
        }

        return picked;
    }

    /// <summary>Names all cards that have been split so far. A text for each card alone would be replaced too fast to be read.</summary>
    private void Announce(List<ActionCard> cards)
    {
        InstructionBannerHelper.TextData.AddOtherPlayerName(opponent!).AddOtherActionCardName([.. cards.Select(static card => card.Name)]);
        InstructionBannerHelper.Show();
    }
}
