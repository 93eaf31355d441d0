namespace Faceoff.Engine.Effects;

/// <summary>A floor at its object's height, as wide as the world. What falls rests on it while it is there.</summary>
public sealed class Ground : Component
{
    protected internal override void OnEnable() => World.Grounds.Add(this);

    protected internal override void OnDisable() => World.Grounds.Remove(this);
}
