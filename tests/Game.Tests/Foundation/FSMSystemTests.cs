/*
 * Checks the order in which a state machine calls its states, and what it does when it is used
 * wrongly. Both states write each call into one shared list, and the machine's own callback writes
 * there too, so a single comparison shows the whole sequence. Each test builds its machine with
 * Machine(), which links the states and adds the lobby first.
 */
namespace Faceoff.GameCore.Tests.Foundation;

public class FSMSystemTests : GameRun
{
    private readonly List<string> heard = [];
    private readonly FSMState<Step, Place> lobby = new(Place.Lobby);
    private readonly FSMState<Step, Place> room = new(Place.Room);

    public FSMSystemTests()
    {
        foreach (var state in new[] { lobby, room })
        {
            state.DoBeforeEntering = () => heard.Add("into " + state.ID);
            state.DoBeforeLeaving = () => heard.Add("out of " + state.ID);
            state.Update = () => heard.Add("in " + state.ID);
        }
    }

    /// <summary>
    /// None is the null transition, which the machine refuses.
    /// </summary>
    private enum Step
    {
        None,
        Join,
        Leave,
        Get_lost,
    }

    /// <summary>
    /// Nowhere is never added to the machine, so it serves as the unknown state.
    /// </summary>
    private enum Place
    {
        None,
        Lobby,
        Room,
        Nowhere,
    }

    [Fact]
    public void Moves_along_its_transitions()
    {
        var machine = Machine();
        machine.PerformTransition(Step.Join);
        machine.Update();
        // The lobby is entered as soon as it is added, without a "now" line. On a move the
        // callback comes after the old state is left and before the new one is entered.
        Assert.Equal(["into Lobby", "out of Lobby", "now Room", "into Room", "in Room"], heard);
        Assert.Equal((Place.Lobby, Place.Room, room), (machine.PreviousStateID, machine.CurrentStateID, machine.CurrentState));
    }

    [Fact]
    public void Wrong_use_is_logged_and_changes_nothing()
    {
        var machine = Machine();
        machine.AddState(null);
        machine.AddState(new FSMState<Step, Place>(Place.Room));
        machine.DeleteState(Place.Nowhere);
        machine.PerformTransition(Step.None);
        machine.PerformTransition(Step.Leave);
        lobby.AddTransition(Step.Join, Place.Nowhere);
        lobby.DeleteTransition(Step.Leave);
        // The first five messages come from the machine and carry its name M, the last two from
        // the state itself.
        Assert.Equal(
            [
                "M: FSM ERROR: Null reference is not allowed",
                "M: FSM ERROR: Impossible to add state Room because state has already been added",
                "M: FSM ERROR: Impossible to delete state Nowhere. It was not on the list of states",
                "M: FSM ERROR: NullTransition is not allowed for a real transition",
                "M: FSM ERROR: State Lobby does not have a target state  for transition Leave",
                "FSMState ERROR: State Lobby already has transition JoinImpossible to assign to another state",
                "FSMState ERROR: Transition Leave passed to Lobby was not on the state's transition list",
            ],
            TakeLines(LogLevel.Error));
        Assert.Equal(["into Lobby"], heard);
        // The second target for Join was refused, so the first one stands.
        Assert.Equal(Place.Room, lobby.GetOutputState(Step.Join));

        machine.PerformTransition(Step.Get_lost);
        // The seven earlier errors were taken from the log above, so this counts only the new one.
        Assert.Single(TakeLines(LogLevel.Error));
        // The target is linked but was never added: the machine's ID moves on to Nowhere, while
        // its state object is still the lobby.
        Assert.Equal((Place.Nowhere, lobby), (machine.CurrentStateID, machine.CurrentState));
    }

    /// <summary>
    /// The first state added becomes the current one, so the order of the two AddState calls
    /// matters.
    /// </summary>
    private FSMSystem<Step, Place> Machine()
    {
        var machine = new FSMSystem<Step, Place>("M", state => heard.Add("now " + state));
        lobby.AddTransition(Step.Join, Place.Room);
        lobby.AddTransition(Step.Get_lost, Place.Nowhere);
        machine.AddState(lobby);
        machine.AddState(room);
        return machine;
    }
}
