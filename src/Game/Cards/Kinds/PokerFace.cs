/*
 * Both Consume overloads lead to Deny, which stores what was stopped before it sets the card off,
 * because Play needs the name for its banner and log.
 */
using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Stops the next card or ability that is aimed at its owner.</summary>
public sealed class PokerFace : SecretCard, ICardDenier
{
    private string deniedName = "";
    private bool isAbilityDenied;

    public override bool destroysDeployedSecretCards => true;

    public void Consume(ActionCard deniedCard, Action? onComplete)
    {
        deniedCard.IsFaceUp = true;
        // A card that stands for a hero's ability counts as an ability, so Play leaves out the
        // owner's unamused reaction.
        Deny(deniedCard.Name, deniedCard.isBeingUsedForHeroAbility, onComplete);
    }

    public void Consume(HeroBaseAbility deniedAbility, Action? onComplete = null) => Deny(deniedAbility.Name, isAbility: true, onComplete);

    protected override IEnumerator Play()
    {
        InstructionBannerHelper.TextData.AddOtherPlayerName(Owner).AddOtherActionCardName(deniedName);
        InstructionBannerHelper.Show();
        yield return Animate(LocalSeatIndex);
        // The names are given again for the log entry and the next instruction; the first pair
        // served the banner shown before the animation.
        InstructionBannerHelper.TextData.AddOtherPlayerName(Owner).AddOtherActionCardName(deniedName);
        NoteInLog();
        ShowNextInstruction();
        if (!isAbilityDenied) LocalAvatarAnimatedReaction("unamused");
    }

    private void Deny(string name, bool isAbility, Action? onComplete)
    {
        (deniedName, isAbilityDenied) = (name, isAbility);
        SetOff(onComplete);
    }
}
