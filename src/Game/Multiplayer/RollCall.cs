using System.Collections;
using EventCall = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCall;
using EventCode = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCode;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// Who is there when a hand is paid. Clients hear at different moments that somebody has left, so the master client decides for all: it asks who is there,
/// and names those who play for the pot. Whoever has lost the line is waited for until the service has noticed it, or the player is back.
/// </summary>
internal sealed class RollCall
{
    /// <summary>By then the service has reported all whose line is broken. Whoever is still silent has a game that is stuck.</summary>
    private const float Patience = 12f;

    private readonly HashSet<int> silent = [];

    /// <summary>Whom the master client has named; none as long as it hasn't.</summary>
    private int[]? present;

    private static GameController Game => GameController.Instance;

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    /// <summary>Waits until it is settled who is there. When the master client goes before it has said so, the next one asks again.</summary>
    public IEnumerator Settle()
    {
        for (present = null; present is null;)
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
        if (Room.IsMasterClient) silent.Remove(call.senderid);
        else if (call.isFromMC) Room.RaiseEvent(EventCode.RollCall);
    }

    public void OnSettled(int[] actorIds) => present = actorIds;

    private IEnumerator Ask()
    {
        silent.Clear();
        silent.UnionWith(from player in Game.Table.Skip(1) where player is { IsInHand: true, IsBot: false, hasLeft: false } select player.ActorId);
        if (silent.Count > 0) Room.RaiseEvent(EventCode.RollCall);
        for (var patience = Patience; silent.Count > 0 && patience > 0f; patience -= World.Current.Clock.Delta)
        {
            yield return null;
            silent.RemoveWhere(Room.HasLeft);
        }

        if (!Room.IsMasterClient) yield break;
        // A tournament keeps the place of somebody who has dropped out, and there is nothing left to decide.
        present = [.. from player in Game.Table where player.IsInHand && (player.IsAway || !player.hasLeft) select player.ActorId];
        Room.RaiseEvent(EventCode.RollCalled, present);
    }
}
