namespace Faceoff.Engine.Input;

/// <summary>For components that react when their object is pressed, and when it is released. The pointer may be somewhere else by then.</summary>
public interface IPressHandler
{
    void OnPress(bool pressed);
}
