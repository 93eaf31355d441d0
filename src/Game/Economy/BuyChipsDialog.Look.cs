/*
 * Fills the shared layout of six packs with chips, counting up from `chips_common`.
 */
namespace Faceoff.GameCore.Economy;

internal sealed class BuyChipsDialogLook() : BuyCurrencyDialogLook<BuyChipsDialog>("buyChips.title", "chipsCurrency", "chipPile_lvl2", 0.52f, IAPProduct.chips_common)
{
    protected override StateManager.State Place => StateManager.State.DialogBuyChips;
}
