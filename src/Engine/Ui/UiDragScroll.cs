using System.Numerics;
using Faceoff.Engine.Input;

namespace Faceoff.Engine.Ui;

/// <summary>Passes presses, drags and turns of the wheel on to a scroll view, so that the player can scroll a list by the items in it.</summary>
public class UiDragScroll : Component, IPressHandler, IDragHandler, IWheelHandler
{
    /// <summary>The scroll view to move; null for the nearest one above this object.</summary>
    public UiScrollView? ScrollView { get; set; }

    private UiScrollView? Target => (ScrollView ?? Object.GetInParents<UiScrollView>()) is { IsRunning: true } view ? view : null;

    public void OnPress(bool pressed) => Target?.Press(pressed);

    public void OnDrag(Vector2 delta) => Target?.Drag(delta);

    public void OnWheel(float notches) => Target?.OnWheel(notches);

    // End the press of the scroll view now, as a disabled component isn't told of the release.
    protected internal override void OnDisable()
    {
        if (World.Router.Pressed == Object) Target?.Press(false);
    }
}
