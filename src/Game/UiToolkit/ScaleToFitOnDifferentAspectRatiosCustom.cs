using System.Numerics;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>Moves and scales its object if the screen is wider or narrower than the design. There are separate values for both cases.</summary>
public sealed class ScaleToFitOnDifferentAspectRatiosCustom : ScaleToFitOnDifferentAspectRatios
{
    private Vector3 originalLocalPosition;
    private Vector3 originalLocalScale;

    /// <summary>Whether the component disables itself after it has placed the object. If it is enabled again, it places the object again.</summary>
    public bool disableAfterStart { get; set; } = true;

    /// <summary>Whether to wait a frame, until other code has placed the object.</summary>
    public bool waitAFrame { get; set; }

    public Vector3 biggerPositionOffset { get; set; }

    /// <summary>Whether the scale on wide screens follows the screen's aspect ratio, not the fixed factor.</summary>
    public bool biggerUseAspectRatioDifference { get; set; }

    public Vector3 biggerScaleFactor { get; set; } = Vector3.One;

    public Vector3 smallerPositionOffset { get; set; }

    /// <summary>Whether the scale on narrow screens follows the screen's aspect ratio, not the fixed factor.</summary>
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
        // Do nothing: OnEnable has already scaled the object.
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
