namespace Faceoff.GameCore.Economy;

/// <summary>Sells packs of gold for money.</summary>
public sealed class BuyGoldDialog() : BuyCurrencyDialog("buyGold.title");
