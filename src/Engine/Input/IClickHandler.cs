namespace Faceoff.Engine.Input;

/// <summary>Hears when its object is pressed and let go without being dragged.</summary>
public interface IClickHandler
{
    void OnClick();
}
