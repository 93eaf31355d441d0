using System.Numerics;

namespace Faceoff.GameCore.TableView;

/// <summary>What a card hangs on in a fan: its turn is the card's place in the arc. It brings the card there, and to one place at a time.</summary>
public sealed class FannedCard : Component
{
    private const float TimeToMove = 1f;
    private const float TimeToTurn = 0.5f;

    private (Vector3 Place, float Size, Quaternion Angle) aim;
    private int movement = -1;
    private int growth = -1;
    private int turn = -1;

    /// <summary>Brings the card to its place in the fan. On its way to an older one, it turns off.</summary>
    /// <param name="card">Hangs here.</param>
    /// <param name="place">Where, as seen from here.</param>
    /// <param name="size">How large it is there.</param>
    /// <param name="angle">The place in the arc.</param>
    /// <param name="delay">Seconds until it sets off.</param>
    /// <param name="onArrived">Called when it lies there.</param>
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

    /// <summary>Leaves the card to whoever moves it now. Its place in the arc is ready for it.</summary>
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
