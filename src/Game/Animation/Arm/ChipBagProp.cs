namespace Faceoff.GameCore.Animation;

/// <summary>A bag of chips. In a player's ring, the ring hides of it what it hides of the hero.</summary>
public sealed class ChipBagProp : RingProp;
