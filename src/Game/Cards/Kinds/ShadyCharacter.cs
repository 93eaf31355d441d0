using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Cards;

/// <summary>Somebody whose face is not to be seen.</summary>
public sealed class ShadyCharacter : PropPrefab
{
    public override PropList propType => PropList.ShadyCharacter;

    protected override void Build(SceneObject root)
    {
        var panel = root.Add<Engine.Ui.UiPanel>(static panel => panel.Depth = TableParts.Props);
        var figure = Parts.Hinged(root, "shady-character", default);
        var eyes = Parts.HingedOver(figure, "shady-character-eyes");
        root.Add<ShadyCharacterProp>(prop =>
        {
            (prop.propType, prop.rend, prop.eyes) = (propType, figure, eyes);
            (prop.panel, prop.figure) = (panel, figure.Object.Parent!);
        });
    }
}
