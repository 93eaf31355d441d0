using System.Numerics;

namespace Faceoff.Engine.Drawing;

/// <summary>
/// All that one frame shows, as triangles in drawing order, in one pass for each camera. The game fills the list, and a renderer draws it.
/// </summary>
public sealed class DrawList : Geometry
{
    private DrawPass[] passes = new DrawPass[4];
    private int passCount;

    public ReadOnlySpan<DrawPass> Passes
    {
        get
        {
            FinishPass();
            return passes.AsSpan(0, passCount);
        }
    }

    public override void Clear()
    {
        base.Clear();
        passCount = 0;
    }

    /// <summary>Starts the pass of one camera. Everything added later belongs to it.</summary>
    public void BeginPass(Vector2 center, float halfHeight, float aspect, float blur = 0f)
    {
        FinishPass();
        Grow(ref passes, passCount + 1);
        FirstOpenCall = Calls.Length;
        passes[passCount++] = new DrawPass(center, halfHeight, aspect, blur, FirstOpenCall, 0);
    }

    private void FinishPass()
    {
        if (passCount > 0) passes[passCount - 1] = passes[passCount - 1] with { CallCount = Calls.Length - passes[passCount - 1].FirstCall };
        else if (Calls.Length > 0) throw new InvalidOperationException("Nothing can be drawn before a pass has begun");
    }
}

/// <summary>Successive triangles with the same texture and mask. Their alpha is multiplied by that of the mask.</summary>
public readonly record struct DrawCall(Surface Texture, Surface? Mask, int FirstIndex, int IndexCount);

/// <summary>What one camera shows: its centre and half height in world units, its width divided by its height, and how much it is blurred.</summary>
public readonly record struct DrawPass(Vector2 Center, float HalfHeight, float Aspect, float Blur, int FirstCall, int CallCount)
{
    public bool IsBlurred => Blur > 0.01f;

    /// <summary>
    /// Returns the factors that convert a position to a pixel of a screen of this size, counted from the upper left: position times Scale, plus
    /// Origin.
    /// </summary>
    public (Vector2 Scale, Vector2 Origin) ToPixels(int width, int height)
    {
        var scale = new Vector2(width / (2f * HalfHeight * Aspect), -height / (2f * HalfHeight));
        return (scale, new Vector2(width, height) / 2f - Center * scale);
    }

    /// <summary>The standard deviation of the blur as a share of the picture's height: 4 pixels of 768 for a blur of 1.</summary>
    public float BlurSpread => Blur * 4f / 768f;
}
