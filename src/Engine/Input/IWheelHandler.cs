namespace Faceoff.Engine.Input;

/// <summary>For components that react when the mouse wheel is turned over their object.</summary>
public interface IWheelHandler
{
    /// <summary>The number is positive if the wheel was turned away from the player.</summary>
    void OnWheel(float notches);
}
