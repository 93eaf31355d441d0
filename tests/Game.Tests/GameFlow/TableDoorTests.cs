using Faceoff.GameCore.Tests.Cards;

namespace Faceoff.GameCore.Tests.GameFlow;

public sealed class TableDoorTests : CardRun
{
    /// <summary>
    /// A player who clicks the door again while the card waits for a choice is asked at once whether to leave, but not again when the card is over.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void The_question_whether_to_leave_never_comes_over_what_an_own_card_offers(int seat, bool triesAgain)
    {
        Deal(PokerStageType.Flop, turnOf: seat, 1000, 1000, 1000);
        var card = Give(CardType.FairPlay, seat);
        card.overriddenDiceValueToActivate = 1;
        Begin(card);
        var questions = 0;
        On(NotificationType.UI_ShowModalDialog, note =>
        {
            questions++;
            ((ModalDialogInfo)note.data!).onCancel!();
        });
        Game.OnLeaveButtonClickedMsg();
        PlayUntil(() => card.IsAsking, within: 20);
        Play(frames: 20, Frame);
        if (triesAgain) Game.OnLeaveButtonClickedMsg();
        Assert.Equal(seat > 0 || triesAgain ? 1 : 0, questions);
        PlayUntil(IsOver, within: 60);
        Play(frames: 20, Frame);
        Assert.Equal(1, questions);
    }
}
