namespace Holdem;

/// <summary>The three buy-ins that the menu offers for a cash table.</summary>
public sealed class MinMaxBuyinData(int minAmount, int maxAmount)
{
    public enum BuyinType
    {
        Min = 0,
        Mid = 1,
        Max = 2,
    }

    /// <summary>The buy-ins, in the order of <see cref="BuyinType"/>.</summary>
    public readonly int[] buyinAmount = [minAmount, minAmount + ((maxAmount - minAmount) / 2), maxAmount];
}
