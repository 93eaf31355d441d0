namespace Faceoff.GameCore.Backend;

/// <summary>An amount that the server keeps for the player, such as chips.</summary>
public abstract class AbstractValueData
{
    /// <summary>Changes the amount at the server, and here once the server has agreed.</summary>
    public abstract void TryModifyVisualAndServer(int delta, Action<bool>? onResult = null);
}
