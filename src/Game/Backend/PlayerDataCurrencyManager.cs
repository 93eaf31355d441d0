namespace Faceoff.GameCore.Backend;

/// <summary>The player's chips and gold.</summary>
public sealed class PlayerDataCurrencyManager
{
    public AbstractValueData? chips { get; set; }
    public AbstractValueData? gold { get; set; }
}
