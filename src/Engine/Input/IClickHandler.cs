namespace Faceoff.Engine.Input;

/// <summary>For components that react to clicks on their object.</summary>
public interface IClickHandler
{
    void OnClick();
}
