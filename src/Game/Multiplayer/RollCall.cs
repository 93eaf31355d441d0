using System.Collections;
using EventCall = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCall;
using EventCode = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCode;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// Who is there when a hand is paid. Clients hear at different moments that somebody has left, so the master client decides for all: it asks who is there,
/// and names those who play for the pot. Whoever has lost the line is waited for until the service has noticed it, or the player is back. At a cash table
/// an answer is enough: whoever goes after it takes along what the others then pay the empty seat. Each hand has its own.
/// </summary>
internal sealed class RollCall
{
    /// <summary>Everybody hears the answers: when the master client goes, the next one knows them. Its own question comes back to it.</summary>
    private readonly HashSet<int> answered = [];

    /// <summary>Whom the master client has named; none as long as it hasn't.</summary>
    private int[]? present;

    /// <summary>It is known who plays for the pot, whoever goes from now on.</summary>
    public bool IsSettled => present is not null;

    /// <summary>The local player has told the others that they can count on him or her.</summary>
    public bool HasAnswered { get; private set; }

    private static GameController Game => GameController.Instance;

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    /// <summary>Somebody who plays for the pot hasn't answered. Who hears nothing at all may have lost the line, and can't say whose the pot is.</summary>
    private bool IsIncomplete
    {
        get
        {
            var others = Game.Table.Skip(1).Where(static player => player is { IsBot: false, hasLeft: false }).ToArray();
            return Array.Exists(others, player => player.IsInHand && !answered.Contains(player.ActorId)) || (others.Length > 0 && answered.Count == 0);
        }
    }

    /// <summary>Waits until it is settled who is there. When the master client goes before it has said so, the next one asks again.</summary>
    public IEnumerator Settle()
    {
        while (!IsSettled)
        {
            if (Room.IsMasterClient) yield return Ask();
            else yield return null;
        }
    }

    /// <summary>Whether somebody plays for the pot. The service has told everybody of whoever is gone: nobody else can be left out.</summary>
    public bool IsPresent(Player player) => present!.Contains(player.ActorId) || !player.hasLeft;

    /// <summary>The master client's question, or an answer to it. However far this client's hand is, the answer goes out at once.</summary>
    public void OnCall(EventCall call)
    {
        if (!call.isFromMC || call.senderid == Room.LocalActorId)
        {
            answered.Add(call.senderid);
        }
        else
        {
            Room.Declare(EventCode.RollCall);
            HasAnswered = true;
        }
    }

    public void OnSettled(int[] actorIds) => present = actorIds;

    private IEnumerator Ask()
    {
        if (IsIncomplete) Room.Declare(EventCode.RollCall);
        for (var patience = MultiplayerManager.PatienceWithTheSilent; IsIncomplete && patience > 0f; patience -= World.Current.Clock.Delta) yield return null;
        if (!Room.IsMasterClient) yield break;
        present = [.. from player in Game.Table where player.IsInHand && IsCountedOn(player) select player.ActorId];
        Room.Declare(EventCode.RollCalled, present);
    }

    /// <summary>A tournament keeps the place of somebody who has dropped out, with all the chips; who leaves one by the door takes none along.</summary>
    private bool IsCountedOn(Player player) =>
        !player.hasLeft || player.IsAway || (Game.CurrentTableType == TableType.CashGame && answered.Contains(player.ActorId));
}
