/*
 * Tweens the hand to a fixed position, so its end point doesn't depend on the steps before.
 */
using System.Numerics;

namespace Faceoff.GameCore.Tutorial;

/// <summary>The tutorial's pointing hand moves to a position.</summary>
public sealed class InstructionHandActionMoveAbsolute(
    float duration, float delay, MyTween.Ease ease, MyTween.CoordinateSystem coordinateSystem, Vector2 position) : InstructionHandAction
{
    /// <summary>
    /// `Take` keeps the tween's id, without which `ForceStop` couldn't end a move that is under
    /// way.
    /// </summary>
    public override void DoAction(InstructionHand hand) =>
        Take(MyTween.MoveTo(hand.sprite, new(position, 0f), duration, delay, coordinateSystem, ease, onComplete));

    public override string ToString() => string.Create(
        GameCulture.Numbers,
        $"MoveAbsolute: Duration = {duration}, Delay = {delay}, Ease = {ease}, CoordinateSystem = {coordinateSystem}, Position = {position}");
}
