namespace Faceoff.GameCore.Cards;

/// <summary>The laughing mask of the Poker Face card.</summary>
public sealed class Mask : PropPrefab
{
    public override PropList propType => PropList.Mask;

    protected override void Draw(SceneObject root)
    {
        var face = Parts.Hinged(root, "mask", default);
        root.Add<PokerFaceProp>(mask => (mask.rend, mask.maskTexture) = (face, face.Object.Parent!));
    }
}
