using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Shows its owner the next community cards, and exchanges some of them.</summary>
public sealed class DreamCatcher : AbilityCard
{
    private const float TimeToFadeIn = 1f;
    private const float TimeToWake = 2f;

    /// <summary>The faces that the dreamer makes at a new card.</summary>
    private static readonly string[] Faces = ["smile", "smile-1", "surprised"];

    public override bool IsAppliedOnAnOpponent => false;

    /// <summary>The cards that may still be exchanged in this use.</summary>
    public int cardsLeftToEdit { get; private set; }

    /// <summary>The card that was exchanged last.</summary>
    public CardViewBase? EditedCard { get; private set; }

    protected override bool IsSpentWhenCancelled => true;

    protected override bool CanUseNowExtraCheck => !ExtraCheck.IsInRiverOrFaceoff();

    protected override IEnumerator Play()
    {
        (cardsLeftToEdit, EditedCard) = (Data.z, null);
        Game.CurrentPlayerAvatar.AppendToLog(World.Current.Localisation.Format("DreamCatcher.msg", Owner.Name));
        SimpleSoundManager.InstanceIfAny?.PlaySoundFadeIn(DreamCatcherSounds.CHANT, TimeToFadeIn);
        yield return Motion.All(Game, Animate(), Dream());
    }

    private IEnumerator Dream()
    {
        var board = Game.dealer.communityCardsGrid.cards;
        var cardsToCome = board.GetRange((int)Game.PokerStage, board.Count - (int)Game.PokerStage);
        Game.dealer.ShowNextCommunityCardsToPlayer(LocalSeatIndex, Data.y, canEdit: true);
        try
        {
            while (cardsLeftToEdit > 0)
            {
                // After the first it is always the same card that can be exchanged again.
                yield return ChooseCard(
                    cardsToCome, view => $"{CommandCode.ChooseCommunityCard}-{board.IndexOf(view)}",
                    () => EditedCard?.SetCanBeClicked(true));
                Exchange(board.IndexOf(ChosenCard!));
                yield return Wait.Seconds(TimeToWake);
                LocalAvatarAnimatedReaction(Faces[World.Current.Random.Next(Faces.Length)]);
            }
        }
        finally
        {
            if (IsAtTable)
            {
                NotificationCenter.Post(NotificationType.UnblurGame);
                Game.dealer.HideAndPeekShownCommunityCards(LocalSeatIndex, Data.y);
            }
        }

        yield return Wait.Seconds(TimeToWake);
    }

    /// <summary>Only the owner sees what has come in the old card's place.</summary>
    private void Exchange(int index)
    {
        cardsLeftToEdit--;
        EditedCard = ChosenCard;
        Table.ChangePrehandCard(index).IsFaceUp = LocalSeatIndex == 0;
        Game.dealer.EndPeekAtOldCard(ChosenCard!);
        SimpleSoundManager.Play(DreamCatcherSounds.CHOOSE_CARD);
        (InstructionBannerHelper.instructionIndex, InstructionBannerHelper.showCloseButton) = (1, cardsLeftToEdit > 0);
        InstructionBannerHelper.Show();
    }
}
