using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Cards;

/// <summary>The laughing mask.</summary>
public sealed class Mask : PropPrefab
{
    public override PropList propType => PropList.Mask;

    protected override void Build(SceneObject root)
    {
        root.Add<Engine.Ui.UiPanel>(static panel => panel.Depth = TableParts.Props);
        var face = Parts.Hinged(root, "mask", default);
        root.Add<PokerFaceProp>(mask => (mask.propType, mask.rend, mask.maskTexture) = (propType, face, face.Object.Parent!));
    }
}
