namespace Faceoff.Engine.Input;

/// <summary>For components that react to a click on their object: it was pressed, and released without a drag.</summary>
public interface IClickHandler
{
    void OnClick();
}
