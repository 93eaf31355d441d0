namespace Faceoff.GameCore.Cards;

/// <summary>The fortune teller's crystal orb on its stand, lit from behind.</summary>
public sealed class CrystalOrb : PropPrefab
{
    /// <summary>The scale of the crystal orb: large enough for a playing card.</summary>
    private const float Size = 1.35f;

    public override PropList propType => PropList.FortuneTeller;

    protected override void Draw(SceneObject root)
    {
        var orb = Parts.At(root, "Orb");
        orb.LocalScale = new(Size);
        var glass = Parts.Hinged(orb, "orb-glass", default, 2);
        var stand = Parts.HingedOver(glass, "orb-stand");
        var flare = Parts.Hinged(orb, "orb-flare", default);
        root.Add<FortuneTellerProp>(prop => (prop.orbGlass, prop.stand, prop.lensFlare) = (glass, stand, flare));
    }
}
