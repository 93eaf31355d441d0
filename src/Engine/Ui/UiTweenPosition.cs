using System.Numerics;

namespace Faceoff.Engine.Ui;

/// <summary>Moves an object to a place in a given time, in the coordinates of its parent or of the world.</summary>
public sealed class UiTweenPosition : Component
{
    private Vector3 from;
    private Vector3 to;
    private float seconds;
    private float passed;
    private bool inWorld;

    /// <summary>Starts a move from where the object is now. It replaces a move that is under way.</summary>
    public static UiTweenPosition Begin(SceneObject moved, float seconds, Vector3 to, bool inWorld = false)
    {
        var tween = moved.Get<UiTweenPosition>() ?? moved.Add<UiTweenPosition>();
        (tween.from, tween.to) = (inWorld ? moved.Position : moved.LocalPosition, to);
        (tween.seconds, tween.passed, tween.inWorld) = (seconds, 0f, inWorld);
        tween.Enabled = true;
        return tween;
    }

    protected internal override void OnUpdate()
    {
        passed += Clock.UnscaledDelta;
        var left = passed >= seconds ? 0f : 1f - passed / seconds;
        var place = Vector3.Lerp(to, from, left * left);
        if (inWorld) Object.Position = place;
        else Object.LocalPosition = place;
        if (left == 0f) Enabled = false;
    }
}
