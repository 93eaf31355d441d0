using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Gives its owner a part of the pot, taken from each player in proportion to what he or she has put in.</summary>
public sealed class TarantulaJuice : AbilityCard
{
    private const float TimeToCollect = 2f;

    private int toSteal;

    public override bool IsAppliedOnAnOpponent => true;

    protected override bool HasCloseButton => false;

    protected override bool CanUseNowExtraCheck => ExtraCheck.NoOneAllIn();

    internal override int MostToTake(int bet) => (int)((long)bet * Data.y / 100) + 1;

    protected override void Prepare()
    {
        toSteal = Table.StealPercentageAndAdjustBetsAfterStealing(Data.y / 100f, LocalSeatIndex);
        // Credit the owner now, and not after the animation: the hand may be cancelled meanwhile.
        Owner.ChipStack += toSteal;
        Game.CurrentPlayerAvatar.AppendToLog(World.Current.Localisation.Format("TarantulaJuice.msg", toSteal.InMoney()));
        InstructionBannerHelper.TextData.AddChipAmount(toSteal);
    }

    protected override IEnumerator Play()
    {
        LocalAvatarAnimatedReaction("happy-2");
        yield return Wait.Seconds(TimeToCollect);
        var collected = new Player.CollectedFromPotInfo();
        collected.Add(Owner, toSteal);
        NotificationCenter.Post(NotificationType.PlayerTakeBackMoneyFromPot, collected);
        OtherAvatarsAnimatedReaction("sad");
    }
}
