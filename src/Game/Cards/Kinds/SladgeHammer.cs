namespace Faceoff.GameCore.Cards;

/// <summary>A sledgehammer, held at its end.</summary>
public sealed class SladgeHammer : PropPrefab
{
    public override PropList propType => PropList.SladgeHammer;

    protected override void Build(SceneObject root) => DrawPlain(root, "sledge-hammer");
}
