namespace Faceoff.GameCore.Backend;

/// <summary>The player's chips and gold; both are none until the account has told them.</summary>
public sealed class PlayerDataCurrencyManager
{
    public CurrencyDataChips? chips { get; set; }

    public CurrencyDataGold? gold { get; set; }
}
