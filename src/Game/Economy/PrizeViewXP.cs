namespace Faceoff.GameCore.Economy;

/// <summary>XP from a loot sack.</summary>
public sealed class PrizeViewXP : PrizeViewSprite
{
    protected override string spriteName => "xpBubble";

    protected override string Sound => CommonSounds.XP_BUBBLE;
}
