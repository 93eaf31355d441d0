using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Ui.Materials;

/// <summary>Shows a white shape as a glow in two flat colours, around a card that can be played.</summary>
public sealed class GlowMaterial : UiMaterial
{
    public const string InnerColor = "_Color_inner";
    public const string OuterColor = "_Color_outer";

    /// <summary>How far inside the edge of the glow its inner colour begins, in interface units.</summary>
    public float StepWidth { get; init; } = 8f;

    public override void Draw(Geometry shape, Sprite picture, in Box box, Color32 tint, in SpriteLook look)
    {
        picture.Draw(shape, box, GetColor(OuterColor), look);
        var step = new Vector2(StepWidth);
        picture.Draw(shape, new(box.Min + step, box.Max - step), GetColor(InnerColor), look);
    }
}
