/*
 * Carries the values of one seat to TestHarness, which asserts exactly two playing cards, although
 * a new object has none.
 */
namespace Faceoff.GameCore.Test;

/// <summary>A seat of a scripted hand.</summary>
public sealed class PlayerData
{
    public string name = "";
    public int chipStack = 50000;
    public byte heroIndex = (byte)Hero.UNKNOWN;
    public byte shotsLeft;
    public int iconIndex = -1;
    public int level = -1;
    public bool isAbilityCharged;
    public PlayingCardInfo[] playingCards = [];
    public ActionCardInfo[] actionCards = [];
}
