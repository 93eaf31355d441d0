using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Shoots community cards one after the other. Each is replaced by the next card of the deck.</summary>
public sealed class Winchester : AbilityCard
{
    public override bool IsAppliedOnAnOpponent => false;

    /// <summary>How many more community cards the owner can shoot.</summary>
    public int cardsLeft { get; private set; }

    protected override bool CanUseNowExtraCheck => ExtraCheck.HasCommunityCardsOnTable() && ExtraCheck.HasAvailableCardsToShot() && !IsOwnedByAI;

    protected override void Prepare() => InstructionBannerHelper.TextData.AddOtherParameters(Data.y);

    protected override IEnumerator Play()
    {
        using var crosshair = new Crosshair(Game);
        for (cardsLeft = Data.y; cardsLeft > 0;)
        {
            if (cardsLeft < Data.y) ExplainChoice(cardsLeft);
            yield return ChooseCommunityCard();
            cardsLeft--;
            yield return crosshair.Shoot(ChosenCard!, Table.ReplaceCardWithRandomNewCard((Card)ChosenCard!.cardBase!)!);
            NoteInLog();
        }

        ShowNextInstruction();
        LocalAvatarAnimatedReaction("wink");
    }
}
