namespace Faceoff.GameCore.TableOverlays;

public partial class AlignBust : Component
{
    /// <summary>The face that the hero makes.</summary>
    public string currentAnimation { get; private set; } = "";

    /// <summary>Somebody else moves the hero, who stops breathing and looking about.</summary>
    public bool IsManual { get; private set; }

    public void PlayAnimation(string animation) => currentAnimation = animation;

    public void SetManualAnimationOverride(bool enable) => IsManual = enable;

    /// <summary>Sinks the hero into the seat's ring.</summary>
    public void DisappearThroughRing(float time, Action? onComplete) =>
        MyTween.MoveBy(this, new(0f, -1f, 0f), time, coordinateSystem: MyTween.CoordinateSystem.Local, onComplete: onComplete);
}
