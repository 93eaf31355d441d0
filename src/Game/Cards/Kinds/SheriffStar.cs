namespace Faceoff.GameCore.Cards;

/// <summary>The star of whoever is the law.</summary>
public sealed class SheriffStar : PropPrefab
{
    public override PropList propType => PropList.SheriffStar;

    protected override void Build(SceneObject root) => DrawPlain(root, "sheriff-star");
}
