using System.Numerics;

namespace Faceoff.GameCore.Economy;

/// <summary>An object that has flown out of a loot sack, and hides a prize.</summary>
public interface IParcel
{
    void Init(SackView sackView, ParcelData parcelData);

    void Show(Vector3 localCoords, float time);

    void Open();

    bool IsOpen();

    bool IsRedeemed();

    /// <summary>Takes the prize as if the player had tapped it.</summary>
    void ForceRedeem();
}
