namespace Faceoff.GameCore.Economy;

/// <summary>Sells packs of chips for money.</summary>
public sealed class BuyChipsDialog() : BuyCurrencyDialog("buyChips.title");
