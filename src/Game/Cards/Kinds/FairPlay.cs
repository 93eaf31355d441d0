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

    internal override int MostToTake(int bet) => Table.BigBlindAmount * StealMultiplier;

    protected override IEnumerator Play()
    {
        yield return ChooseOpponent();
        ShowNextInstruction(opponent!);
        var amount = opponent!.Rob(this);
        yield return Animate((opponent!.localSeatIndex, amount));
        LocalAvatarAnimatedReaction("happy-2");
        NotificationCenter.Post(NotificationType.UpdatePlayersMoney);
    }
}
