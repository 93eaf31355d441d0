using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Folds its owner's hand, and gives back a part of the chips that he or she has put into the pot.</summary>
public sealed class GiddyUp : AbilityCard
{
    private const float GallopTime = 3f;

    private int amount;

    public override bool IsAppliedOnAnOpponent => false;

    /// <summary>A bot plays this only with a bad hand, a bet to call, and chips in the pot.</summary>
    internal override bool SuitsBot => Owner is { AmountOwed: > 0, AmountInPot: > 0, Mind.LikesItsHand: false };

    protected override bool HasCloseButton => false;

    protected override void Prepare()
    {
        amount = isBeingUsedForHeroAbility ? Owner.AmountInPot : (int)(Data.y / 100f * Owner.AmountInPot);
        InstructionBannerHelper.TextData.AddChipAmount(amount);
    }

    protected override IEnumerator Play()
    {
        Game.avatars[LocalSeatIndex].CancelTimer();
        if (isBeingUsedForHeroAbility)
        {
            using var rider = new HeroAbilityAnimationHelper(Game.avatars[LocalSeatIndex]);
            using var horse = new Horse();
            yield return rider.GalopAcrossScreen(GallopTime, horse.Carry);
        }

        bool? isGone = null;
        var owner = Owner;
        owner.Fold(logAction: false, hasFolded => isGone = hasFolded);
        // Wait until the fold is decided: an opponent's bear trap can turn it into a call.
        while (isGone is null) yield return null;
        if (isGone is false) yield break;
        Game.avatars[LocalSeatIndex].AppendToLog(InstructionBannerHelper.LogActionMsg());
        owner.RecoverFromPot(amount);
        LocalAvatarAnimatedReaction("wink");
        Game.PassTurn(owner);
    }
}
