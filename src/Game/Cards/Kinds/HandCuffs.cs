using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Stops the next action card that another player starts.</summary>
public sealed class HandCuffs : SecretCard
{
    private const int TimeToRecover = 5;

    private ActionCard deniedCard = null!;

    public override bool destroysDeployedSecretCards => true;

    /// <param name="deniedCard">The card that is stopped, and taken away.</param>
    /// <param name="onComplete">Called when the stopped card has been removed.</param>
    public void Consume(ActionCard deniedCard, Action onComplete)
    {
        (this.deniedCard, opponent) = (deniedCard, Table[deniedCard.LocalSeatIndex]);
        SetOff(() =>
        {
            // The stopped card may have gone meanwhile, if its owner has left the table.
            if (deniedCard.view is not null) deniedCard.Discard();
            NotificationCenter.Post(NotificationType.CardWasBlocked);
            onComplete();
        });
    }

    protected override IEnumerator Play()
    {
        var texts = World.Current.Localisation;
        Game.CurrentPlayerAvatar.AppendToLog(texts.Format("HandCuffs.msg", texts.Get(deniedCard.Name + ".title")));
        Game.EarnTime(TimeToRecover);
        deniedCard.IsFaceUp = true;
        LocalAvatarAnimatedReaction("smile");
        yield return Slam(opponent!);
        InstructionBannerHelper.TextData.AddOtherActionCardName(deniedCard.Name);
        ShowNextInstruction(opponent);
        SpecificAvatarAnimatedReaction(opponent!.localSeatIndex, "sad", 0f);
    }
}
