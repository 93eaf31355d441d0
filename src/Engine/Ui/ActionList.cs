namespace Faceoff.Engine.Ui;

/// <summary>Calls the actions that were registered with a widget.</summary>
internal static class ActionList
{
    /// <summary>Calls all actions that are in the list now, even if they change it. If one fails, the others are called all the same.</summary>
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
