namespace Faceoff.Engine.Input;

/// <summary>
/// Something that comes and goes, such as a window. While it leaves, nothing in it can be pressed or clicked, but it still covers what is
/// behind it.
/// </summary>
public interface ILeaving
{
    bool IsLeaving { get; }
}
