namespace Faceoff.GameCore.Animation;

/// <summary>A bag of chips. The ring around a hero can hide parts of the bag.</summary>
public sealed class ChipBagProp : RingProp;
