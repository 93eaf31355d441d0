using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>The mechanical arm brings a beer, or the doctor's own potion.</summary>
public sealed class LiquidCourageAnimation : ActionCardAnimationBase
{
    protected override IEnumerator Steps(object? otherData)
    {
        var sounds = new DrinkSoundsHelper(VoiceOf(Seat(currentActionCard.LocalSeatIndex)), -1) { satistfactionSound = CommonSounds.HERO_BURP };
        return isHeroAbility
            ? BringDrink(PropList.DoctorPotion, new(0.1f, 0f, 0f), sounds)
            : BringDrink(PropList.BeerPint, new(0.23f, -0.1f, 0f), sounds);
    }
}
