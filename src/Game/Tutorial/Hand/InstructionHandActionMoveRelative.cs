/*
 * Tweens the hand by an offset, so its end point depends on where the steps before left it.
 */
using System.Numerics;

namespace Faceoff.GameCore.Tutorial;

/// <summary>The tutorial's pointing hand moves by a distance.</summary>
public sealed class InstructionHandActionMoveRelative(
    float duration, float delay, MyTween.Ease ease, MyTween.CoordinateSystem coordinateSystem, Vector2 position) : InstructionHandAction
{
    /// <summary>
    /// Here `position` is a distance: in a looped animation it adds up with each pass, unless
    /// another step moves the hand back.
    /// </summary>
    public override void DoAction(InstructionHand hand) =>
        Take(MyTween.MoveBy(hand.sprite, new(position, 0f), duration, delay, coordinateSystem, ease, onComplete));

    public override string ToString() => string.Create(
        GameCulture.Numbers,
        $"MoveRelative: Duration = {duration}, Delay = {delay}, Ease = {ease}, CoordinateSystem = {coordinateSystem}, Position = {position}");
}
