using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>Enlarges the element in the middle of a scrolled row.</summary>
public sealed class LargerInTheMiddle : Component
{
    private UiScrollView view = null!;
    private float step;

    /// <summary>The scale of the element in the middle of the row. The others have a scale of 1.</summary>
    public float Scale { get; set; } = 1.34f;

    protected override void OnStart()
    {
        view = Object.GetInParents<UiScrollView>()!;
        step = Object.Require<UiWrapContent>().ItemSize;
    }

    protected override void OnLateUpdate()
    {
        var middle = Object.ToLocalPoint(view.Panel.WorldPoint(AnchorSide.Center)).X;
        for (var i = 0; i < Object.Children.Count; i++)
        {
            var child = Object.Children[i];
            var near = 1f - MathF.Min(1f, MathF.Abs(child.LocalPosition.X - middle) / step);
            child.LocalScale = new(float.Lerp(1f, Scale, near));
        }
    }
}
