using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Shows its owner the next community cards, and lets him or her exchange one.</summary>
public sealed class DreamCatcher : AbilityCard
{
    private const float TimeToFadeIn = 1f;
    private const float TimeToWake = 2f;
    private const float TimeToAppear = 0.3f;

    /// <summary>The facial animations after a card was exchanged. One is played at random.</summary>
    private static readonly string[] Faces = ["smile", "smile-1", "surprised"];

    public override bool IsAppliedOnAnOpponent => false;

    /// <summary>How many more cards the owner can exchange.</summary>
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
                // If the player may exchange a community card again, offer only the new card (`EditedCard`), not the others.
                yield return ChooseCard(
                    cardsToCome, view => $"{CommandCode.ChooseCommunityCard}-{board.IndexOf(view)}",
                    () => EditedCard?.SetCanBeClicked(true));
                yield return Exchange(ChosenCard!, board.IndexOf(ChosenCard!));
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

    /// <summary>Exchanges a card. The old card lies beside the new one for a while. Only the owner sees their faces.</summary>
    private IEnumerator Exchange(CardViewBase card, int index)
    {
        cardsLeftToEdit--;
        EditedCard = card;
        SimpleSoundManager.Play(DreamCatcherSounds.CHOOSE_CARD);
        var size = card.Object.LocalScale;
        using var old = new SwappedCard(card);
        yield return old.MakeRoom(Game);
        Table.ChangePrehandCard(index).IsFaceUp = LocalSeatIndex == 0;
        Game.dealer.EndPeekAtOldCard(card);
        yield return Motion.ScaleTo(card, size, TimeToAppear, MyTween.Ease.OutBack);
        (InstructionBannerHelper.instructionIndex, InstructionBannerHelper.showCloseButton) = (1, cardsLeftToEdit > 0);
        InstructionBannerHelper.Show();
        yield return Wait.Seconds(TimeToWake);
    }
}
