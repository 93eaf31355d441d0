using System.Numerics;

namespace Faceoff.GameCore.Backend;

/// <summary>A balance in the player's account: chips or gold. The service changes it first; the game follows when the service has agreed.</summary>
public abstract class AbstractValueData(int value)
{
    internal const string Reason = "Server Update";

    /// <summary>The name of the balance in the account: "chips" or "gold".</summary>
    public abstract string Name { get; }

    /// <summary>The balance that the player sees.</summary>
    public int visualVal { get; set; } = value;

    /// <summary>The balance that the service has confirmed last. It decides what the player can pay for.</summary>
    public int serverCachedVal { get; set; } = value;

    /// <summary>Asks the service to change the balance, and shows the change when the service has agreed.</summary>
    public void TryModifyVisualAndServer(int delta, Action<bool>? onResult = null, string reason = Reason) => ModifyServerValue(delta, isConfirmed =>
    {
        if (isConfirmed) ModifyVisualValue(delta);
        onResult?.Invoke(isConfirmed);
    }, reason);

    /// <summary>Asks the service to change the balance, without showing the change yet.</summary>
    public void ModifyServerValue(int delta, Action<bool>? onResult = null, string reason = Reason) => PushToServer(delta, reason, isConfirmed =>
    {
        if (isConfirmed) ForceServerValue(delta);
        onResult?.Invoke(isConfirmed);
    });

    /// <summary>Shows the player a change of the balance that the service has already made.</summary>
    /// <param name="delta">The change; negative if the balance gets smaller.</param>
    /// <param name="from">The point in the world from which the chips or gold fly; null for none.</param>
    public void ModifyVisualValue(int delta, Vector3? from = null)
    {
        visualVal += delta;
        VisualUpdate(delta, from);
    }

    /// <summary>Updates the confirmed balance after the service has booked a change, without showing the change yet.</summary>
    public void ForceServerValue(int delta) => serverCachedVal += delta;

    /// <summary>Takes over a change that the service has already made to the balance, and shows it at once.</summary>
    public void Adopt(int delta)
    {
        if (delta == 0) return;
        ForceServerValue(delta);
        ModifyVisualValue(delta);
    }

    /// <summary>Whether the player sees the confirmed balance.</summary>
    public bool Compare() => visualVal == serverCachedVal;

    /// <summary>Compares the balance with the service's, and takes over the latter if <paramref name="fixIfNotSame"/> is true.</summary>
    public bool CompareWithServerCachedVal(int serverVal, bool fixIfNotSame)
    {
        if (serverVal == serverCachedVal) return true;
        HxDebug.LogSF(
            "<color=red>Values did not match: Actual Server: {0}, Cached: {1}{2}</color>", serverVal, serverCachedVal,
            fixIfNotSame ? " -- Fixig! ---" : "");
        if (fixIfNotSame) serverCachedVal = serverVal;
        return false;
    }

    /// <summary>Takes over the balance that the service has sent, and shows the change at once.</summary>
    public void Settle(int serverVal)
    {
        var elsewhere = serverVal - serverCachedVal;
        if (!CompareWithServerCachedVal(serverVal, fixIfNotSame: true)) ModifyVisualValue(elsewhere);
    }

    /// <summary>Sets the balance, for developers.</summary>
    public void DebugSet(int value)
    {
        ModifyVisualValue(value - visualVal);
        ModifyServerValue(value - serverCachedVal);
    }

    /// <summary>Shows a change of the balance on the screen.</summary>
    protected abstract void VisualUpdate(int delta, Vector3? from);

    protected abstract void PushToServer(int delta, string reason, Action<bool> onResult);
}
