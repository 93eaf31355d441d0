using System.Numerics;
using Faceoff.Engine.Input;

namespace Faceoff.Engine.Ui;

/// <summary>Passes presses, drags and the wheel on its object to a scroll view, so that a list can be moved by the things in it.</summary>
public class UiDragScroll : Component, IPressHandler, IDragHandler, IWheelHandler
{
    /// <summary>The scroll view to move; the nearest one above when there is none.</summary>
    public UiScrollView? ScrollView { get; set; }

    private UiScrollView? Target => (ScrollView ?? Object.GetInParents<UiScrollView>()) is { IsRunning: true } view ? view : null;

    public void OnPress(bool pressed) => Target?.Press(pressed);

    public void OnDrag(Vector2 delta) => Target?.Drag(delta);

    public void OnWheel(float notches) => Target?.OnWheel(notches);

    // A disabled component doesn't hear of the release, so the scroll view has to be told now.
    protected internal override void OnDisable()
    {
        if (World.Router.Pressed == Object) Target?.Press(false);
    }
}
