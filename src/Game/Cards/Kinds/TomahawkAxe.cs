namespace Faceoff.GameCore.Cards;

/// <summary>A tomahawk. It turns round the place where the head sits on the handle.</summary>
public sealed class TomahawkAxe : PropPrefab
{
    public override PropList propType => PropList.Tomahawk;

    protected override void Draw(SceneObject root)
    {
        Parts.Hinged(root, "tomahawk", default);
        root.Add<ActionCardPropHelper>();
    }
}
