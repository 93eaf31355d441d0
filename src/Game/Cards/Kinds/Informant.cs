using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Brings its owner a card like the one that was played last, whoever played it.</summary>
public sealed class Informant : AbilityCard
{
    public override bool IsAppliedOnAnOpponent => false;

    protected override bool HasCloseButton => false;

    protected override bool CanUseNowExtraCheck => Game.lastUsedActionCard is { Type: not CardType.Informant };

    protected override IEnumerator Play()
    {
        var copy = CreateCard(Game.lastUsedActionCard!.Type)!;
        InstructionBannerHelper.TextData.AddOtherActionCardName(copy.Name);
        InstructionBannerHelper.Show();
        NoteInLog();
        Game.dealer.DealActionCardToPlayer(LocalSeatIndex, copy);
        LocalAvatarAnimatedReaction("smirking");
        yield break;
    }
}
