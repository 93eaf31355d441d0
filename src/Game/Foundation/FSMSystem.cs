namespace Faceoff.GameCore.Foundation;

/// <summary>A state machine, for example for joining a room. Its state changes when <see cref="PerformTransition"/> is called.</summary>
/// <typeparam name="T1">The enumeration of the transitions; its value 0 means none.</typeparam>
/// <typeparam name="T2">The enumeration of the states; its value 0 means none.</typeparam>
public sealed class FSMSystem<T1, T2>
    where T1 : struct, Enum
    where T2 : struct, Enum
{
    private readonly List<FSMState<T1, T2>> states = [];
    private readonly string fsmName;
    private readonly Action<T2>? onChangedState;

    public FSMSystem(string fsmName, Action<T2>? onChangedState = null)
    {
        this.fsmName = fsmName;
        this.onChangedState = onChangedState;
        HxDebug.Log("FSM initialised: " + fsmName);
    }

    /// <summary>Whether the state machine logs each of its transitions.</summary>
    public bool isDebug { get; set; }

    public T2 PreviousStateID { get; private set; }

    public T2 CurrentStateID { get; private set; }

    /// <summary>The current state; null before the first state is added.</summary>
    public FSMState<T1, T2>? CurrentState { get; private set; }

    /// <summary>Adds a state; the first one is entered at once.</summary>
    public void AddState(FSMState<T1, T2>? state)
    {
        if (state is null)
        {
            LogError("Null reference is not allowed");
            return;
        }

        if (Find(state.ID) is not null)
        {
            LogError($"Impossible to add state {state.ID} because state has already been added");
            return;
        }

        states.Add(state);
        if (states.Count > 1) return;
        CurrentState = state;
        CurrentStateID = state.ID;
        state.DoBeforeEntering?.Invoke();
    }

    public void DeleteState(T2 id)
    {
        if (FSMState<T1, T2>.IsNone(id)) LogError("NullStateID is not allowed for a real state");
        else if (Find(id) is { } state) states.Remove(state);
        else LogError($"Impossible to delete state {id}. It was not on the list of states");
    }

    public void PerformTransition(T1 transition)
    {
        if (isDebug) HxDebug.Log($"{fsmName} transiting from state {CurrentStateID} using transition {transition}");
        if (FSMState<T1, T2>.IsNone(transition))
        {
            LogError("NullTransition is not allowed for a real transition");
            return;
        }

        var target = CurrentState!.GetOutputState(transition);
        if (FSMState<T1, T2>.IsNone(target))
        {
            LogError($"State {CurrentStateID} does not have a target state  for transition {transition}");
            return;
        }

        PreviousStateID = CurrentStateID;
        CurrentStateID = target;
        if (isDebug) HxDebug.Log($"{fsmName} new state is {target}");
        if (Find(target) is { } state) Enter(state);
        else LogError($"State {target} does not exist. Did you actually add it to the FSM?");
    }

    public void Update() => CurrentState!.Update?.Invoke();

    private void Enter(FSMState<T1, T2> state)
    {
        CurrentState!.DoBeforeLeaving?.Invoke();
        CurrentState = state;
        onChangedState?.Invoke(CurrentStateID);
        state.DoBeforeEntering?.Invoke();
    }

    private FSMState<T1, T2>? Find(T2 id)
    {
        foreach (var state in states)
        {
            if (EqualityComparer<T2>.Default.Equals(state.ID, id)) return state;
        }

        return null;
    }

    private void LogError(string message) => HxDebug.LogError($"{fsmName}: FSM ERROR: {message}");
}
