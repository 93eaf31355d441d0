using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>The mechanical arm brings a beer.</summary>
public sealed class LiquidCourageAnimation : ActionCardAnimationBase
{
    protected override IEnumerator Steps(object? otherData) => BringDrink(PropList.BeerPint);
}
