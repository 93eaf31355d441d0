using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>The mechanical arm brings a beer, or for the doctor's hero ability, a potion.</summary>
public sealed class LiquidCourageAnimation : ActionCardAnimationBase
{
    protected override IEnumerator Steps(object? otherData)
    {
        var sounds = new DrinkSoundsHelper(VoiceOf(Seat(currentActionCard.LocalSeatIndex)), -1) { satistfactionSound = CommonSounds.HERO_BURP };
        return BringDrink(isHeroAbility ? PropList.DoctorPotion : PropList.BeerPint, sounds, InvokeNextIntermediateAction);
    }
}
