using System.Numerics;

namespace Faceoff.GameCore.Economy;

/// <summary>Something that has flown out of a sack and hides a prize.</summary>
public interface IParcel
{
    void Init(SackView sackView, ParcelData parcelData);

    void Show(Vector3 localCoords, float time);

    void Open();

    bool IsOpen();

    bool IsRedeemed();

    /// <summary>Takes the prize without a touch.</summary>
    void ForceRedeem();
}
