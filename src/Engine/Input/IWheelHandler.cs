namespace Faceoff.Engine.Input;

/// <summary>For components that react to the mouse wheel over their object.</summary>
public interface IWheelHandler
{
    /// <summary>Positive if the wheel was turned away from the player.</summary>
    void OnWheel(float notches);
}
