using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>Draws the painted parts of a bust over each other, turned and moved to fit its pose.</summary>
internal readonly ref struct BustDrawing
{
    /// <summary>A part that bends is divided into this many squares in each direction.</summary>
    private const int Meshes = 8;

    /// <summary>Up to this turn of the head, in degrees, the brows are drawn in front of the hair.</summary>
    private const float FacingYaw = 12f;

    /// <summary>A flat piece, such as a badge, looks narrower as it turns away. At this share of its full width, the piece is hidden.</summary>
    private const float EdgeOn = 0.3f;

    private readonly Geometry into;
    private readonly HeroArt art;
    private readonly FacePicture face;
    private readonly ReadOnlySpan<float> controls;
    private readonly Color32 tint;
    private readonly BustFrame frame;
    private readonly Turn headTurn, bodyTurn;
    private readonly BustSheet? headSheet, bodySheet, pinnedSheet;

    /// <summary>The middle of the mouth, from which the ends of a moustache are measured.</summary>
    private readonly float mouthX;

    public BustDrawing(
        Geometry into, BustSheets sheets, FacePicture face, in BustPose pose, ReadOnlySpan<float> controls, float density, Color32 tint)
    {
        (this.into, art, this.face, this.tint) = (into, sheets.Art, face, tint);
        this.controls = controls;
        var look = art.Look;
        frame = new(look, pose);
        headTurn = new(pose.HeadYaw, pose.Pitch, look.Head.Radii);
        bodyTurn = new(pose.BodyYaw, 0f, look.Body.Radii);
        mouthX = headTurn.Wrap(new(0f, look.Mouth.Y), 0f, 0f).X;
        headSheet = sheets.Find(SheetKind.Head, pose.HeadYaw, density * look.Head.Scale, out var isHeadFinal);
        bodySheet = sheets.Find(SheetKind.Body, pose.BodyYaw, density, out var isBodyFinal);
        pinnedSheet = sheets.Find(SheetKind.Pinned, 0f, density * look.Head.Scale, out var arePinsFinal);
        into.IsUnfinished = !isHeadFinal || !isBodyFinal || !arePinsFinal;
    }

    public void Draw()
    {
        // Draw nothing until all parts are painted.
        if (headSheet is null || bodySheet is null || pinnedSheet is null || face.Shown is null) return;
        var isFarSideDrawn = false;
        for (var i = 0; i < art.Layers.Length; i++)
        {
            var layer = art.Layers[i];
            if (layer.Part is not { } part)
            {
                if (!layer.IsRepeated || MathF.Abs(headTurn.Yaw) <= FacingYaw) DrawFace(i);
                continue;
            }

            if (part.IsOnBody && !isFarSideDrawn)
            {
                isFarSideDrawn = true;
                DrawFarSide();
            }

            if (part.Place is null) DrawPart(part);
            else if (!IsBehind(part)) DrawPinned(part, isNear: true);
        }
    }

    /// <summary>Draws the flat pieces behind the body, such as the ear on the far side.</summary>
    private void DrawFarSide()
    {
        foreach (var part in art.Parts)
        {
            if (part.Place is not null && IsBehind(part)) DrawPinned(part, isNear: false);
        }
    }

    private bool IsBehind(HeroPart part) => TurnOf(part).Pin(part.Place!.At).Z < part.Place.Flip;

    private Turn TurnOf(HeroPart part) => part.IsOnBody ? bodyTurn : headTurn;

    private Matrix3x2 FrameOf(HeroPart part) => part.IsOnBody ? frame.Body : frame.Head;

    private void DrawPinned(HeroPart part, bool isNear)
    {
        var (place, turn) = (part.Place!, TurnOf(part));
        var width = place.Width(turn);
        var cell = pinnedSheet!.Cells[part.Number];
        if (width <= EdgeOn || cell.IsEmpty) return;
        var at = turn.Pin(place.At);
        if (isNear && part.Depth != 0f) at.Y = place.At.Y + Shift(part);
        var toBust = new Matrix3x2(width, 0f, 0f, 1f, at.X, at.Y) * FrameOf(part);
        Quad(pinnedSheet, cell.Corner, cell.Area, toBust);
    }

    private void DrawPart(HeroPart part)
    {
        var (sheet, turn) = part.IsOnBody ? (bodySheet!, bodyTurn) : (headSheet!, headTurn);
        var cell = sheet.Cells[part.Number];
        if (cell.IsEmpty) return;

        // Parts are painted only for some angles. Stretch this one to its size at the current angle.
        var beyond = Math.Clamp((turn.Yaw - sheet.Yaw) / (BustSheet.Step / 2f), -1f, 1f);
        var next = beyond < 0f ? cell.Before : cell.After;
        var (min, max) = (Vector2.Lerp(cell.Shape.Min, next.Min, MathF.Abs(beyond)), Vector2.Lerp(cell.Shape.Max, next.Max, MathF.Abs(beyond)));
        var stretch = (max - min) / Vector2.Max(cell.Shape.Size, Vector2.One);
        var toBust = Matrix3x2.CreateTranslation(-cell.Shape.Min) * Matrix3x2.CreateScale(stretch) *
            Matrix3x2.CreateTranslation(min + new Vector2(0f, Shift(part)));
        if (part.IsOnFace || part.HasJaw || part.HasLips) Net(sheet, cell, part, toBust, MathF.Sin(beyond * BustSheet.Step / 2f * MathF.PI / 180f));
        else Quad(sheet, cell.Corner, cell.Area, toBust * FrameOf(part));
    }

    private void DrawFace(int layer)
    {
        var (corner, area) = face.InkOf(layer);
        Write(face.Shown!.Picture, face.Density, corner, area, frame.Head);
    }

    /// <summary>Returns how far a nod and the moving face shift a part down.</summary>
    private float Shift(HeroPart part) => -part.Depth * headTurn.SinPitch * (part.IsOnBody ? 0f : 1f) + part.Follow switch
    {
        PartFollow.Brow => -FaceControls.HatLift(controls),
        PartFollow.Cheek => -3f * controls[(int)FaceControl.Cheek],
        PartFollow.Jaw => 7f * controls[(int)FaceControl.Jaw],
        _ => 0f,
    };

    private void Quad(BustSheet sheet, Vector2 corner, in Box area, in Matrix3x2 toBust) =>
        Write(sheet.Picture, sheet.Density, corner, area, toBust);

    private void Write(Surface picture, float density, Vector2 corner, in Box area, in Matrix3x2 toBust)
    {
        var size = new Vector2(picture.Width, picture.Height);
        var (from, to) = (corner / size, (corner + area.Size * density) / size);
        into.Quad(
            picture,
            new(new(Vector2.Transform(area.Min, toBust), 0f), from, tint),
            new(new(Vector2.Transform(new(area.Max.X, area.Min.Y), toBust), 0f), new(to.X, from.Y), tint),
            new(new(Vector2.Transform(area.Max, toBust), 0f), to, tint),
            new(new(Vector2.Transform(new(area.Min.X, area.Max.Y), toBust), 0f), new(from.X, to.Y), tint));
    }

    /// <summary>Draws a part that bends with the face when the head turns, or with the mouth and the chin.</summary>
    private void Net(BustSheet sheet, in BustSheet.Cell cell, HeroPart part, in Matrix3x2 toHead, float turned)
    {
        const int Corners = Meshes + 1;
        var (corners, triangles, first) = into.Reserve(sheet.Picture, null, Corners * Corners, Meshes * Meshes * 6);
        var size = new Vector2(sheet.Picture.Width, sheet.Picture.Height);
        for (var i = 0; i < corners.Length; i++)
        {
            var share = new Vector2(i % Corners, i / Corners) / Meshes;
            var point = cell.Area.Min + cell.Area.Size * share;
            var uv = (cell.Corner + cell.Area.Size * share * sheet.Density) / size;
            corners[i] = new(new(Vector2.Transform(Bend(part, Vector2.Transform(point, toHead), turned), frame.Head), 0f), uv, tint);
        }

        for (var (i, at) = (0, 0); i < Meshes * Meshes; i++, at += 6)
        {
            var corner = first + i / Meshes * Corners + i % Meshes;
            (triangles[at], triangles[at + 1], triangles[at + 2]) = (corner, corner + 1, corner + Corners + 1);
            (triangles[at + 3], triangles[at + 4], triangles[at + 5]) = (corner, corner + Corners + 1, corner + Corners);
        }
    }

    private Vector2 Bend(HeroPart part, Vector2 point, float turned)
    {
        var bent = point;
        if (part.IsOnFace) bent += headTurn.Bulge(point) * new Vector2(turned, -headTurn.SinPitch);
        if (part.HasJaw) bent.Y += 8f * MathF.Min(1.2f, controls[(int)FaceControl.Jaw]) * Math.Clamp((point.Y - 15f) / 30f, 0f, 1f);
        if (!part.HasLips) return bent;
        var aside = point.X - mouthX;
        var lift = controls[(int)(aside > 0f ? FaceControl.LeftLift : FaceControl.RightLift)];
        bent.Y -= 7f * lift * MathF.Pow(MathF.Min(1f, MathF.Abs(aside) / 24f), 1.3f);
        return bent;
    }
}
