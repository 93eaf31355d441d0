namespace Faceoff.GameCore.Economy;

/// <summary>The prize in a parcel. The player looks at it, and then takes it.</summary>
public interface IPrize
{
    void Init(ParcelData data);

    void Show();

    void ListenToRedeem(Action action);

    /// <summary>Takes the prize as if the player had tapped it.</summary>
    void ForceVisualRedeem();

    void Despawn();
}
