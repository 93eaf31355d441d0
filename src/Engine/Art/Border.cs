namespace Faceoff.Engine.Art;

/// <summary>How wide the borders of a sprite are on each side, in interface units. They keep their size while its middle stretches.</summary>
public readonly record struct Border(float Left, float Top, float Right, float Bottom);
