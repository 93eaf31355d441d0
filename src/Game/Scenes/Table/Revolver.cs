using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>The revolver, as large as it lies in a hand.</summary>
public sealed class Revolver : Prefab
{
    public const string PrefabPath = "Props/Gun";

    private const float PixelsInUnit = 286f;

    private static readonly Vector2 Size = new(112f, 69f);

    public override string Path => PrefabPath;

    protected override void Build(SceneObject root)
    {
        root.Add<UiPanel>(static panel => panel.Depth = TableParts.Props);
        // The sparks were measured at a gun a third of a unit long.
        var model = Parts.At(root, "Model");
        model.LocalScale = new(PixelsInUnit);
        var picture = Parts.Sprite(model, "revolver", default, Size / PixelsInUnit);
        var flash = EffectTemplates.Swarm(model, "Flash", "spark", static flash =>
        {
            (flash.Size, flash.Depth, flash.Burst, flash.Duration) = (new(0.02f), 1, 12, 0.05f);
            (flash.Life, flash.Speed, flash.Growth) = (new(0.08f, 0.25f), new(0.2f, 1.4f), new(0.14f, 0.03f));
            flash.Colors = [Color32.Parse("FFF4D8"), Color32.Parse("F5CF78"), Color32.Parse("E57C4A")];
        });
        root.Add<GunController>(gun => (gun.picture, gun.muzzleFlash) = (picture, flash));
    }
}
