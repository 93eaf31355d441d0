namespace Faceoff.GameCore.Animation;

/// <summary>A bag of chips, which can disappear in a hero's ring.</summary>
public sealed class ChipBagProp : RingProp;
