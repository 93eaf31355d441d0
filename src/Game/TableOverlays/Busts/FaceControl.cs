namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>The controls that move the parts of a face. Right and left are the hero's own.</summary>
internal enum FaceControl
{
    RightClosed, RightWide, RightSqueeze, RightLidTilt, RightBrowX, RightBrowY, RightBrowTurn, RightArch, RightLift,
    LeftClosed, LeftWide, LeftSqueeze, LeftLidTilt, LeftBrowX, LeftBrowY, LeftBrowTurn, LeftArch, LeftLift,
    Focus, Cheek, Jaw,
}

internal static class FaceControls
{
    public const int Count = (int)FaceControl.Jaw + 1;

    public static FaceControl OfLeft(this FaceControl right) => right + (FaceControl.LeftClosed - FaceControl.RightClosed);

    /// <summary>How far the brows push the hat up.</summary>
    public static float HatLift(ReadOnlySpan<float> controls)
    {
        var rise = -(controls[(int)FaceControl.RightBrowY] + controls[(int)FaceControl.LeftBrowY]) / 2f;
        return MathF.Min(12f, 1.1f * MathF.Max(0f, rise - 3f));
    }
}
