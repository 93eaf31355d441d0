using System.Numerics;

namespace Faceoff.GameCore.Backend;

/// <summary>An amount that the server keeps for the player, such as chips: changed there first, and here once the server has agreed.</summary>
public abstract class AbstractValueData(int value)
{
    internal const string Reason = "Server Update";

    /// <summary>What the server calls it.</summary>
    public abstract string Name { get; }

    /// <summary>What the player sees.</summary>
    public int visualVal { get; set; } = value;

    /// <summary>What the server has confirmed last. Prices are compared with this.</summary>
    public int serverCachedVal { get; set; } = value;

    /// <summary>Changes the amount at the server, and here once the server has agreed.</summary>
    public void TryModifyVisualAndServer(int delta, Action<bool>? onResult = null, string reason = Reason) => ModifyServerValue(delta, isConfirmed =>
    {
        if (isConfirmed) ModifyVisualValue(delta);
        onResult?.Invoke(isConfirmed);
    }, reason);

    /// <summary>Changes the amount at the server only; the player sees it later.</summary>
    public void ModifyServerValue(int delta, Action<bool>? onResult = null, string reason = Reason) => PushToServer(delta, reason, isConfirmed =>
    {
        if (isConfirmed) ForceServerValue(delta);
        onResult?.Invoke(isConfirmed);
    });

    /// <summary>Shows the player a change that the server has already made.</summary>
    /// <param name="delta">How much there is more.</param>
    /// <param name="from">Where it comes from, in the world.</param>
    public void ModifyVisualValue(int delta, Vector3? from = null)
    {
        visualVal += delta;
        VisualUpdate(delta, from);
    }

    /// <summary>Takes in a change that came with the server's answer to something else.</summary>
    public void ForceServerValue(int delta) => serverCachedVal += delta;

    /// <summary>Takes in such a change and shows it at once.</summary>
    public void Adopt(int delta)
    {
        if (delta == 0) return;
        ForceServerValue(delta);
        ModifyVisualValue(delta);
    }

    /// <summary>Whether the player sees all there is.</summary>
    public bool Compare() => visualVal == serverCachedVal;

    /// <summary>Compares what the server has told with what was expected, and believes the server if asked to.</summary>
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
    /// Believes the server's balance, when the game has counted all that it knows of: what is still different has happened elsewhere, and shows at once.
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
