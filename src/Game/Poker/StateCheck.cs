namespace Holdem;

/// <summary>Compares this client's table with the master client's, value by value, and reports the first that differs.</summary>
internal static class StateCheck
{
    /// <param name="message">The log message: {0} is the local value, {1} the remote one.</param>
    public static bool Same<T>(T local, T remote, string message)
    {
        if (EqualityComparer<T>.Default.Equals(local, remote)) return true;
        HxDebug.LogErrorSF(message, local, remote);
        return false;
    }

    /// <summary>Compares two lists of the same length.</summary>
    /// <param name="message">The log message: {0} is the local value, {1} the remote one, {2} the index.</param>
    public static bool SameItems<T>(T[] local, T[] remote, string message, Func<T, T, bool>? areSame = null)
    {
        for (var i = 0; i < local.Length; i++)
        {
            if (areSame?.Invoke(local[i], remote[i]) ?? EqualityComparer<T>.Default.Equals(local[i], remote[i])) continue;
            HxDebug.LogErrorSF(message, local[i], remote[i], i);
            return false;
        }

        return true;
    }

    /// <summary>If a part of the table differs from the master client's, logs which.</summary>
    public static bool Within(bool isSame, string message)
    {
        if (!isSame) HxDebug.LogError(message);
        return isSame;
    }
}
