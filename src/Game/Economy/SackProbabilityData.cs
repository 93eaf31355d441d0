namespace Faceoff.GameCore.Economy;

/// <summary>What a sack of one rarity may hold.</summary>
public sealed class SackProbabilityData(HxServerData sack) : SackDataBase(sack)
{
    public ParcelProbabilityData[] ParcelsData { get; } = [.. Parcels(sack).Select(static parcel => new ParcelProbabilityData(parcel))];
}
