namespace Faceoff.Engine.Input;

/// <summary>Hears when the pointer comes over its object and leaves it.</summary>
public interface IHoverHandler
{
    void OnHover(bool over);
}
