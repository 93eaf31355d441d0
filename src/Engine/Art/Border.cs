namespace Faceoff.Engine.Art;

/// <summary>The widths of a sprite's four borders, in interface units. They stay the same when only the middle of the sprite is stretched.</summary>
public readonly record struct Border(float Left, float Top, float Right, float Bottom);
