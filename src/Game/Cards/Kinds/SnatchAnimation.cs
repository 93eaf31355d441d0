using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>A bag of chips changes hands.</summary>
public sealed class SnatchAnimation : ActionCardAnimationBase
{
    protected override IEnumerator Steps(object? otherData) => StealChips((int)otherData!);
}
