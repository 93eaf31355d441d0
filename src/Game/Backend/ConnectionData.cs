namespace Faceoff.GameCore.Backend;

/// <summary>How the player came to the table.</summary>
public sealed partial class ConnectionData
{
    /// <summary>Back in the last room, without its table state yet.</summary>
    public bool isQuickJoiner { get; set; }
}
