using System.Numerics;

namespace Faceoff.GameCore.Tutorial;

/// <summary>The hand moves to a place.</summary>
public sealed class InstructionHandActionMoveAbsolute(
    float duration, float delay, MyTween.Ease ease, MyTween.CoordinateSystem coordinateSystem, Vector2 position) : InstructionHandAction
{
    /// <summary>Goes where another step goes, in its own time.</summary>
    public InstructionHandActionMoveAbsolute(float duration, float delay, InstructionHandActionMoveAbsolute other)
        : this(duration, delay, other.Ease, other.CoordinateSystem, other.Position)
    {
    }

    public MyTween.Ease Ease => ease;
    public MyTween.CoordinateSystem CoordinateSystem => coordinateSystem;
    public Vector2 Position => position;

    public override void DoAction(InstructionHand hand) =>
        Take(MyTween.MoveTo(hand.sprite, new(position, 0f), duration, delay, coordinateSystem, ease, onComplete));

    public override string ToString() => string.Create(
        GameCulture.Numbers,
        $"MoveAbsolute: Duration = {duration}, Delay = {delay}, Ease = {ease}, CoordinateSystem = {coordinateSystem}, Position = {position}");
}
