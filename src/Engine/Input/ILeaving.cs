namespace Faceoff.Engine.Input;

/// <summary>
/// Something that appears and disappears, such as a dialog. While it disappears, nothing in it can be pressed or clicked, but a drag that has
/// begun goes on. It still covers what is behind it.
/// </summary>
public interface ILeaving
{
    bool IsLeaving { get; }
}
