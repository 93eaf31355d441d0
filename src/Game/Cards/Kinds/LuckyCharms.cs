using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Lets its owner roll the dice again after a failed roll.</summary>
public sealed class LuckyCharms : SecretCard
{
    private ActionCardView diceCardView = null!;

    internal override bool SuitsBot => IsOwnerToRoll;

    /// <param name="diceCardView">The card whose dice failed.</param>
    /// <param name="onComplete">Called to roll the dice again.</param>
    public void Consume(ActionCardView diceCardView, Action onComplete)
    {
        this.diceCardView = diceCardView;
        SetOff(onComplete);
    }

    protected override IEnumerator Play()
    {
        // Explain this card in the banner until the dice are rolled again.
        InstructionBannerSecondMsg();
        NotificationCenter.Post(NotificationType.BlurGame);
        try
        {
            yield return Animate(diceCardView);
        }
        finally
        {
            NotificationCenter.Post(NotificationType.UnblurGame);
        }

        LocalAvatarAnimatedReaction("smile-1");
    }
}
