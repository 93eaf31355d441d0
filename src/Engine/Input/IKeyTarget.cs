namespace Faceoff.Engine.Input;

/// <summary>Can be pressed with a key from anywhere.</summary>
public interface IKeyTarget
{
    KeyRole KeyRole { get; }
}
