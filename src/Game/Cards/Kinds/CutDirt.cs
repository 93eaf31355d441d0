using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>Gives its owner, who has lost the hand, half of his or her chips back.</summary>
public sealed class CutDirt : SecretCard
{
    public override bool ShouldApplyCardForPlayerBeforeFaceoff(Player player) => player == Owner && Table.GetWinningsOf(player, rakeToCome: 0) == 0;

    public override int ChipsToTakeBack(Player player) => player.AmountInPot / 2;

    public override Vector3 GetTargetPosWhenSlamming() => Game.lblPot.Object.Position with { Z = CardViewBase.CENTER_Z_OFFSET };

    public override void ApplyOnPlayer(Player player)
    {
        var half = ChipsToTakeBack(player);
        InstructionBannerHelper.TextData.AddChipAmount(half);
        InstructionBannerSecondMsg();
        player.RecoverFromPot(half);
        LocalAvatarAnimatedReaction("happy-2");
    }
}
