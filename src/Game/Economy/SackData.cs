using System.Diagnostics.CodeAnalysis;

namespace Faceoff.GameCore.Economy;

/// <summary>An opened loot sack.</summary>
public sealed class SackData(HxServerData sack) : SackDataBase(sack)
{
    /// <summary>The items in the sack. Items that this game can't show are left out: a newer service may know more kinds.</summary>
    public ParcelData[] ParcelsData { get; } = [.. Parcels(sack).Select(static parcel => new ParcelData(parcel)).Where(static parcel => parcel.IsKnown)];

    /// <summary>Returns how much chips or gold the sack has brought, including the gold for cards that the player already had.</summary>
    public int AmountOf(string currency) =>
        (TryGetParcel(currency, out var parcel) ? parcel.Amount : 0)
        + (currency == ParcelDataBase.Gold ? ParcelsData.Sum(static parcel => parcel.Cards.Sum(static card => card.Gold)) : 0);

    /// <summary>Finds the sack's first item of a type, such as chips.</summary>
    public bool TryGetParcel(string name, [NotNullWhen(true)] out ParcelData? parceldata) =>
        (parceldata = Array.Find(ParcelsData, parcel => parcel.TypeName == name)) is not null;
}
