using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Ui.Materials;

/// <summary>How a picture is turned into what shows.</summary>
public abstract class UiMaterial : Material
{
    /// <summary>Writes the picture into a widget's triangles.</summary>
    public abstract void Draw(Geometry shape, Sprite picture, in Box box, Color32 tint, in SpriteLook look);
}
