namespace Faceoff.GameCore.Cards;

/// <summary>A tomahawk. It turns round the place where the head sits on the handle.</summary>
public sealed class TomahawkAxe : PropPrefab
{
    public override PropList propType => PropList.Tomahawk;

    protected override void Build(SceneObject root)
    {
        root.Add<Engine.Ui.UiPanel>(static panel => panel.Depth = Scenes.Table.TableParts.Props);
        Parts.Hinged(root, "tomahawk", default);
        root.Add<ActionCardPropHelper>(prop => prop.propType = propType);
    }
}
