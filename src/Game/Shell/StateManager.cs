using System.Text;

namespace Faceoff.GameCore.Shell;

/// <summary>
/// The history of open screens: a stack of states, such as the main menu, and a dialog over it. Screens push their state when they open, and remove it when
/// they close. Every change of the top state is posted as <see cref="NotificationType.StateChange"/>.
/// </summary>
public sealed partial class StateManager : HxInstanceMB<StateManager>
{
    private readonly List<Entry> stateHistory = [];

    /// <summary>The state of the open screen, on top of the stack of states. A new value is pushed onto the stack.</summary>
    public State CurrentState
    {
        get => StateAtIndex(NumStates - 1);
        set => Push(value, null);
    }

    /// <summary>The state of the screen below the open one.</summary>
    public State PreviousState => StateAtIndex(NumStates - 2);

    public int NumStates => stateHistory.Count;

    /// <param name="index">The index in the history of open screens; 0 is the bottom.</param>
    public State StateAtIndex(int index)
    {
        HxDebug.Assert(index >= 0 && index < NumStates, "StateAtIndex: index doesn't exist");
        return stateHistory[index].State;
    }

    public void ClearPreviousStatesAndSet(State state)
    {
        stateHistory.Clear();
        CurrentState = state;
    }

    public void GotoPreviousState()
    {
        if (NumStates <= 1)
        {
            HxDebug.Log("Can't go to previous state!");
            return;
        }

        stateHistory.RemoveAt(NumStates - 1);
        TellChange();
    }

    public void ReplaceCurrentState(State state)
    {
        if (NumStates == 0)
        {
            HxDebug.Log("ReplaceCurrentState: Can't replace current state!");
            return;
        }

        if (state == CurrentState)
        {
            HxDebug.Log("ReplaceCurrentState: new state is exactly the same!");
            return;
        }

        var holder = stateHistory[^1].Holder;
        stateHistory.RemoveAt(NumStates - 1);
        Push(state, holder);
    }

    /// <summary>Removes the screen below the open one from the history of screens.</summary>
    public void RemovePreviousState()
    {
        if (NumStates < 2) HxDebug.Log("Can't remove previous state!");
        else stateHistory.RemoveAt(NumStates - 2);
    }

    /// <summary>Replaces any state in the history of open screens. Only a change of the top state is notified.</summary>
    public void ReplaceStateAtIndex(State state, int index)
    {
        HxDebug.Assert(index >= 0, "StateManager::ReplaceStateAtIndex - index must be a positive integer");
        HxDebug.Assert(index < NumStates, "StateManager::ReplaceStateAtIndex - index not in range");
        if (index == NumStates - 1) ReplaceCurrentState(state);
        else stateHistory[index] = stateHistory[index] with { State = state };
    }

    /// <summary>Inserts a screen's state into the history of screens, below the one at this index.</summary>
    public void AddStateAtIndex(State state, int index)
    {
        HxDebug.Assert(index >= 0, "StateManager::AddStateAtIndex - index must be a positive integer");
        HxDebug.Assert(index < NumStates, "StateManager::AddStateAtIndex - index not in range");
        stateHistory.Insert(index, new(state, null));
    }

    /// <summary>Pushes a screen's state. Pass a dialog as <paramref name="holder"/>, so that <see cref="Release"/> finds the dialog's state.</summary>
    internal void Push(State state, Dialog? holder)
    {
        if (state == State.None)
        {
            HxDebug.LogWarning("Statemanager: can't change state to 'none'");
            return;
        }

        if (NumStates > 0 && state == CurrentState)
        {
            HxDebug.LogWarningSF("Statemanager: state is already '{0}'", state);
            return;
        }

        stateHistory.Add(new(state, holder));
        TellChange();
    }

    /// <summary>Removes a dialog's entry from the history of open screens, unless it is at the bottom or was already removed.</summary>
    internal void Release(Dialog holder)
    {
        var index = PlaceOf(holder);
        if (index <= 0) return;
        if (index == NumStates - 1) GotoPreviousState();
        else stateHistory.RemoveAt(index);
    }

    internal bool HasPlace(Dialog holder) => PlaceOf(holder) >= 0;

    protected override void OnCreate()
    {
        base.OnCreate();
        if (IsAlive) OnScreenDebugLog.AddDebugGlobalCallback(Describe, this);
    }

    private int PlaceOf(Dialog holder)
    {
        var index = stateHistory.FindLastIndex(entry => entry.Holder == holder);
        // When the main menu resets the history, an open dialog's entry loses its Holder: find the entry by its state.
        return index >= 0 ? index : stateHistory.FindLastIndex(entry => entry.Holder is null && entry.State == holder.CurrentState);
    }

    private void TellChange()
    {
        NotificationCenter.Post(NotificationType.StateChange, CurrentState);
        RecordVisit();
    }

    private void Describe(StringBuilder text)
    {
        text.AppendLine("STATE MANAGER:");
        for (var i = NumStates - 1; i >= 0; i--) text.Append(i).Append(": ").Append(stateHistory[i].State).AppendLine();
        text.Append("lastStateSentToAnalytics: ").Append(lastStateSentToAnalytics).AppendLine().AppendLine();
    }

    private readonly record struct Entry(State State, Dialog? Holder);
}
