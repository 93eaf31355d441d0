namespace Faceoff.Engine.Input;

/// <summary>A control that Enter or Escape can press, wherever the pointer is.</summary>
public interface IKeyTarget
{
    KeyRole KeyRole { get; }
}
