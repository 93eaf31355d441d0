using System.Numerics;

namespace Faceoff.Engine.Ui;

/// <summary>Makes a scrolled row or column endless: what leaves the window on one side comes in again on the other.</summary>
public sealed class UiWrapContent : Component
{
    private UiScrollView? view;

    /// <summary>The space that each child takes up along the row.</summary>
    public float ItemSize { get; set; } = 100f;

    /// <summary>Places the children in a row, in their order, starting at this object.</summary>
    public void Reposition()
    {
        var along = view is { CanMoveHorizontally: true } ? Vector3.UnitX : -Vector3.UnitY;
        for (var i = 0; i < Object.Children.Count; i++) Object.Children[i].LocalPosition = along * (i * ItemSize);
        Wrap();
    }

    protected internal override void OnStart()
    {
        view = Object.GetInParents<UiScrollView>();
        if (view is not null) view.IsEndless = true;
        Reposition();
    }

    protected internal override void OnLateUpdate() => Wrap();

    private void Wrap()
    {
        if (view is null) return;
        var center = Object.ToLocalPoint(view.Panel.WorldPoint(AnchorSide.Center));
        var length = ItemSize * Object.Children.Count;
        if (length <= 0f) return;
        foreach (var child in Object.Children)
        {
            var place = child.LocalPosition;
            if (view.CanMoveHorizontally) place.X -= MathF.Round((place.X - center.X) / length) * length;
            else place.Y -= MathF.Round((place.Y - center.Y) / length) * length;
            child.LocalPosition = place;
        }
    }
}
