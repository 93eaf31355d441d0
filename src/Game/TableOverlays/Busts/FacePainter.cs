using System.Numerics;
using SkiaSharp;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>Paints mouth, eyes, nose and brows, for the current weights and the current turn of the head.</summary>
internal sealed partial class FacePainter(HeroArt art) : IDisposable
{
    /// <summary>The height of eyes and brows above the head's surface: negative, so that they stay inside its outline in a side view.</summary>
    private const float Flat = -4f;

    private const float FrontYaw = 20f;

    private static readonly SKColor Ink = SKColor.Parse("2A1608");
    private static readonly SKColor White = SKColor.Parse("FFF7E4");
    private static readonly SKColor Gleam = SKColor.Parse("FFFBEF");

    private readonly HeroLook look = art.Look;
    private readonly FacePen pen = new();
    private readonly float[] weights = new float[FaceRig.WeightCount];
    private readonly float[] controls = new float[FaceControls.Count];

    // The nose's paths, bent for the current turn of the head. They are kept, as bending them again for each blink would create much garbage.
    private readonly List<(DrawnShape Shape, SKPath Path, SKColor? Fill)> nose = [];
    private SKPath? outline;

    private FacePose pose;
    private Turn turn;

    /// <summary>Sets the pose for the next pictures.</summary>
    /// <param name="newPose">The turn of the head, and the gaze.</param>
    /// <param name="newWeights">The weights that shape the face, from 0 to 1, including the character's natural expression.</param>
    /// <param name="newControls">How far each control moves its part of the face.</param>
    public void Take(in FacePose newPose, ReadOnlySpan<float> newWeights, ReadOnlySpan<float> newControls)
    {
        if (newPose.Yaw != pose.Yaw || newPose.Pitch != pose.Pitch) ForgetTurnedPaths();
        (pose, turn) = (newPose, new(newPose.Yaw, newPose.Pitch, look.Head.Radii));
        newWeights.CopyTo(weights);
        newControls.CopyTo(controls);
    }

    public void Paint(SKCanvas canvas, IReadOnlyList<FacePiece> pieces)
    {
        pen.Canvas = canvas;
        // Clip the face at the head's outline, but only if the head is turned far: in a front view, the face doesn't reach the outline.
        if (MathF.Abs(turn.Yaw) > FrontYaw) outline ??= art.Head.At(turn)!.ToPath();
        for (var i = 0; i < pieces.Count; i++)
        {
            canvas.Save();
            if (outline is not null && pieces[i] != FacePiece.Nose) canvas.ClipPath(outline, antialias: true);
            switch (pieces[i])
            {
                case FacePiece.Mouth:
                    PaintMouth();
                    break;
                case FacePiece.Nose:
                    PaintNose();
                    break;
                case FacePiece.Eyes:
                    PaintEye(1f);
                    PaintEye(-1f);
                    break;
                default:
                    PaintBrow(1f);
                    PaintBrow(-1f);
                    break;
            }

            canvas.Restore();
        }
    }

    public void Dispose()
    {
        ForgetTurnedPaths();
        pen.Dispose();
    }

    private void ForgetTurnedPaths()
    {
        foreach (var (_, path, _) in nose) path.Dispose();
        nose.Clear();
        outline?.Dispose();
        outline = null;
    }

    private float Of(AlignBust.BlendShapes shape) => weights[(int)shape];

    /// <summary>Returns how far a control moves an eye or brow: the hero's left one if <paramref name="side"/> is 1, the right one if it is -1.</summary>
    private float Of(FaceControl right, float side) => controls[(int)(side > 0f ? right.OfLeft() : right)];

    private void PaintBrow(float side)
    {
        var brows = look.Brows;
        if (turn.FacingAt(side * brows.X) < 0.08f) return;
        pen.Closed(art.Shapes.Brows[brows.Style].Points, new BrowPlace(this, side));
        if (brows.Outline > 0) pen.Stroke(Ink, 4.4f).Fill(Ink).Fill(brows.Colour);
        else pen.Fill(brows.Colour).Stroke(brows.Colour, 1.6f);
    }

    private void PaintNose()
    {
        var place = turn.Pin(new(0f, look.Nose.Y, look.Head.Rz - 2f));
        pen.Canvas.Translate(place.X, place.Y);
        pen.Canvas.Scale(look.Nose.Size);
        if (nose.Count == 0) TurnNose();
        foreach (var (shape, path, color) in nose)
        {
            if (color is { } fill) pen.Draw(path, fill, 0f);
            if (shape.Stroke is { } stroke) pen.Draw(path, stroke, shape.StrokeWidth / look.Nose.Size);
        }
    }

    private void TurnNose()
    {
        foreach (var shape in art.Shapes.Noses[look.Nose.Style])
        {
            nose.Add((shape, shape.At(turn)!.ToPath(), shape.Fill is { } fill ? NoseColor(fill) : null));
        }
    }

    /// <summary>Adapts a colour of the shared nose drawings to this hero's skin.</summary>
    private SKColor NoseColor(SKColor drawn) => drawn.WithAlpha(255).ToString() switch
    {
        "#fff1c9a0" => look.Skin,
        "#ffd98f6e" => Mix(look.Skin, look.Nose.Blush ?? SKColor.Parse("C4532A"), 0.35f).WithAlpha(drawn.Alpha),
        "#ffffe9c8" => Mix(look.Skin, SKColor.Parse("FFF0CC"), 0.55f).WithAlpha(drawn.Alpha),
        _ => drawn,
    };

    private static SKColor Mix(SKColor a, SKColor b, float amount) => new(
        (byte)float.Round(float.Lerp(a.Red, b.Red, amount)), (byte)float.Round(float.Lerp(a.Green, b.Green, amount)),
        (byte)float.Round(float.Lerp(a.Blue, b.Blue, amount)));

    private readonly struct BrowPlace : FacePen.IPlacing
    {
        private readonly Turn turn;
        private readonly Vector2 size, middle;
        private readonly float side, arch, sin, cos;

        public BrowPlace(FacePainter painter, float side)
        {
            var brows = painter.look.Brows;
            (turn, size, this.side, arch) = (painter.turn, brows.Size, side, painter.Of(FaceControl.RightArch, side));
            middle = new(brows.X + painter.Of(FaceControl.RightBrowX, side), brows.Y + MathF.Max(-8.5f, painter.Of(FaceControl.RightBrowY, side)));
            (sin, cos) = MathF.SinCos((brows.Tilt + painter.Of(FaceControl.RightBrowTurn, side)) * MathF.PI / 180f);
        }

        public Vector2 Place(Vector2 point)
        {
            var (x, y) = (point.X * size.X, point.Y * size.Y);
            var fromTop = (x - 3f) / 13f;
            y -= arch * MathF.Max(0f, 1f - fromTop * fromTop);
            return turn.Wrap(new(side * (x * cos + y * sin + middle.X), y * cos - x * sin + middle.Y), Flat, 1f);
        }
    }
}
