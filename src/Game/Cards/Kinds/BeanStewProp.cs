using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Cards;

/// <summary>A pot of beans, and the ladle in it.</summary>
public sealed class BeanStewProp : ActionCardPropHelper
{
    private System.Numerics.Vector3 spoonInitLocalPos;

    /// <summary>The ladle; it has a panel of its own, between the back and the front of the pot of beans.</summary>
    public SceneObject spoonTransform { get; set; } = null!;

    public UiSprite emptyLadle { get; set; } = null!;

    public UiSprite fullLadle { get; set; } = null!;

    public void Fill(bool isFull) => (fullLadle.Object.IsActive, emptyLadle.Object.IsActive) = (isFull, !isFull);

    public override void Reset()
    {
        spoonTransform.SetParent(Object);
        spoonTransform.LocalPosition = spoonInitLocalPos;
        Fill(false);
        base.Reset();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        spoonInitLocalPos = spoonTransform.LocalPosition;
    }
}
