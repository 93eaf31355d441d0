using System.Collections;
using Faceoff.Utils.EnumHelpers;
using EventCall = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCall;
using EventCode = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCode;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// Who is there when a hand is paid. Clients hear at different moments that somebody has left, so the master client decides for all: it asks who is there,
/// and names those who play for the pot. Whoever has lost the line is waited for until the service has noticed it, or the player is back. At a cash table
/// an answer is enough: whoever goes after it takes along what the others then pay the empty seat. Each hand has its own.
/// </summary>
/// <param name="paidBefore">How many hands the table had paid when this one began.</param>
internal sealed class RollCall(int paidBefore = 0)
{
    /// <summary>Everybody hears the answers: when the master client goes, the next one knows them. Its own question comes back to it.</summary>
    private readonly HashSet<int> answered = [];

    /// <summary>Whom the master client has named, whoever had the last turn first; none as long as it hasn't.</summary>
    private int[]? present;

    /// <summary>It is known who plays for the pot, whoever goes from now on.</summary>
    public bool IsSettled => present is not null;

    /// <summary>How many hands the table has paid, as far as this client has come.</summary>
    public int HandsPaid => paidBefore + (IsSettled ? 1 : 0);

    /// <summary>Who has the pot if nobody is there any more who plays for it: whoever is there and had the last turn.</summary>
    public Player Heir => Game.Table.Where(static player => player is { IsPlaying: true, isBusted: false })
        .MinBy(player => Array.IndexOf(present ?? [], player.ActorId) is >= 0 and var place ? place : int.MaxValue)!;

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
        // Whoever has gone on with a table that all had lost knows it already. Those who were back later have heard nothing of it.
        if (IsSettled && Room.IsMasterClient) Room.Say(EventCode.RollCalled, present);
        while (!IsSettled)
        {
            if (Room.IsMasterClient) yield return Ask();
            else yield return null;
        }
    }

    /// <summary>Whether somebody plays for the pot. The service has told everybody of whoever is gone: nobody else can be left out.</summary>
    public bool IsPresent(Player player) => present?.Contains(player.ActorId) != false || !player.hasLeft;

    /// <summary>All others have folded, and the player has said to be there: bet and pot are his or hers, also if gone since.</summary>
    public bool IsWonBy(Player player) => player.IsInHand && Game.Table.EveryoneElseFolded() && IsCountedOn(player);

    /// <summary>Whoever sees that all others have folded answers before anybody asks, or could still lose the pot to one of them by losing the line.</summary>
    public void AnswerIfWon()
    {
        if (!HasAnswered && Game is { IsHandUnderWay: true, LocalPlayer.IsInHand: true, CurrentTableType: TableType.CashGame } && Game.Table.EveryoneElseFolded()) Answer();
    }

    /// <summary>The master client's question, or an answer to it. However far this client's hand is, the answer goes out at once.</summary>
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
        // Not before: whatever is kept until then is of a hand that may still be called off.
        present = named;
        Room.AddToRoomProperties(EnumSub.room.HandsPaid, HandsPaid);
    }

    /// <summary>A tournament keeps the place of somebody who has dropped out, with all the chips; who leaves one by the door takes none along.</summary>
    private bool IsCountedOn(Player player) =>
        !player.hasLeft || player.IsAway || (player.IsInHand && Game.CurrentTableType == TableType.CashGame && answered.Contains(player.ActorId));
}
