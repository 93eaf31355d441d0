namespace Faceoff.GameCore.Backend;

/// <summary>The player's chips and gold; both are null until the account is loaded.</summary>
public sealed class PlayerDataCurrencyManager
{
    public CurrencyDataChips? chips { get; set; }

    public CurrencyDataGold? gold { get; set; }
}
