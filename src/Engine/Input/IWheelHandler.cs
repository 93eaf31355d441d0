namespace Faceoff.Engine.Input;

/// <summary>Hears when the wheel is turned over its object.</summary>
public interface IWheelHandler
{
    /// <summary>Away from the player is positive.</summary>
    void OnWheel(float notches);
}
