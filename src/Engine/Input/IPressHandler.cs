namespace Faceoff.Engine.Input;

/// <summary>Hears when the pointer goes down on its object, and when it is let go wherever it is then.</summary>
public interface IPressHandler
{
    void OnPress(bool pressed);
}
