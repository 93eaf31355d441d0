using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Another player who calls the owner's bet has to raise instead.</summary>
public sealed class Taunt : SecretCard
{
    /// <param name="onComplete">Makes the player raise. Called if the player isn't protected.</param>
    /// <param name="targetPlayerIndex">The seat of the player who wants to call.</param>
    /// <param name="onDenied">Lets the target player call without a raise. Called if the target is protected from this card.</param>
    public void Consume(Action onComplete, int targetPlayerIndex, Action onDenied)
    {
        HxDebug.LogSF("Using Taunt on {0}", targetPlayerIndex);
        opponent = Table[targetPlayerIndex];
        Game.avatars[targetPlayerIndex].ShowLastAction("call");
        SetOff(() =>
        {
            if (opponent.IsInHand) (IsDenied ? onDenied : onComplete)();
        });
    }

    protected override IEnumerator Play()
    {
        yield return MeetDenierOf(opponent!);
        if (IsDenied) yield break;
        LocalAvatarAnimatedReaction("smile-1");
        yield return Slam(opponent!);
        InstructionBannerSecondMsg();
        SpecificAvatarAnimatedReaction(opponent!.localSeatIndex, "surprised", 0f);
    }
}
