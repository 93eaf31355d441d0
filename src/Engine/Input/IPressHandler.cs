namespace Faceoff.Engine.Input;

/// <summary>Hears when the pointer is pressed on its object, and when it is released, wherever it is by then.</summary>
public interface IPressHandler
{
    void OnPress(bool pressed);
}
