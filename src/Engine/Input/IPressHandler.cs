namespace Faceoff.Engine.Input;

/// <summary>For components that react to a press on their object, and to its release, wherever that happens.</summary>
public interface IPressHandler
{
    void OnPress(bool pressed);
}
