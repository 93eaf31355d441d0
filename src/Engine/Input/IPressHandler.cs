namespace Faceoff.Engine.Input;

/// <summary>For components that react when their object is pressed and when it is released. The release may happen outside the object.</summary>
public interface IPressHandler
{
    void OnPress(bool pressed);
}
