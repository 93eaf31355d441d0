using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>If its owner loses the hand, gives back half of the chips that he or she has put into the pot.</summary>
public sealed class CutDirt : SecretCard
{
    /// <summary>Whether the player owns the card and loses the hand. A player who gets back only uncalled chips also loses the hand.</summary>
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
