/*
 * Exercises the stack of shell states and the notifications that its changes send out. The
 * constructor listens before a test touches the stack, Hear collects the states told, and
 * AssertTold compares them in order and empties the list for the next stretch. The last test looks
 * at the screen visits recorded for analytics instead.
 */
using static Faceoff.GameCore.Shell.StateManager;

namespace Faceoff.GameCore.Tests.Shell;

public class StateManagerTests : GameRun
{
    private readonly StateManager states;
    private readonly List<State> told = [];

    public StateManagerTests()
    {
        states = new SceneObject("states").Add<StateManager>();
        NotificationCenter.AddListener(Hear, NotificationType.StateChange);
    }

    [Fact]
    public void Only_changes_of_the_top_are_told()
    {
        states.ClearPreviousStatesAndSet(State.MainMenu);
        states.ClearPreviousStatesAndSet(State.MainMenu);
        states.CurrentState = State.GameSelect;
        states.ReplaceCurrentState(State.Leaderboard);
        states.GotoPreviousState();
        // MainMenu is the one state left here, so this step back tells nothing: six calls give
        // five notifications.
        states.GotoPreviousState();
        AssertTold(State.MainMenu, State.MainMenu, State.GameSelect, State.Leaderboard, State.MainMenu);

        states.ClearPreviousStatesAndSet(State.Play);
        states.ReplaceStateAtIndex(State.PlayPokerAction, 0);
        states.CurrentState = State.DialogSettings;
        // Index 0 is the bottom of the stack and DialogSettings lies above it, so this replacement
        // goes untold.
        states.ReplaceStateAtIndex(State.PlayQuick, 0);
        states.RemovePreviousState();
        AssertTold(State.Play, State.PlayPokerAction, State.DialogSettings);
        Assert.Equal((1, State.DialogSettings), (states.NumStates, states.CurrentState));
    }

    [Fact]
    public void A_state_does_not_lie_on_itself()
    {
        states.CurrentState = State.None;
        states.CurrentState = State.MainMenu;
        states.CurrentState = State.MainMenu;
        states.CurrentState = State.GameSelect;
        // Replacing GameSelect would put MainMenu on MainMenu; one state remains, with a warning
        // and no notification.
        states.ReplaceCurrentState(State.MainMenu);
        Assert.Equal(1, states.NumStates);
        Assert.Equal(3, TakeLines(LogLevel.Warning).Length);
        AssertTold(State.MainMenu, State.GameSelect);
        Assert.Throws<AssertionFailedException>(() => states.PreviousState);
    }

    [Fact]
    public void Coming_back_from_the_settings_is_no_visit()
    {
        var visits = new List<string>();
        foreach (var state in new[]
        {
            State.MainMenu, State.ShopBuy, State.ShopOpen, State.DialogSettings, State.DialogHandRanks, State.DialogSettings, State.ShopBuy,
            State.DialogBuyGold, State.Play, State.Leaderboard, State.DialogSettings, State.Leaderboard, State.MainMenu, State.Leaderboard,
        })
        {
            // Wipes the last recorded visit, so a state that records none leaves an empty text and
            // is not added.
            AnalyticsManager.Instance.ScreenVisit("");
            states.ClearPreviousStatesAndSet(state);
            if (AnalyticsManager.Instance.HxDEBUG_lastRecordedScreenVisit is { Length: > 0 } visit) visits.Add(visit);
        }

        // The second DialogSettings and the ShopBuy after it add nothing, whereas the return to
        // Leaderboard counts again.
        Assert.Equal(
            ["Shop", "DialogSettings", "DialogHandRanks", "DialogBuyGold", "Leaderboard", "DialogSettings", "Leaderboard", "Leaderboard"], visits);
    }

    private void Hear(Notification note) => told.Add((State)note.data!);

    private void AssertTold(params State[] expected)
    {
        Assert.Equal(expected, told);
        told.Clear();
    }
}
