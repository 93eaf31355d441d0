namespace Faceoff.GameCore.Economy;

/// <summary>A kind of sack that the shop always has, with its price.</summary>
public sealed class PredefinedSackPanel : SackPanel
{
    public RarityType predefinedRarity { get; set; }

    /// <summary>Takes the prices of the account that is played.</summary>
    public void Refresh() => Init(IAPShop.Instance.sackManager.SackProbabilityData.ElementAtOrDefault((int)predefinedRarity));
}
