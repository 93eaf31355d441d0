using System.Numerics;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>Moves and scales its object by values of its own, on screens that are wider than the design and on those that are narrower.</summary>
public sealed class ScaleToFitOnDifferentAspectRatiosCustom : ScaleToFitOnDifferentAspectRatios
{
    private Vector3 originalLocalPosition;
    private Vector3 originalLocalScale;

    /// <summary>Whether the object is placed only once, as the component then disables itself. Enabling it again places the object anew.</summary>
    public bool disableAfterStart { get; set; } = true;

    /// <summary>Whether the component waits for a frame, so that others place the object first.</summary>
    public bool waitAFrame { get; set; }

    public Vector3 biggerPositionOffset { get; set; }

    /// <summary>Whether the object is scaled by the screen's aspect ratio compared with the design's, instead of by a factor of its own.</summary>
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
        // The object was scaled when this component was enabled.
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
