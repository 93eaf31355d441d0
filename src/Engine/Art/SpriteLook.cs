namespace Faceoff.Engine.Art;

/// <summary>Along which axes a sprite is mirrored.</summary>
public enum Flip
{
    None = 0,
    Horizontal = 1,
    Vertical = 2,
    Both = 3,
}

/// <summary>Which way a sprite fills up: a bar from the left or from below, a ring clockwise from the top.</summary>
public enum FillDirection
{
    None,
    Horizontal,
    Vertical,
    Radial,
}

/// <summary>How a sprite is fitted into its rectangle.</summary>
/// <param name="IsSliced">Whether the borders keep their width and only the middle is stretched.</param>
/// <param name="Fill">The direction in which the sprite fills up to <paramref name="Amount"/> (0 to 1). The rest is hidden.</param>
/// <param name="IsInverted">Whether the sprite fills up from the right, from above or anticlockwise.</param>
/// <param name="IsPassing">
/// Whether the sprite flies by and changes its size all the time. It is then drawn at a few sizes only, as nobody sees the difference.
/// </param>
public readonly record struct SpriteLook(
    bool IsSliced = false, Flip Flip = Flip.None, FillDirection Fill = FillDirection.None, float Amount = 1f, bool IsInverted = false,
    bool IsPassing = false);
