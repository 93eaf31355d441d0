namespace Faceoff.GameCore.Economy;

/// <summary>Something that was found in an opened sack.</summary>
public sealed class ParcelData(HxServerData parcel) : ParcelDataBase(parcel)
{
    /// <summary>Which card, hero or speech bubble it is, by the name under which it is sold.</summary>
    public string ShortCode { get; } = parcel.GetString("shortCode");
}
