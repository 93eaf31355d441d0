using System.Diagnostics.CodeAnalysis;

namespace Faceoff.GameCore.Economy;

/// <summary>An opened sack.</summary>
public sealed class SackData(HxServerData sack) : SackDataBase(sack)
{
    /// <summary>What was in it. A newer service may have put in something that this game has no picture of: that stays out of sight.</summary>
    public ParcelData[] ParcelsData { get; } = [.. Parcels(sack).Select(static parcel => new ParcelData(parcel)).Where(static parcel => parcel.IsKnown)];

    /// <summary>How much of a currency the sack has brought, with the gold for cards that the player had already.</summary>
    public int AmountOf(string currency) =>
        (TryGetParcel(currency, out var parcel) ? parcel.Amount : 0)
        + (currency == ParcelDataBase.Gold ? ParcelsData.Sum(static parcel => parcel.Cards.Sum(static card => card.Gold)) : 0);

    /// <summary>The first parcel of a type.</summary>
    public bool TryGetParcel(string name, [NotNullWhen(true)] out ParcelData? parceldata) =>
        (parceldata = Array.Find(ParcelsData, parcel => parcel.TypeName == name)) is not null;
}
