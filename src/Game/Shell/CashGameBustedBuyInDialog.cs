namespace Faceoff.GameCore.Shell;

/// <summary>Offers the local player, who has lost all chips, to buy in again or to leave.</summary>
public sealed partial class CashGameBustedBuyInDialog : Component;
