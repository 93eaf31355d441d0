using System.Numerics;

namespace Faceoff.Engine.Ui;

/// <summary>
/// Pulls an object to a place, fast at first and then ever slower. If the object is a panel that cuts off its content, only the content moves: the visible
/// area stays where it is.
/// </summary>
public sealed class UiSpring : Component
{
    /// <summary>At this distance from its target, the object counts as having arrived.</summary>
    private const float Near = 0.25f;

    private Vector3 target;
    private float strength;
    private Action? arrived;

    /// <summary>Starts to pull the object. This replaces a pull that is under way.</summary>
    /// <param name="target">The object's new local position.</param>
    /// <param name="strength">How hard the object is pulled. At 8, half of the way is done after a tenth of a second.</param>
    /// <param name="arrived">Called once, when the object is there.</param>
    public static UiSpring Begin(SceneObject moved, Vector3 target, float strength, Action? arrived = null)
    {
        var spring = moved.Get<UiSpring>() ?? moved.Add<UiSpring>();
        (spring.target, spring.strength, spring.arrived) = (target, strength, arrived);
        spring.Enabled = true;
        return spring;
    }

    /// <summary>Returns the local position to which the object is being pulled. If it isn't being pulled, returns its current one.</summary>
    public static Vector3 PlaceOf(SceneObject moved) => moved.Get<UiSpring>() is { Enabled: true } spring ? spring.target : moved.LocalPosition;

    /// <summary>Stops pulling the object, and leaves it where it is.</summary>
    public static void Stop(SceneObject moved)
    {
        if (moved.Get<UiSpring>() is { } spring) spring.Enabled = false;
    }

    protected internal override void OnUpdate()
    {
        var next = Vector3.Lerp(Object.LocalPosition, target, 1f - MathF.Exp(-strength * Clock.UnscaledDelta));
        var isThere = Vector3.Distance(next, target) < Near;
        Move(isThere ? target : next);
        if (!isThere) return;
        Enabled = false;
        arrived?.Invoke();
    }

    private void Move(Vector3 next)
    {
        if (Object.Get<UiPanel>() is { Clip: not UiClip.None } panel) panel.MoveContent(next - Object.LocalPosition);
        else Object.LocalPosition = next;
    }
}
