using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Forces another player to fold, with a revolver.</summary>
public sealed class Persuader : AbilityCard
{
    public override bool IsAppliedOnAnOpponent => true;

    public override bool CanBeUsedOnAllInPlayer => false;

    protected override bool IsSpentWhenCancelled => true;

    protected override Target Target => Target.Anybody;

    protected override IEnumerator Play()
    {
        yield return ChooseOpponent();
        var victim = opponent!;
        ShowNextInstruction(victim);
        LocalAvatarAnimatedReaction("smirking");
        yield return Animate(victim);
        SpecificAvatarAnimatedReaction(victim.localSeatIndex, "sad", 0f);
        InstructionBannerHelper.TextData.AddOtherPlayerName(victim);
        NoteInLog();
        if (!victim.IsInHand) yield break;
        // Wait for the fold, or for a bear trap to turn it into a call.
        yield return Wait.For(done => victim.Fold(logAction: false, _ => done(), isFoldedByActionCard: true));
    }
}
