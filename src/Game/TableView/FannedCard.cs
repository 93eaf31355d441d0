using System.Numerics;

namespace Faceoff.GameCore.TableView;

/// <summary>
/// The holder object of a card in a fan. Its rotation is the card's angle on the arc. It also runs the tweens that move the card to its place.
/// </summary>
public sealed class FannedCard : Component
{
    private const float TimeToMove = 1f;
    private const float TimeToTurn = 0.5f;

    private (Vector3 Place, float Size, Quaternion Angle) aim;
    private int movement = -1;
    private int growth = -1;
    private int turn = -1;

    /// <summary>Moves the card to its place in the fan, and stops an earlier move.</summary>
    /// <param name="card">The card to move.</param>
    /// <param name="place">The card's position, relative to its holder.</param>
    /// <param name="size">The card's scale in the fan.</param>
    /// <param name="angle">The card's angle in the fan.</param>
    /// <param name="delay">Seconds until the move begins.</param>
    /// <param name="onArrived">Called when the card has arrived.</param>
    public void Lay(CardViewBase card, Vector3 place, float size, Quaternion angle, float delay, Action onArrived)
    {
        if (MyTween.IsUnderWay(movement) && aim == (place, size, angle)) return;
        Stop(card);
        aim = (place, size, angle);
        movement = MyTween.MoveTo(card, place, TimeToMove, delay, MyTween.CoordinateSystem.Local, onComplete: onArrived);
        turn = MyTween.RotateTo(this, angle, TimeToTurn, delay, MyTween.CoordinateSystem.Local, MyTween.Ease.InOutCubic);
        Resize(card, size, TimeToMove, delay);
    }

    /// <summary>Puts the card in its place at once.</summary>
    public void Put(CardViewBase card, Vector3 place, float size, Quaternion angle)
    {
        LetGo(card, angle);
        (card.Object.LocalPosition, card.Object.LocalRotation, card.Object.LocalScale) = (place, Quaternion.Identity, new(size));
    }

    /// <summary>Stops moving the card, as other code moves it now. Its parent object takes the given angle at once.</summary>
    public void LetGo(CardViewBase card, Quaternion angle)
    {
        Stop(card);
        Object.LocalRotation = angle;
    }

    /// <summary>Gives the card its size in the fan.</summary>
    public void Resize(CardViewBase card, float size, float time, float delay = 0f)
    {
        MyTween.StopAnimation(card, growth);
        growth = MyTween.ScaleTo(card, new(size), time, delay);
    }

    private void Stop(CardViewBase card) => MyTween.StopAnimation(card, [movement, turn, growth]);
}
