/*
 * Draws the gold pile smaller, and its number lower, than PrizeViewSprite does by default.
 */
namespace Faceoff.GameCore.Economy;

/// <summary>Gold from a loot sack.</summary>
public sealed class PrizeViewGold : PrizeViewSprite
{
    protected override string spriteName => "goldPile_lvl2";

    protected override float NumberBelow => 48f;

    protected override float Scale => 0.78f;

    protected override string Sound => CommonSounds.GOT_CASH;
}
