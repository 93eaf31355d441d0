using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>Gives its owner, who has lost the hand, half of his or her chips back.</summary>
public sealed class CutDirt : SecretCard
{
    /// <summary>Whoever gets no more than what nobody has called hasn't won.</summary>
    public override bool ShouldApplyCardForPlayerBeforeFaceoff(Player player) =>
        player == Owner && Table.GetWinningsOf(player, rakeToCome: 0) <= Table.GetUncalledChips(player);

    public override int ChipsToTakeBack(int bet) => bet / 2;

    public override Vector3 GetTargetPosWhenSlamming() => Game.lblPot.Object.Position with { Z = CardViewBase.CENTER_Z_OFFSET };

    public override void ApplyOnPlayer(Player player)
    {
        var half = ChipsToTakeBack(player.AmountInPot);
        InstructionBannerHelper.TextData.AddChipAmount(half);
        InstructionBannerSecondMsg();
        player.RecoverFromPot(half);
        LocalAvatarAnimatedReaction("happy-2");
    }
}
