using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Takes chips from another player.</summary>
public sealed class FairPlay : AbilityCard
{
    public override bool IsAppliedOnAnOpponent => true;

    /// <summary>How many big blinds the card takes.</summary>
    public int StealMultiplier => Data.y;

    protected override bool HasCloseButton => false;

    protected override Target Target => Target.WithChips;

    /// <summary>Moves chips from a player to the owner of a card.</summary>
    /// <returns>The number of chips that were moved.</returns>
    public static int StealFromPlayer(ActionCard actionCard, Player srcPlayer) => srcPlayer.Rob(actionCard);

    /// <summary>
    /// Moves the chips that a card takes from a player into the pot. They leave the stack before the animation, so that a leaver can't take them along.
    /// </summary>
    /// <returns>The moved chips. Their flight into the pot has yet to be shown.</returns>
    public static Loot StealFromPlayerToPot(ActionCard actionCard, Player srcPlayer) => new(srcPlayer, null, srcPlayer.RobIntoPot(actionCard));

    internal override int MostToTake(int bet) => Table.BigBlindAmount * StealMultiplier;

    protected override IEnumerator Play()
    {
        yield return ChooseOpponent();
        ShowNextInstruction(opponent!);
        var amount = StealFromPlayer(this, opponent!);
        yield return Animate((opponent!.localSeatIndex, amount));
        LocalAvatarAnimatedReaction("happy-2");
        NotificationCenter.Post(NotificationType.UpdatePlayersMoney);
    }
}
