using System.Drawing;
using System.Numerics;
using System.Text;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>
/// Keeps widgets at the edge of the screen clear of notches and rounded corners, also after the device was turned. Other code can ask how much space
/// is left.
/// </summary>
public sealed class SafeAreaHelper : HxInstanceMB<SafeAreaHelper>
{
    private readonly List<UiAnchor> allUIAnchors = [];
    private RectangleF lastSafeArea;

    public enum SafeAreaState
    {
        Portrait = 0,
        PortraitNotched = 1,
        Landscape = 2,
        LandscapeNotched = 3,
        Unknown = 4,
    }

    private RectangleF SafeArea => World.Machine.Screen.SafeArea;

    private SizeF ScreenSize => new(World.Machine.Screen.Width, World.Machine.Screen.Height);

    /// <summary>Moves all widgets that must stay in the safe area back into it.</summary>
    public void MoveAndScaleAnchors()
    {
        allUIAnchors.Clear();
        foreach (var root in World.Roots) root.CollectAll(allUIAnchors, below: true, includeInactive: true);
        foreach (var anchor in allUIAnchors) MoveAndScaleAnchor(anchor);
    }

    public void MoveAndScaleAnchor(UiAnchor anchor)
    {
        if (!anchor.StaysInSafeArea) return;
        anchor.UpdateNow();
        var scale = AnchorScaleCalculateScale();
        anchor.Object.LocalScale = new(scale, scale, 1f);
    }

    /// <summary>
    /// Returns the scale for widgets in the safe area: the share of the screen's width or height that this area takes up, whichever is larger.
    /// </summary>
    public float AnchorScaleCalculateScale() => MathF.Max(SafeArea.Width / ScreenSize.Width, SafeArea.Height / ScreenSize.Height);

    public SafeAreaState GetState()
    {
        var isNotched = SafeArea != new RectangleF(PointF.Empty, ScreenSize);
        if (ScreenSize.Width < ScreenSize.Height) return isNotched ? SafeAreaState.PortraitNotched : SafeAreaState.Portrait;
        return isNotched ? SafeAreaState.LandscapeNotched : SafeAreaState.Landscape;
    }

    /// <summary>Returns the distances from the edges of the screen to the safe area: left, lower, right, upper. The last two are negative.</summary>
    public Vector4 GetOffsets() => new(SafeArea.X, SafeArea.Y, SafeArea.Right - ScreenSize.Width, SafeArea.Bottom - ScreenSize.Height);

    protected override void OnCreate()
    {
        base.OnCreate();
        if (!IsAlive) return;
        lastSafeArea = SafeArea;
        OnScreenDebugLog.AddDebugGlobalCallback(Describe, this);
    }

    protected override void OnUpdate()
    {
        if (SafeArea == lastSafeArea) return;
        lastSafeArea = SafeArea;
        MoveAndScaleAnchors();
    }

    private void Describe(StringBuilder text) => text
        .AppendLine("SAFE AREA HELPER:")
        .AppendLine(GameCulture.Numbers, $"Safe Area Rect: {SafeArea}")
        .AppendLine(GameCulture.Numbers, $"Screen Rect: {ScreenSize}")
        .AppendLine(GameCulture.Numbers, $"State: {GetState()}")
        .AppendLine(GameCulture.Numbers, $"Offset: {GetOffsets()}")
        .AppendLine("SCALE TO FIT ON DIFFERENT ASPECT RATIOS:")
        .AppendLine(GameCulture.Numbers, $"Tablet: SmallerAspectRatioScaleFactor = {ScaleToFitOnDifferentAspectRatios.SmallerAspectRatioScaleFactor}")
        .AppendLine(GameCulture.Numbers, $"Phone: BiggerAspectRatioScaleFactor = {ScaleToFitOnDifferentAspectRatios.BiggerAspectRatioScaleFactor}")
        .AppendLine(GameCulture.Numbers, $"AspectRatioDifference = {ScaleToFitOnDifferentAspectRatios.AspectRatioDifference}");
}
