namespace Faceoff.Engine.Input;

/// <summary>For components that react when their object gets or loses the keyboard input.</summary>
public interface ISelectHandler
{
    void OnSelect(bool selected);
}
