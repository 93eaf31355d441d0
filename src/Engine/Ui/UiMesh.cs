using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui.Materials;

namespace Faceoff.Engine.Ui;

/// <summary>
/// Shows a solid among the pictures: a prop that turns on its way through the room. It covers what lies lower in the panels' order, as any
/// widget does; solids among themselves hide each other by distance.
/// </summary>
public sealed class UiMesh : UiWidget
{
    private Mesh? mesh;
    private MeshMaterial material = new();
    private int materialVersion;

    public Mesh? Mesh
    {
        get => mesh;
        set
        {
            if (mesh == value) return;
            mesh = value;
            var size = value?.Bounds.Size ?? Vector3.Zero;
            Size = new(size.X, size.Y);
            MarkChanged();
        }
    }

    /// <summary>Its own at first. Several can share one.</summary>
    public MeshMaterial Material
    {
        get => material;
        set
        {
            if (material == value) return;
            material = value;
            MarkChanged();
        }
    }

    public override Vector2 LocalMin => mesh is { Bounds.Min: var min } ? new(min.X, min.Y) : base.LocalMin;

    public override Bounds LocalBounds => mesh?.Bounds ?? base.LocalBounds;

    protected override bool HasNewLook(bool hasMoved) => material.HasChanged(ref materialVersion) || hasMoved;

    protected override void Fill(Geometry shape)
    {
        if (mesh is not null) material.Draw(shape, mesh, Object.ToWorld, Tint);
    }
}
