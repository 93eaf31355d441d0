namespace Faceoff.GameCore.Economy;

/// <summary>A kind of sack that the shop always has, with its price.</summary>
public sealed class PredefinedSackPanel : SackPanel
{
    public RarityType predefinedRarity { get; set; }

    /// <summary>Shows the price that the sack has for the current account.</summary>
    public void Refresh() => Init(IAPShop.Instance.sackManager.SackProbabilityData.ElementAtOrDefault((int)predefinedRarity));
}
