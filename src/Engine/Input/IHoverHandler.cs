namespace Faceoff.Engine.Input;

/// <summary>For components that react when the pointer comes over their object or leaves it.</summary>
public interface IHoverHandler
{
    void OnHover(bool over);
}
