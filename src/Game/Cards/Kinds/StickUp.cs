/*
 * Runs a theft in steps: choose an opponent, wait for the choice of one of that player's action
 * cards, then move the card to the owner. NameLoot goes to ChooseActionCard as a callback and
 * reports the choice in the log and the banner. TakeCard updates the two players first and the
 * views only afterwards, so the theft also counts for a card that has no view in a fan.
 */
using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Lets its owner look through another player's action cards and take one.</summary>
public sealed class StickUp : AbilityCard
{
    public override bool IsAppliedOnAnOpponent => true;

    protected override Target Target => Target.WithActionCards;

    /// <summary>Moves an action card from one player's hand to another's.</summary>
    public static void TakeCard(Player targetPlayer, ActionCard card, Player thief)
    {
        targetPlayer.RemoveActionCard(card);
        thief.AddActionCard(card);
        // Comes after the adding, because the stolen card may be the one that exceeds the thief's
        // room.
        thief.DropActionCardsWithoutRoom();
        // The pattern fails if the view is missing, has another type or lies in no fan. The
        // players' hands are already up to date by then.
        if (card.view is not ActionCardView { fan: { } pile } view) return;
        pile.SwapCradToAnotherFan(view, thief.Avatar.tableCustomDeck.GetFan());
        view.IsMine = thief.localSeatIndex == 0;
    }

    protected override IEnumerator Play()
    {
        yield return ChooseOpponent();
        SpecificAvatarAnimatedReaction(opponent!.localSeatIndex, "surprised", 0f);
        ShowNextInstruction(opponent);
        // Turns the cards up only if the local player is the thief, so a theft by someone else
        // reveals nothing here.
        if (IsLocalPlayerPlaying) opponent.actionCards.ForEach(static card => card.IsFaceUp = true);
        yield return ChooseActionCard(opponent.Avatar.tableCustomDeck.GetFan(), NameLoot);
        TakeCard(opponent, (ActionCard)ChosenCard!.cardBase!, Owner);
        LocalAvatarAnimatedReaction("smile");
    }

    private void NameLoot()
    {
        var card = (ActionCard)ChosenCard!.cardBase!;
        HxDebug.Log("Player chose card index " + card.Name);
        InstructionBannerHelper.TextData.AddOtherPlayerName(opponent!).AddOtherActionCardName(card.Name);
        NoteInLog();
        InstructionBannerHelper.TextData.AddOtherActionCardName(card.Name);
        ShowNextInstruction(opponent);
    }

    /// <summary>Returns a target for a bot: if possible, an opponent with face-down action cards.</summary>
    private protected override Player DrawOpponent() =>
        Table.GetRandomPlayingPlayerWithFaceDownActionCardsExcept(LocalSeatIndex) is var unseen && unseen != Owner ? unseen : base.DrawOpponent();
}
