namespace Faceoff.GameCore.Backend;

/// <summary>A currency that the player pays with.</summary>
public abstract class AbstractCurrencyData(int value) : AbstractValueData(value);
