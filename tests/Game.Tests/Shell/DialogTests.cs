/*
 * Runs the stack of dialogs, the queue of modal messages and the history in StateManager against
 * each other. The constructor sets up a main menu state, a blurring camera and one message box,
 * and counts the info bar's notifications. Tests show, cover and close dialogs, with Play between
 * the steps to decide whether a transition is finished or still under way. Tests that close
 * everything end in AssertAllClosed, which expects the menu just as the constructor left it.
 */
using Faceoff.Engine.Ui;
using static Faceoff.GameCore.Shell.StateManager;

namespace Faceoff.GameCore.Tests.Shell;

public class DialogTests : GameRun
{
    private readonly StateManager states;
    private readonly ModalDialog box;
    private readonly ModalDialogParts parts;
    /// <summary>
    /// Shows minus hides: 1 while dialogs are open, however many there are, and 0 when each show
    /// has been matched by a hide.
    /// </summary>
    private int infoBar;

    public DialogTests()
    {
        UiRoot.Create();
        World.Stage.MainCamera.Object.Add<GameBlur>();
        states = new SceneObject("states").Add<StateManager>();
        // This is the bottom entry of the history, and the only one that may remain once
        // everything is closed.
        states.CurrentState = State.MainMenu;
        NotificationCenter.AddListener(_ => infoBar++, NotificationType.ShowInfoBar);
        NotificationCenter.AddListener(_ => infoBar--, NotificationType.HideInfoBar);
        box = MakeBox(out parts);
        Play(3);
    }

    [Fact]
    public void Dialogs_come_back_in_turn_as_the_player_closes_them()
    {
        Dialog[] dialogs = [MakeDialog(State.DialogSettings), MakeDialog(State.DialogHandRanks), MakeDialog(State.DialogBuyGold)];
        foreach (var dialog in dialogs)
        {
            dialog.Show();
            // A single step of a whole second carries a transition past its end in one frame,
            // which tests long frames as well.
            Play(1, 1);
            Play(1, 1);
        }

        for (var open = 3; open > 0; open--)
        {
            // Covered dialogs still count, so with three open the third is current, and closing it
            // brings back the second with a count of two.
            Assert.Equal((open, dialogs[open - 1]), (Dialog.NumOfDialogs, Dialog.CurrentDialog));
            // A covered dialog gives up its place in the history. Only the menu and the dialog on
            // top are listed.
            AssertHistory(State.MainMenu, dialogs[open - 1].CurrentState);
            Assert.Equal((1, false), (infoBar, World.Stage.MainCamera.TakesInput));
            dialogs[open - 1].ClosedByPlayerMsg();
            Play(3, 1);
        }

        AssertAllClosed();
    }

    [Fact]
    public void A_dialog_that_came_back_before_it_was_gone_can_be_closed_again()
    {
        var (settings, ranks) = (MakeDialog(State.DialogSettings), MakeDialog(State.DialogHandRanks));
        settings.Show();
        Play(60);
        ranks.Show();
        // Five frames are too few for the settings to finish leaving, so they are called back in
        // the middle of their own exit.
        Play(5);
        ranks.ClosedByPlayerMsg();
        Play(60);
        Assert.Equal(settings, Dialog.CurrentDialog);
        AssertHistory(State.MainMenu, State.DialogSettings);
        settings.ClosedByPlayerMsg();
        Play(60);
        AssertAllClosed();
    }

    /// <summary>The game closes a dialog while a message covers it, for example because the dialog's table is gone.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(60)]
    public void A_dialog_that_is_ended_while_it_is_covered_does_not_come_back(int frames)
    {
        var ranks = MakeDialog(State.DialogHandRanks);
        ranks.Show();
        Play(60);
        // Creating the info is enough to send the message, so the instance itself is not kept.
        _ = new ModalDialogInfo("title", "text");
        // After 1 frame the dialog is still being covered, after 60 it is fully covered. Closing
        // it must be final in both cases.
        Play(frames);
        ranks.Close();
        Play(60);
        box.OnOKClickedButtonMsg();
        Play(60);
        AssertAllClosed();
    }

    [Fact]
    public void Whatever_order_dialogs_and_messages_come_in_the_menu_is_left_as_it_was()
    {
        // The fixed seed repeats the same sequence in every run, so a failure can be reproduced.
        var dice = new Random(7);
        Dialog[] dialogs = [MakeDialog(State.DialogSettings), MakeDialog(State.DialogHandRanks), MakeDialog(State.DialogBuyGold)];
        dialogs[0].GoesOnWhenCovered = true;
        for (var round = 0; round < 300; round++)
        {
            switch (dice.Next(5))
            {
                case 4: dialogs[dice.Next(3)].Close(); break;
                case 0: dialogs[dice.Next(3)].Show(); break;
                case 1: Dialog.CurrentDialog?.ClosedByPlayerMsg(); break;
                // About half of the messages open a dialog when they are answered, so the stack
                // also changes from inside an answer.
                case 2: _ = new ModalDialogInfo("title", "text", onOk: dice.Next(2) == 0 ? null : () => dialogs[1].Show()); break;
                default: if (box.Object.IsActive) box.OnOKClickedButtonMsg(); break;
            }

            // Between 0 and 59 frames pass, so the next action may come at once, in the middle of
            // a transition or after it.
            Play(dice.Next(60));
        }

        // Answering a message can bring up the next one or open a dialog, so the number of steps
        // is not known beforehand. The limit of 500 ends the loop if something refuses to close,
        // and the check below then fails.
        for (var i = 0; i < 500 && Dialog.NumOfDialogs + (box.Object.IsActive ? 1 : 0) > 0; i++)
        {
            if (Dialog.CurrentDialog == box) box.OnOKClickedButtonMsg();
            else Dialog.CurrentDialog?.ClosedByPlayerMsg();
            Play(60);
        }

        AssertAllClosed();
    }

    [Fact]
    public void A_dialog_takes_back_its_own_place_only()
    {
        var book = MakeDialog(State.CardsViewer);
        book.Show();
        // The book's entry in the history now differs from the state the book was made with, so
        // the book can't find its place by its own state alone.
        states.ReplaceCurrentState(State.CardsViewerMissions);
        Play(60);
        // The book's state is removed first. When the book then closes, it must not remove the state of the new message.
        states.GotoPreviousState();
        book.ClosedByPlayerMsg();
        _ = new ModalDialogInfo("levelUp", "text", cancelButtonTextKey: null);
        Play(60);
        AssertHistory(State.MainMenu, State.DialogModalOK);
        box.OnOKClickedButtonMsg();
        Play(60);
        AssertAllClosed();
    }

    /// <summary>The history of open screens is cleared while a message covers the settings. The settings must then add their state again.</summary>
    [Fact]
    public void A_dialog_that_has_lost_its_place_under_a_message_takes_another()
    {
        var settings = MakeDialog(State.DialogSettings);
        settings.StaysUnderMessages = true;
        settings.Show();
        Play(60);
        _ = new ModalDialogInfo("title", "text");
        Play(60);
        // This removes the message's entry and leaves only the menu, while the settings are still
        // waiting under the message.
        states.ClearPreviousStatesAndSet(State.MainMenu);
        box.OnOKClickedButtonMsg();
        Play(60);
        AssertHistory(State.MainMenu, State.DialogSettings);
        settings.ClosedByPlayerMsg();
        Play(60);
        AssertAllClosed();
    }

    [Fact]
    public void A_message_is_still_to_be_answered_after_a_flow_that_has_covered_it()
    {
        _ = new ModalDialogInfo("title", "text");
        Play(60);
        var lessons = MakeDialog(State.DialogTutorialSelector);
        lessons.Show();
        Play(60);
        // The stack is emptied while the message lies covered. The message has not been answered,
        // so it must become the current dialog again when the lessons close.
        Dialog.ResetStack();
        lessons.Close();
        Play(60);
        Assert.Equal(box, Dialog.CurrentDialog);
        box.OnOKClickedButtonMsg();
        Play(60);
        AssertAllClosed();
    }

    /// <summary>The player answers a message just as another dialog covers the message.</summary>
    [Fact]
    public void A_message_that_is_answered_as_it_goes_does_not_come_back()
    {
        _ = new ModalDialogInfo("title", "text");
        Play(60);
        var settings = MakeDialog(State.DialogSettings);
        settings.Show();
        // One frame is enough for the message to start leaving but not to be gone, so the answer
        // arrives during its exit.
        Play(1);
        box.OnOKClickedButtonMsg();
        Play(60);
        settings.ClosedByPlayerMsg();
        Play(60);
        AssertAllClosed();
    }

    /// <summary>A question about a table must close with the table. Other questions stay open.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_is_asked_about_a_table_goes_with_it(bool isAboutTable)
    {
        _ = new ModalDialogInfo("title", "text", isOutdated: () => isAboutTable);
        Play(60);
        NotificationCenter.Post(NotificationType.KillTable);
        Play(60);
        Assert.Equal(!isAboutTable, box.Object.IsActive);
        // A message that stays open still holds its place in the stack and the history, so only
        // the other case can be checked for an empty menu.
        if (isAboutTable) AssertAllClosed();
    }

    [Fact]
    public void Messages_come_one_at_a_time_in_their_order_as_long_as_they_are_true()
    {
        var seen = new List<string>();
        foreach (var title in new[] { "a", "b", "no longer true", "c", "d" })
        {
            // Only "no longer true" is longer than one letter, so it alone is outdated and must be
            // skipped when its turn comes.
            _ = new ModalDialogInfo(title, "text", onOk: Answer, isOutdated: () => title.Length > 1);
        }

        // Five titles are expected. The sixth round finds the box closed and adds nothing, which
        // shows that no message is repeated.
        for (var i = 0; i < 6; i++)
        {
            Play(60);
            if (box.Object.IsActive) seen.Add(parts.title.Text);
            box.OnOKClickedButtonMsg();
        }

        Assert.Equal(["a", "b", "c", "d", "from the answer"], seen);

        void Answer()
        {
            // The new message is created while "b", "c" and "d" still wait, so it joins the end of
            // the queue.
            if (parts.title.Text == "a") _ = new ModalDialogInfo("from the answer", "text");
        }
    }

    /// <summary>
    /// The plain buttons are used only if every word on them is the usual one. One other word is
    /// enough for the text buttons: "button.ok" with "button.later" gets them, and so does
    /// "button.retry" with "button.cancel".
    /// </summary>
    [Theory]
    [InlineData("button.ok", null, State.DialogModalOK, "okButtonOnly")]
    [InlineData("button.retry", null, State.DialogModalOKText, "okTextButtonOnly")]
    [InlineData("button.ok", "button.cancel", State.DailogModalOKCancel, "okCancelButtons")]
    [InlineData("button.ok", "button.later", State.DialogModalOKCancelText, "okCancelTextButtons")]
    [InlineData("button.retry", "button.cancel", State.DialogModalOKCancelText, "okCancelTextButtons")]
    public void The_buttons_follow_from_the_words_on_them(string ok, string? cancel, State state, string group)
    {
        // Parts exist only for the centre, so asking for the right side falls back to them and
        // leaves a line in the log.
        _ = new ModalDialogInfo("title", "text", ok, cancel, showClosebutton: false, anchor: AnchorSide.Right);
        Assert.Equal(state, states.CurrentState);
        // The close button is a child of the same parent. It is switched off by the argument
        // above, so exactly one group may be active.
        Assert.Equal([group], parts.parent.Children.Where(static child => child.IsActive).Select(static child => child.Name));
        Assert.Equal(ok, parts.okCancelTextButtons_okLabel.Text);
        Assert.Contains("No modal dialog with anchor 'Right' exists!", TakeLines(LogLevel.Log));
    }

    [Fact]
    public void Messages_wait_while_they_are_switched_off()
    {
        _ = new ModalDialogInfo("a", "text");
        Play(60);
        // Switching messages off also hides the one that is open. It is not lost: "a" returns
        // first, and "b" follows only after the answer.
        NotificationCenter.Post(NotificationType.ToggleModalDialogs, false);
        _ = new ModalDialogInfo("b", "text");
        Play(60);
        Assert.False(box.Object.IsActive);
        NotificationCenter.Post(NotificationType.ToggleModalDialogs, true);
        Play(60);
        Assert.Equal((true, "a"), (box.Object.IsActive, parts.title.Text));
        box.OnOKClickedButtonMsg();
        Play(60);
        Assert.Equal((true, "b"), (box.Object.IsActive, parts.title.Text));
    }

    /// <summary>
    /// Builds the least a dialog needs here: a screen that starts hidden, with one moving part
    /// whose transition decides when the dialog has come or gone.
    /// </summary>
    private static Dialog MakeDialog(State state)
    {
        var holder = new SceneObject(state.ToString());
        holder.Add<ScreenBase>(static screen => screen.StartsHidden = true);
        new SceneObject("board", holder).Add<UIElementTransition>();
        return holder.Add<Dialog>(dialog => (dialog.CurrentState, dialog.needsInfoBar) = (state, true));
    }

    /// <summary>
    /// Builds a message box with parts for the centre only. The button groups are children of
    /// "center", while the labels hang on the holder, so a test can count the active groups without
    /// meeting labels.
    /// </summary>
    private static ModalDialog MakeBox(out ModalDialogParts parts)
    {
        var holder = new SceneObject("box", active: false);
        holder.Add<ScreenBase>(static screen => screen.StartsHidden = true);
        var side = new SceneObject("center", holder);
        new SceneObject("board", holder).Add<UIElementTransition>();
        var made = parts = new ModalDialogParts
        {
            parent = side,
            title = Label("title"),
            text = Label("text"),
            closeButton = new("close", side),
            okButtonOnly = new("okButtonOnly", side),
            okTextButtonOnly = new("okTextButtonOnly", side),
            okTextButtonOnlyLabel = Label("ok"),
            okCancelButtons = new("okCancelButtons", side),
            okCancelTextButtons = new("okCancelTextButtons", side),
            okCancelTextButtons_okLabel = Label("ok"),
            okCancelTextButtons_cancelLabel = Label("cancel"),
        };
        var box = holder.Add<ModalDialog>(box => box.modalDialogParts.Add(AnchorSide.Center, made));
        // The holder is inactive until its parts are registered, so the box does not start without
        // them.
        holder.IsActive = true;
        return box;

        UiLabel Label(string name) => new SceneObject(name, holder).Add<UiLabel>();
    }

    /// <summary>
    /// Compares the whole history, oldest entry first, so leftover or missing entries fail as well
    /// as wrong ones.
    /// </summary>
    private void AssertHistory(params State[] expected) =>
        Assert.Equal(expected, Enumerable.Range(0, states.NumStates).Select(states.StateAtIndex));

    private void AssertAllClosed()
    {
        Assert.Equal((0, null, 0), (Dialog.NumOfDialogs, Dialog.CurrentDialog, infoBar));
        AssertHistory(State.MainMenu);
        // The camera is checked only after more frames, so that the blur has time to end.
        Play(60);
        Assert.Equal((true, false), (World.Stage.MainCamera.TakesInput, World.Stage.MainCamera.IsBlurred));
    }
}
