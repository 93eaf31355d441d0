using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>The table's link to the room where the other players are.</summary>
public sealed partial class MultiplayerManager : HxInstanceMB<MultiplayerManager>
{
    /// <summary>Own moves that the master client has still to approve.</summary>
    private readonly List<string> actionsWaitingForApproval = [];

    /// <summary>The room service; none at a table without a room.</summary>
    public RoomClient? Client { get; set; }

    /// <summary>False at the table of a tutorial.</summary>
    public bool IsPlayingMultiplayer { get; set; }

    /// <summary>Whether this client has the last word on the table.</summary>
    public bool IsMasterClient => Client?.IsMasterClient ?? false;

    /// <summary>How the master client has set the table up; none before it has.</summary>
    public IReadOnlyDictionary<string, object?>? InitialTableSetup =>
        Client?.Room?.Properties.GetValueOrDefault("InitialTableSetup") as IReadOnlyDictionary<string, object?>;

    public RoomPlayer? PlayerWithActorId(int actorId) => Client?.Room?.PlayerWithActorNumber(actorId);

    /// <summary>Tells the others of a move: the master client as a fact, anybody else as a question to the master client.</summary>
    public void SendPlayerAction(string action)
    {
        if (IsMasterClient)
        {
            using var content = new MemoryStream();
            using var writer = new BinaryWriter(content);
            writer.Write(GameController.Instance.CurrentPlayer!.ActorId);
            writer.Write(action);
            Client!.RaiseEvent((byte)EventCode.ApprovedPlayerAction, content.ToArray());
            return;
        }

        actionsWaitingForApproval.Add(action);
        Client!.RaiseEvent((byte)EventCode.ValidatePlayerAction, action);
    }

    /// <summary>Goes on, in a later frame, as soon as a move is not or no longer waiting for approval. The hand's end is the end of that.</summary>
    public void WaitForApprovalOfAction(string action, Action onComplete) =>
        MyTween.WaitUntil(GameController.Instance, () => !actionsWaitingForApproval.Contains(action), onComplete);
}
