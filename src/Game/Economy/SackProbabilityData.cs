namespace Faceoff.GameCore.Economy;

/// <summary>What a loot sack of one rarity may hold.</summary>
public sealed class SackProbabilityData(HxServerData sack) : SackDataBase(sack)
{
    public ParcelProbabilityData[] ParcelsData { get; } = [.. Parcels(sack).Select(static parcel => new ParcelProbabilityData(parcel))];

    /// <summary>The number of items that are guaranteed in the sack.</summary>
    public int ForSureAmount => ParcelsData.Count(static parcel => parcel.IsForSure);

    /// <summary>The number of items that the sack may or may not hold.</summary>
    public int ProbabilityAmount => ParcelsData.Count(static parcel => parcel is { IsForSure: false, Probability: > 0f });
}
