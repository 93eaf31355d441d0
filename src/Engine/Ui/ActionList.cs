namespace Faceoff.Engine.Ui;

/// <summary>Calls what has been registered with a widget.</summary>
internal static class ActionList
{
    /// <summary>Calls those that are registered now, whatever they do to the list. One that fails doesn't keep the others from theirs.</summary>
    public static void CallAll(this List<Action> actions)
    {
        if (actions.Count == 0) return;
        if (actions.Count == 1)
        {
            Call(actions[0]);
            return;
        }

        foreach (var action in actions.ToArray()) Call(action);
    }

    private static void Call(Action action)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            Log.Exception(exception, action.Target);
        }
    }
}
