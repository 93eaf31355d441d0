namespace Faceoff.GameCore.Economy;

/// <summary>What was in a parcel, to be looked at and taken.</summary>
public interface IPrize
{
    void Init(ParcelData data);

    void Show();

    void ListenToRedeem(Action action);

    /// <summary>Takes the prize without a touch.</summary>
    void ForceVisualRedeem();

    void Despawn();
}
