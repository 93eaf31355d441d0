using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Granny is protected: the next card or ability aimed at her in this hand has no effect.</summary>
public sealed class GrannyAbility(int localSeatIndex) : HeroBaseAbility(Hero.Granny, localSeatIndex), ICardDenier
{
    private const float TimeToSlam = 1f;

    public void Consume(ActionCard deniedCard, Action? onComplete) => Stop(deniedCard.Name, deniedCard.LocalSeatIndex, onComplete);

    public void Consume(HeroBaseAbility deniedAbility, Action? onComplete = null) =>
        Stop(deniedAbility.Name, deniedAbility.LocalSeatIndex, onComplete);

    protected override IEnumerator DoAbility()
    {
        InstructionBannerHelper.showCloseButton = false;
        InstructionBannerHelper.Show();
        Owner.HasDeployedGrannyAbility = true;
        yield return Perform();
    }

    /// <summary>Stops a card or ability, and has Granny strike the player who aimed it at her.</summary>
    private void Stop(string denied, int offender, Action? onComplete)
    {
        InstructionBannerHelper.instructionIndex = 1;
        InstructionBannerHelper.TextData.AddOtherActionCardName(denied);
        InstructionBannerHelper.Show();
        InstructionBannerHelper.instructionIndex = 0;
        InstructionBannerHelper.Hide();
        Avatar.SlamOnPlayer(
            offender,
            () =>
            {
                var texts = World.Current.Localisation;
                Game.CurrentPlayerAvatar.AppendToLog(texts.Format("GrannyAbility.msg", texts.Get(denied + ".title")));
                Owner.HasDeployedGrannyAbility = false;
                onComplete?.Invoke();
            },
            TimeToSlam);
    }
}
