/*
 * Supplies the gold values to the shared currency dialog look, and overrides only its place.
 */
namespace Faceoff.GameCore.Economy;

internal sealed class BuyGoldDialogLook() : BuyCurrencyDialogLook<BuyGoldDialog>("buyGold.title", "goldCurrency", "goldPile_lvl2", 0.3f, IAPProduct.gold_common)
{
    protected override StateManager.State Place => StateManager.State.DialogBuyGold;
}
