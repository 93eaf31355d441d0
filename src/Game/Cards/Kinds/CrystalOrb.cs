using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Cards;

/// <summary>The orb on its stand, with a light behind it.</summary>
public sealed class CrystalOrb : PropPrefab
{
    /// <summary>A playing card has room in the glass.</summary>
    private const float Size = 1.35f;

    public override PropList propType => PropList.FortuneTeller;

    protected override void Build(SceneObject root)
    {
        root.Add<Engine.Ui.UiPanel>(static panel => panel.Depth = TableParts.Props);
        var orb = Parts.At(root, "Orb");
        orb.LocalScale = new(Size);
        var glass = Parts.Hinged(orb, "orb-glass", default, 2);
        var stand = Parts.HingedOver(glass, "orb-stand");
        var flare = Parts.Hinged(orb, "orb-flare", default);
        root.Add<FortuneTellerProp>(prop => (prop.propType, prop.orbGlass, prop.stand, prop.lensFlare) = (propType, glass, stand, flare));
    }
}
