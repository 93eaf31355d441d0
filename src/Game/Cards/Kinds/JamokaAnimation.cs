using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>The mechanical arm brings a mug of strong coffee.</summary>
public sealed class JamokaAnimation : ActionCardAnimationBase
{
    protected override IEnumerator Steps(object? otherData)
    {
        var voice = VoiceOf(Seat(currentActionCard.LocalSeatIndex));
        return BringDrink(PropList.CoffeMug, new DrinkSoundsHelper(voice, voice));
    }
}
