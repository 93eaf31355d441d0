using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Takes chips from a player who has more than is fair.</summary>
public sealed class FairPlay : AbilityCard
{
    public override bool IsAppliedOnAnOpponent => true;

    /// <summary>The big blinds that it takes.</summary>
    public int StealMultiplier => Data.y;

    protected override bool HasCloseButton => false;

    protected override Target Target => Target.WithChips;

    /// <summary>Moves chips from one stack to another: as many as there are.</summary>
    /// <returns>How many that were.</returns>
    public static int StealFromPlayer(Player srcPlayer, int stealAmount, Player destPlayer) => srcPlayer.Rob(stealAmount, destPlayer);

    /// <summary>
    /// Moves chips from a stack into the pot: as many as there are. They count as nobody's bet. That happens on all tables in the same moment, so that
    /// whoever leaves a little later leaves them there.
    /// </summary>
    /// <returns>What everybody has yet to see fly there.</returns>
    public static Loot StealFromPlayerToPot(Player srcPlayer, int stealAmount) => new(srcPlayer, null, srcPlayer.RobIntoPot(stealAmount));

    internal override int MostToTake(int bet) => Table.BigBlindAmount * StealMultiplier;

    protected override IEnumerator Play()
    {
        yield return ChooseOpponent();
        ShowNextInstruction(opponent!);
        var amount = StealFromPlayer(opponent!, MostToTake(opponent!.AmountInPot), Owner);
        yield return Animate((opponent!.localSeatIndex, amount));
        LocalAvatarAnimatedReaction("happy-2");
        NotificationCenter.Post(NotificationType.UpdatePlayersMoney);
    }
}
