using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Ui;

public abstract partial class UiWidget
{
    private readonly Geometry shape = new();
    private readonly Geometry placed = new();
    private bool shapeIsOld = true;
    private bool placeIsOld = true;
    private int placedPose;
    private int placedLook;

    /// <summary>Has the widget's triangles made anew in the next picture.</summary>
    public void MarkChanged() => shapeIsOld = true;

    internal void Draw(DrawList picture, UiPanel panel)
    {
        if (alpha <= 0f) return;
        if (shapeIsOld) MakeShape();
        if (placeIsOld || placedPose != Object.PoseVersion || placedLook != panel.LookVersion)
        {
            placeIsOld = false;
            placedPose = Object.PoseVersion;
            placedLook = panel.LookVersion;
            World.Stage.Placement.Place(shape, placed, Object.ToWorld, alpha * panel.FinalAlpha, panel);
        }

        picture.Append(placed);
    }

    /// <summary>Writes the widget's triangles in its object's own space, as opaque as its colour without <see cref="Alpha"/>.</summary>
    protected abstract void Fill(Geometry shape);

    private void MakeShape()
    {
        shapeIsOld = false;
        placeIsOld = true;
        shape.Clear();
        try
        {
            Fill(shape);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, this);
        }
    }
}
