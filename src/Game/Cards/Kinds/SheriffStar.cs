using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Cards;

/// <summary>The star of whoever is the law.</summary>
public sealed class SheriffStar : PropPrefab
{
    public override PropList propType => PropList.SheriffStar;

    protected override void Build(SceneObject root)
    {
        root.Add<UiPanel>(static panel => panel.Depth = TableParts.Props);
        Parts.Sprite(root, "sheriff-star", default);
        root.Add<ActionCardPropHelper>(star => star.propType = propType);
    }
}
