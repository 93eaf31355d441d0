using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Puts another player behind bars, who can play no card and no ability until the next move.</summary>
public sealed class Hotel : AbilityCard
{
    private const float TimeToLook = 0.25f;

    public override bool IsAppliedOnAnOpponent => true;

    protected override Target Target => Target.AtLarge;

    protected override IEnumerator Play()
    {
        yield return ChooseOpponent();
        yield return Wait.Seconds(TimeToLook);
        var prisoner = opponent!;
        yield return Slam(prisoner);
        LocalAvatarAnimatedReaction("smirking");
        SpecificAvatarAnimatedReaction(prisoner.localSeatIndex, "angry", 0f);
        prisoner.CannotUseActionCardsForBettingRound = true;
        ShowAndLogNextInstruction(prisoner);
    }
}
