namespace Faceoff.GameCore.Economy;

/// <summary>The shop's panel for buying loot sacks of one rarity.</summary>
public sealed class PredefinedSackPanel : SackPanel
{
    public RarityType predefinedRarity { get; set; }

    /// <summary>Shows the price that the sack has for the current account.</summary>
    public void Refresh() => Init(IAPShop.Instance.sackManager.SackProbabilityData.ElementAtOrDefault((int)predefinedRarity));
}
