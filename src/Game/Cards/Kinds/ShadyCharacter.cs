/*
 * Builds the prop from a figure and a separate sprite for its eyes, and hands both to
 * ShadyCharacterProp, which cuts them at the ring and moves the figure's parent object.
 */
namespace Faceoff.GameCore.Cards;

/// <summary>A figure in a hat whose face can't be seen.</summary>
public sealed class ShadyCharacter : PropPrefab
{
    public override PropList propType => PropList.ShadyCharacter;

    protected override void Draw(SceneObject root)
    {
        var panel = root.Require<Engine.Ui.UiPanel>();
        var figure = Parts.Hinged(root, "shady-character", default);
        var eyes = Parts.HingedOver(figure, "shady-character-eyes");
        root.Add<ShadyCharacterProp>(prop =>
        {
            (prop.rend, prop.eyes) = (figure, eyes);
            (prop.panel, prop.figure) = (panel, figure.Object.Parent!);
        });
    }
}
