using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Granny wraps up warm: the next card or ability aimed at her in this hand has no effect.</summary>
public sealed class GrannyAbility(int localSeatIndex) : HeroBaseAbility(Hero.Granny, localSeatIndex), ICardDenier
{
    private const float TimeToSlam = 1f;

    /// <summary>Tells whoever has aimed at her what she thinks of it.</summary>
    public void Consume(ActionCard deniedCard, Action? onComplete)
    {
        InstructionBannerHelper.instructionIndex = 1;
        InstructionBannerHelper.TextData.AddOtherActionCardName(deniedCard.Name);
        InstructionBannerHelper.Show();
        InstructionBannerHelper.instructionIndex = 0;
        InstructionBannerHelper.Hide();
        Avatar.SlamOnPlayer(
            deniedCard.LocalSeatIndex,
            () =>
            {
                var texts = World.Current.Localisation;
                Game.CurrentPlayerAvatar.AppendToLog(texts.Format("GrannyAbility.msg", texts.Get(deniedCard.Name + ".title")));
                Owner.HasDeployedGrannyAbility = false;
                onComplete?.Invoke();
            },
            TimeToSlam);
    }

    protected override IEnumerator DoAbility()
    {
        InstructionBannerHelper.showCloseButton = false;
        InstructionBannerHelper.Show();
        Owner.HasDeployedGrannyAbility = true;
        yield return Perform();
    }
}
