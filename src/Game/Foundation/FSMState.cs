namespace Faceoff.GameCore.Foundation;

/// <summary>One state of an <see cref="FSMSystem{T1,T2}"/>: where each transition leads from here, and what happens on the way.</summary>
/// <typeparam name="T1">The enumeration of the transitions; its value 0 means none.</typeparam>
/// <typeparam name="T2">The enumeration of the states; its value 0 means none.</typeparam>
public sealed class FSMState<T1, T2>(T2 stateID)
    where T1 : struct, Enum
    where T2 : struct, Enum
{
    private readonly Dictionary<T1, T2> map = [];

    public T2 ID { get; } = stateID;

    public Action? DoBeforeEntering { get; set; }

    public Action? DoBeforeLeaving { get; set; }

    /// <summary>Called at each update of the state machine while it is in this state.</summary>
    public Action? Update { get; set; }

    public void AddTransition(T1 transition, T2 target)
    {
        if (IsNone(transition)) HxDebug.LogError("FSMState ERROR: NullTransition is not allowed for a real transition");
        else if (IsNone(target)) HxDebug.LogError("FSMState ERROR: NullStateID is not allowed for a real ID");
        else if (!map.TryAdd(transition, target))
        {
            HxDebug.LogError($"FSMState ERROR: State {ID} already has transition {transition}Impossible to assign to another state");
        }
    }

    public void DeleteTransition(T1 transition)
    {
        if (IsNone(transition)) HxDebug.LogError("FSMState ERROR: NullTransition is not allowed");
        else if (!map.Remove(transition))
        {
            HxDebug.LogError($"FSMState ERROR: Transition {transition} passed to {ID} was not on the state's transition list");
        }
    }

    /// <summary>Returns the state to which a transition leads; 0 if the transition doesn't start in this state.</summary>
    public T2 GetOutputState(T1 transition) => map.GetValueOrDefault(transition);

    internal static bool IsNone<T>(T value)
        where T : struct, Enum => EqualityComparer<T>.Default.Equals(value, default);
}
