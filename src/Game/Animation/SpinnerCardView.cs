namespace Faceoff.GameCore.Animation;

/// <summary>The dice on a card.</summary>
public sealed class SpinnerCardView
{
    private const float RollTime = 4f;
    private const int EndingCurves = 1;

    /// <summary>Rolls them. All clients draw the same number.</summary>
    public void Spin(CardBase cardBase)
    {
        var card = (ActionCard)cardBase;
        NotificationCenter.Post(NotificationType.RollDice, card);
        var index = RandomSingleton.Instance.NextInt(0, 9);
        _ = RandomSingleton.Instance.NextInt(0, EndingCurves);
        if (card.diceOverrideForTesting > 0) index = card.diceOverrideForTesting - 1;
        MyTween.Wait(GameController.Instance, RollTime, () =>
        {
            var isSuccess = index >= card.MinDiceValueToActivate - 1;
            NotificationCenter.Post(NotificationType.DiceResult, isSuccess);
            NotificationCenter.Post(NotificationType.ContinueWithDiceResult, isSuccess);
        });
    }
}
