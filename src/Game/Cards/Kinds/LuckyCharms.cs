using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Gives its owner a second roll of the dice.</summary>
public sealed class LuckyCharms : SecretCard
{
    private ActionCardView diceCardView = null!;

    internal override bool SuitsBot => IsOwnerToRoll;

    /// <param name="diceCardView">The card whose dice failed.</param>
    /// <param name="onComplete">Rolls the dice again.</param>
    public void Consume(ActionCardView diceCardView, Action onComplete)
    {
        this.diceCardView = diceCardView;
        SetOff(onComplete);
    }

    protected override IEnumerator Play()
    {
        // Comes first, as the instruction board explains the dice again afterwards.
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
