using System.Numerics;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>Places a hero's portrait on the screen, depending on the screen's aspect ratio. The portrait comes in and leaves at the same height.</summary>
public sealed class ScaleToFitOnDifferentAspectRatiosHeroBust : ScaleToFitOnDifferentAspectRatios
{
    private Vector3 originalLocalScale;

    /// <summary>The place from which the hero's portrait comes in.</summary>
    public SceneObject entry { get; set; } = null!;

    /// <summary>The place to which the hero's portrait leaves.</summary>
    public SceneObject exit { get; set; } = null!;

    /// <summary>Whether the component disables itself after it has placed the portrait. If it is enabled again, it places the portrait again.</summary>
    public bool disableAfterStart { get; set; } = true;

    /// <summary>The portrait's place on a screen with the design's aspect ratio: (0, 0) is the lower left corner and (1, 1) the upper right one.</summary>
    public Vector2 normalised2DPositon { get; set; }

    public Vector2 biggerNormalised2DPositon { get; set; }

    public Vector3 biggerPositionOffset { get; set; }

    /// <summary>Whether the scale on wide screens follows the screen's aspect ratio, not the fixed factor.</summary>
    public bool biggerUseAspectRatioDifference { get; set; }

    public float biggerScaleFactor { get; set; } = 1f;

    public Vector2 smallerNormalised2DPositon { get; set; }

    public Vector3 smallerPositionOffset { get; set; }

    /// <summary>Whether the scale on narrow screens follows the screen's aspect ratio, not the fixed factor.</summary>
    public bool smallerUseAspectRatioDifference { get; set; }

    public float smallerScaleFactor { get; set; } = 1f;

    protected override void OnCreate() => originalLocalScale = Object.LocalScale;

    protected override void OnEnable()
    {
        var (part, offset, scale) = AspectRatioDifference switch
        {
            > 1f and var wide => (biggerNormalised2DPositon, biggerPositionOffset, biggerUseAspectRatioDifference ? wide : biggerScaleFactor),
            < 1f and var narrow => (smallerNormalised2DPositon, smallerPositionOffset, smallerUseAspectRatioDifference ? narrow : smallerScaleFactor),
            _ => (normalised2DPositon, Vector3.Zero, 1f),
        };
        Object.Position = MathUtils.ScreenPercentageToWorldPosition(part) with { Z = Object.Position.Z };
        Object.LocalPosition += offset;
        Object.LocalScale = originalLocalScale * scale;
        foreach (var end in (ReadOnlySpan<SceneObject>)[entry, exit]) end.Position = Object.Position with { X = end.Position.X };
        if (disableAfterStart) Enabled = false;
    }
}
