using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Destroys a secret card that another player has deployed.</summary>
public sealed class Brawl : AbilityCard
{
    public override bool IsAppliedOnAnOpponent => true;

    public override bool destroysDeployedSecretCards => true;

    protected override Target Target => Target.WithSecretCards;

    protected override IEnumerator Play()
    {
        yield return ChooseOpponent();
        // An opponent who has just left the table has no secret card any more.
        if (opponent!.deployedSecretCards is not [var secret, ..]) yield break;
        InstructionBannerHelper.TextData.AddOtherPlayerName(opponent).AddOtherActionCardName(secret.Name);
        NoteInLog();
        LocalAvatarAnimatedReaction("angry");
        ShowNextInstruction(opponent);
        yield return Animate(opponent, () =>
        {
            InstructionBannerHelper.TextData.AddOtherActionCardName(secret.Name);
            ShowNextInstruction(opponent);
        });
        SpecificAvatarAnimatedReaction(opponent.localSeatIndex, "dizzy", 0f);
        Destroy(secret, isShown: true);
    }
}
