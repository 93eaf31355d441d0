namespace Faceoff.GameCore.Economy;

/// <summary>An opened sack.</summary>
public sealed class SackData(HxServerData sack) : SackDataBase(sack)
{
    public ParcelData[] ParcelsData { get; } = [.. Parcels(sack).Select(static parcel => new ParcelData(parcel))];
}
