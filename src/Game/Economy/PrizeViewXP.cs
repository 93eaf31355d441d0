namespace Faceoff.GameCore.Economy;

/// <summary>XP out of a sack. The game counts XP itself and tells the server.</summary>
public sealed class PrizeViewXP : PrizeViewSprite
{
    protected override string spriteName => "xpBubble";

    protected override string Sound => CommonSounds.XP_BUBBLE;

    protected override void VisualRedeem() => PlayerData.XpIncriment(parcelData.Amount);
}
