namespace Faceoff.Engine.Art;

/// <summary>How far the frame of a sprite that stretches in the middle reaches in from each side, in interface units.</summary>
public readonly record struct Border(float Left, float Top, float Right, float Bottom);
