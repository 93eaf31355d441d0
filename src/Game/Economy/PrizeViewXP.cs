namespace Faceoff.GameCore.Economy;

/// <summary>XP out of a sack.</summary>
public sealed class PrizeViewXP : PrizeViewSprite
{
    protected override string spriteName => "xpBubble";

    protected override string Sound => CommonSounds.XP_BUBBLE;
}
