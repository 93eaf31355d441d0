using System.Numerics;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>Moves and scales its object by values of its own, on screens that are wider than the design and on those that are narrower.</summary>
public sealed class ScaleToFitOnDifferentAspectRatiosCustom : ScaleToFitOnDifferentAspectRatios
{
    private Vector3 originalLocalPosition;
    private Vector3 originalLocalScale;

    /// <summary>Whether the screen's shape is looked at only once. Whoever enables it again has it look once more.</summary>
    public bool disableAfterStart { get; set; } = true;

    /// <summary>Whether others have the first frame to place the object.</summary>
    public bool waitAFrame { get; set; }

    public Vector3 biggerPositionOffset { get; set; }

    /// <summary>Whether the screen's shape is the factor.</summary>
    public bool biggerUseAspectRatioDifference { get; set; }

    public Vector3 biggerScaleFactor { get; set; } = Vector3.One;

    public Vector3 smallerPositionOffset { get; set; }

    /// <inheritdoc cref="biggerUseAspectRatioDifference"/>
    public bool smallerUseAspectRatioDifference { get; set; }

    public Vector3 smallerScaleFactor { get; set; } = Vector3.One;

    protected override void OnCreate() => (originalLocalPosition, originalLocalScale) = (Object.LocalPosition, Object.LocalScale);

    protected override void OnEnable()
    {
        if (waitAFrame) MyTween.WaitForAFrame(CoroutineRunner.Instance, Resize);
        else Resize();
    }

    protected override void OnStart()
    {
        // It has been scaled already.
    }

    private void Resize()
    {
        var (offset, scale) = AspectRatioDifference switch
        {
            > 1f and var wide => (biggerPositionOffset, biggerUseAspectRatioDifference ? new(wide) : biggerScaleFactor),
            < 1f and var narrow => (smallerPositionOffset, smallerUseAspectRatioDifference ? new(narrow) : smallerScaleFactor),
            _ => (Vector3.Zero, Vector3.One),
        };
        (Object.LocalPosition, Object.LocalScale) = (originalLocalPosition + offset, originalLocalScale * scale);
        if (disableAfterStart) Enabled = false;
    }
}
