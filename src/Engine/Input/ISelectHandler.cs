namespace Faceoff.Engine.Input;

/// <summary>Hears when its object becomes the one that keys go to, and when another one does.</summary>
public interface ISelectHandler
{
    void OnSelect(bool selected);
}
