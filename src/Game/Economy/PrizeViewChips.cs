namespace Faceoff.GameCore.Economy;

/// <summary>Chips from a loot sack.</summary>
public sealed class PrizeViewChips : PrizeViewSprite
{
    protected override string spriteName => "chipPile_lvl2";

    protected override string Sound => CommonSounds.CHIPS_COLLECT;
}
