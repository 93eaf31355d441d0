using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Takes chips from the next player who calls or checks.</summary>
public sealed class Snatch : SecretCard
{
    /// <summary>How many big blinds the card takes.</summary>
    public int StealMultiplier => Data.y;

    internal override int MostToTake(int bet) => Table.BigBlindAmount * StealMultiplier;

    protected override void WaitForTrigger()
    {
        Hear(NotificationType.PlayerCalled, OnPlayerCalledOrChecked);
        Hear(NotificationType.PlayerChecked, OnPlayerCalledOrChecked);
    }

    protected override IEnumerator Play()
    {
        yield return MeetDenierOf(opponent!);
        if (IsDenied) yield break;
        InstructionBannerHelper.TextData.AddOtherPlayerName(Owner);
        InstructionBannerHelper.Show();
        var amount = FairPlay.StealFromPlayer(this, opponent!);
        yield return Animate((opponent!.localSeatIndex, amount));
        InstructionBannerHelper.TextData.AddChipAmount(amount);
        InstructionBannerSecondMsg();
        LocalAvatarAnimatedReaction("happy-2");
        NotificationCenter.Post(NotificationType.UpdatePlayersMoney);
    }

    private void OnPlayerCalledOrChecked(Notification note)
    {
        var player = Table[(int)note.data!];
        // The first Snatch card that reacts stores itself in `otherData`, so that all other Snatch cards ignore this move.
        if (player == Owner || note.otherData is Snatch) return;
        note.otherData = this;
        opponent = player;
        SetOff();
    }
}
