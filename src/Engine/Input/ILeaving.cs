namespace Faceoff.Engine.Input;

/// <summary>Comes and goes. What lies in it can't be pressed or clicked any more while it leaves, and still covers what is behind it.</summary>
public interface ILeaving
{
    bool IsLeaving { get; }
}
