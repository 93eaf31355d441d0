using System.Globalization;

namespace Faceoff.GameCore.Backend;

/// <summary>The service's answer to a store's receipt: the gold and chips that the player got.</summary>
public sealed class HxServerIAPCurrencyPurchaseData(bool successful, int gold, int chips, string log, string errorCode) : HxServerAbstractSpecificData
{
    public bool Successful { get; } = successful;

    public int Gold { get; } = gold;

    public int Chips { get; } = chips;

    /// <summary>What went wrong, as JSON text.</summary>
    public string Log { get; } = log;

    public string ErrorCode { get; } = errorCode;

    /// <summary>The error code as a number; -1 for none.</summary>
    public int ErrorIndex { get; } = int.TryParse(errorCode, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var index) ? index : -1;
}
