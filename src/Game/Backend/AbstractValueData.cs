using System.Numerics;

namespace Faceoff.GameCore.Backend;

/// <summary>An amount that the service keeps for the player, such as chips: changed there first, and here once the service has agreed.</summary>
public abstract class AbstractValueData(int value)
{
    internal const string Reason = "Server Update";

    /// <summary>The name of the amount in the account.</summary>
    public abstract string Name { get; }

    /// <summary>The amount that the player sees.</summary>
    public int visualVal { get; set; } = value;

    /// <summary>The amount that the service has confirmed last. Prices are compared with it.</summary>
    public int serverCachedVal { get; set; } = value;

    /// <summary>Changes the amount at the service, and here once the service has agreed.</summary>
    public void TryModifyVisualAndServer(int delta, Action<bool>? onResult = null, string reason = Reason) => ModifyServerValue(delta, isConfirmed =>
    {
        if (isConfirmed) ModifyVisualValue(delta);
        onResult?.Invoke(isConfirmed);
    }, reason);

    /// <summary>Changes the amount at the service only; the player sees it later.</summary>
    public void ModifyServerValue(int delta, Action<bool>? onResult = null, string reason = Reason) => PushToServer(delta, reason, isConfirmed =>
    {
        if (isConfirmed) ForceServerValue(delta);
        onResult?.Invoke(isConfirmed);
    });

    /// <summary>Shows the player a change that the service has already made.</summary>
    /// <param name="delta">The change; negative if there is less.</param>
    /// <param name="from">The place in the world from which the amount flies to the balance; null for none.</param>
    public void ModifyVisualValue(int delta, Vector3? from = null)
    {
        visualVal += delta;
        VisualUpdate(delta, from);
    }

    /// <summary>Counts a change that the service has already booked, but doesn't show it yet.</summary>
    public void ForceServerValue(int delta) => serverCachedVal += delta;

    /// <summary>Counts a change that the service has already booked, and shows it at once.</summary>
    public void Adopt(int delta)
    {
        if (delta == 0) return;
        ForceServerValue(delta);
        ModifyVisualValue(delta);
    }

    /// <summary>Whether the player sees the amount that the service has confirmed.</summary>
    public bool Compare() => visualVal == serverCachedVal;

    /// <summary>
    /// Returns whether the service has the same amount as this game. If not, and <paramref name="fixIfNotSame"/> is true, the service's amount is taken over.
    /// </summary>
    public bool CompareWithServerCachedVal(int serverVal, bool fixIfNotSame)
    {
        if (serverVal == serverCachedVal) return true;
        HxDebug.LogSF(
            "<color=red>Values did not match: Actual Server: {0}, Cached: {1}{2}</color>", serverVal, serverCachedVal,
            fixIfNotSame ? " -- Fixig! ---" : "");
        if (fixIfNotSame) serverCachedVal = serverVal;
        return false;
    }

    /// <summary>
    /// Takes over the service's balance, after the game has counted all changes that it knows of. A difference comes from another machine, and is shown at
    /// once.
    /// </summary>
    public void Settle(int serverVal)
    {
        var elsewhere = serverVal - serverCachedVal;
        if (!CompareWithServerCachedVal(serverVal, fixIfNotSame: true)) ModifyVisualValue(elsewhere);
    }

    /// <summary>Sets the amount, for developers.</summary>
    public void DebugSet(int value)
    {
        ModifyVisualValue(value - visualVal);
        ModifyServerValue(value - serverCachedVal);
    }

    /// <summary>Tells the interface what the player now sees.</summary>
    protected abstract void VisualUpdate(int delta, Vector3? from);

    protected abstract void PushToServer(int delta, string reason, Action<bool> onResult);
}
