using System.Collections;
using Faceoff.Utils.EnumHelpers;
using EventCall = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCall;
using EventCode = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCode;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// The roll call: decides before a hand is paid which players can win the pot. Clients learn at different moments that a player has left, so the master client
/// decides for all: it asks who is there, and names the players who answer. At a cash table a player who leaves after answering still gets what he or she
/// wins. Each hand has a new object of this class.
/// </summary>
/// <param name="paidBefore">The number of earlier hands whose pot was paid at this table.</param>
internal sealed class RollCall(int paidBefore = 0)
{
    /// <summary>
    /// The actor ids of the players who have answered the roll call, and of the master client that asked. All clients note them, as each may become master
    /// client.
    /// </summary>
    private readonly HashSet<int> answered = [];

    /// <summary>The actor ids of the players who can win the pot, in reverse order of turns; null until the master client has named them.</summary>
    private int[]? present;

    /// <summary>Whether it is settled who can win the pot. It stays so even if players leave.</summary>
    public bool IsSettled => present is not null;

    /// <summary>The number of hands whose pot is paid at this table, as far as this client knows.</summary>
    public int HandsPaid => paidBefore + (IsSettled ? 1 : 0);

    /// <summary>The player who gets the pot if nobody is left in the hand. This is the folded player at the table who had the last turn.</summary>
    public Player Heir => Game.Table.Where(static player => player is { IsPlaying: true, isBusted: false })
        .MinBy(player => Array.IndexOf(present ?? [], player.ActorId) is >= 0 and var place ? place : int.MaxValue)!;

    /// <summary>Whether the local player has answered the roll call.</summary>
    public bool HasAnswered { get; private set; }

    private static GameController Game => GameController.Instance;

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    /// <summary>
    /// Whether the master client lacks an answer to its roll call, or even the echo of its question. Without the echo it may be disconnected, and must not
    /// decide who can win the pot.
    /// </summary>
    private bool IsIncomplete
    {
        get
        {
            var others = Game.Table.Skip(1).Where(static player => player is { IsBot: false, hasLeft: false }).ToArray();
            return Array.Exists(others, player => player.IsInHand && !answered.Contains(player.ActorId)) || (others.Length > 0 && answered.Count == 0);
        }
    }

    /// <summary>
    /// Waits until the master client has named the players who can win the pot. If it leaves before that, the new one asks again who is there.
    /// </summary>
    public IEnumerator Settle()
    {
        // If this client has resumed the table after all players were disconnected, the roll call may already be settled: send the result to the others.
        if (IsSettled && Room.IsMasterClient) Room.Say(EventCode.RollCalled, present);
        while (!IsSettled)
        {
            if (Room.IsMasterClient) yield return Ask();
            else yield return null;
        }
    }

    /// <summary>
    /// Whether a player can win the pot. Only players whom the service has reported as gone can be excluded, whatever the master client says.
    /// </summary>
    public bool IsPresent(Player player) => present?.Contains(player.ActorId) != false || !player.hasLeft;

    /// <summary>Whether a player has won the pot because all others have folded.</summary>
    public bool IsWonBy(Player player) => player.IsInHand && Game.Table.EveryoneElseFolded() && IsCountedOn(player);

    /// <summary>
    /// Reports that the local player is present as soon as all opponents have folded. After that, a disconnect doesn't cost the player the pot.
    /// </summary>
    public void AnswerIfWon()
    {
        if (!HasAnswered && Game is { IsHandUnderWay: true, LocalPlayer.IsInHand: true, CurrentTableType: TableType.CashGame } && Game.Table.EveryoneElseFolded()) Answer();
    }

    /// <summary>Handles the master client's roll call, or another player's answer. This client answers at once, even if its hand is not over yet.</summary>
    public void OnCall(EventCall call)
    {
        answered.Add(call.senderid);
        if (call.isFromMC && call.senderid != Room.LocalActorId) Answer();
    }

    public void OnSettled(int[] actorIds) => present = actorIds;

    private void Answer()
    {
        Room.Declare(EventCode.RollCall);
        HasAnswered = true;
    }

    private IEnumerator Ask()
    {
        if (IsIncomplete) Answer();
        for (var patience = MultiplayerManager.PatienceWithTheSilent; IsIncomplete && patience > 0f; patience -= World.Current.Clock.Delta) yield return null;
        if (!Room.IsMasterClient) yield break;
        int[] named = [.. from player in Game.Table.GetPlayersOrderedStartingFrom(Game.Table.CurrentSeatIndex + 1).Reverse<Player>() where IsCountedOn(player) select player.ActorId];
        Room.Declare(EventCode.RollCalled, named);
        // Set `present` only after `Declare`: otherwise, `Declare` would store the player's chips as if this hand were already paid.
        present = named;
        Room.AddToRoomProperties(EnumSub.room.HandsPaid, HandsPaid);
    }

    /// <summary>Whether a player can win the pot. At a cash table, even a leaver can win it after answering the roll call.</summary>
    private bool IsCountedOn(Player player) =>
        !player.hasLeft || player.IsAway || (player.IsInHand && Game.CurrentTableType == TableType.CashGame && answered.Contains(player.ActorId));
}
