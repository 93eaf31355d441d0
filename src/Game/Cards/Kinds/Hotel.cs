using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Locks up another player, who can use neither action cards nor an ability until he or she has made the next move.</summary>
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
