using System.Diagnostics.CodeAnalysis;

namespace Faceoff.GameCore.Economy;

/// <summary>An opened sack.</summary>
public sealed class SackData(HxServerData sack) : SackDataBase(sack)
{
    /// <summary>What was in it. A newer service may have put in something that this game has no picture of: that stays out of sight.</summary>
    public ParcelData[] ParcelsData { get; } = [.. Parcels(sack).Select(static parcel => new ParcelData(parcel)).Where(static parcel => parcel.IsKnown)];

    /// <summary>The first parcel of a type.</summary>
    public bool TryGetParcel(string name, [NotNullWhen(true)] out ParcelData? parceldata) =>
        (parceldata = Array.Find(ParcelsData, parcel => parcel.TypeName == name)) is not null;
}
