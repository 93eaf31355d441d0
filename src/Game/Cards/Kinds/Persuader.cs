using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Talks another player into folding, with a revolver.</summary>
public sealed class Persuader : AbilityCard
{
    public override bool IsAppliedOnAnOpponent => true;

    public override bool CanBeUsedOnAllInPlayer => false;

    protected override bool IsSpentWhenCancelled => true;

    protected override bool CanUseNowExtraCheck => ExtraCheck.HasOpponent(LocalSeatIndex, static player => !player.IsAllIn);

    protected override IEnumerator Play()
    {
        yield return ChooseOpponent(
            NotificationType.AllowPlayerToChooseAnotherPlayer, static seat => Table.GetRandomPlayerExcept(seat, static player => player is { IsInHand: true, IsAllIn: false }));
        var victim = opponent!;
        ShowNextInstruction(victim);
        LocalAvatarAnimatedReaction("smirking");
        yield return Animate(victim);
        SpecificAvatarAnimatedReaction(victim.localSeatIndex, "sad", 0f);
        InstructionBannerHelper.TextData.AddOtherPlayerName(victim.Name);
        NoteInLog();
        if (!victim.IsInHand) yield break;
        // Somebody's trap may keep the victim in the hand.
        yield return Wait.For(done => victim.Fold(logAction: false, _ => done(), isFoldedByActionCard: true));
    }
}
