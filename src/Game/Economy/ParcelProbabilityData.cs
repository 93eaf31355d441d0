using System.Globalization;

namespace Faceoff.GameCore.Economy;

/// <summary>Something that may be in a sack.</summary>
public sealed class ParcelProbabilityData(HxServerData parcel) : ParcelDataBase(parcel)
{
    /// <summary>1 for what every such sack holds.</summary>
    public float Probability { get; } = float.Parse(parcel.GetString("probability"), CultureInfo.InvariantCulture);

    public bool IsForSure => Probability == 1f;
}
