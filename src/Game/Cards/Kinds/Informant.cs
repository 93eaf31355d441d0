using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Gives its owner a copy of the last action card that any player has used.</summary>
public sealed class Informant : AbilityCard
{
    public override bool IsAppliedOnAnOpponent => false;

    protected override bool HasCloseButton => false;

    protected override bool CanUseNowExtraCheck => Game.lastUsedActionCard is { Type: not CardType.Informant };

    protected override void Prepare()
    {
        if (Game.lastUsedActionCard is { } last) InstructionBannerHelper.TextData.AddOtherActionCardName(last.Name);
    }

    protected override IEnumerator Play()
    {
        // After a reconnect, this client may not know the last used card, and can't copy it. The next table state brings the copy.
        if (Game.lastUsedActionCard is not { } last) yield break;
        var copy = CreateCard(last.Type)!;
        NoteInLog();
        Game.dealer.DealActionCardToPlayer(LocalSeatIndex, copy);
        LocalAvatarAnimatedReaction("smirking");
    }
}
