using System.Collections;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>Gathers the players of a new room, on its master client: waits for them, closes the room, and asks all members for their heroes.</summary>
internal sealed class Gathering
{
    private const float TimeForStragglers = 1f;

    private Routine? waitForPlayers;

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    /// <summary>Begins to wait for players. Called when the room is opened, and again by a new master client if there is no table yet.</summary>
    /// <param name="secondsToWait">How long to wait for players; null for the usual time.</param>
    public void JustCreatedRoomByMC(float? secondsToWait = null)
    {
        Room.playersRoomConectionManager.InitFSM();
        Room.AddToRoomProperties(EnumSub.room.IsWaitingForPlayers, true);
        var client = Room.Client!;
        var others = client.Room!.Players.Where(static player => player.ActorNumber != Room.LocalActorId && !player.IsInactive);
        Room.ActorIdWithHeroSelectionOrderedListByMC =
            [.. others.Prepend(client.LocalPlayer).Select(static player => new ActorIdWithHeroSelection(player.ActorNumber, (byte)Hero.UNKNOWN, false))];
        waitForPlayers?.Stop();
        waitForPlayers = Room.StartRoutine(WaitBeforeStartingHeroSelectionByMCCoroutine(secondsToWait ?? MultiplayerManager.TimeOutToSatrtGame));
    }

    /// <summary>Adds a player who has joined. When all seats are taken, the waiting ends.</summary>
    public void Add(RoomPlayer player)
    {
        HxDebug.Log("New player joined. Adding to players.");
        AddToSeatList(player);
        if (Room.Client!.Room!.PlayerCount != MultiplayerManager.MaxPlayersInRoom) return;
        HxDebug.Log("Maximum number of players reached.");
        waitForPlayers?.Stop();
        CloseRoom();
        WaitedForPlayersToConnectByMC();
    }

    private static void AddToSeatList(RoomPlayer player) =>
        Room.AddOrUpdateActorIdWithHeroSelectionOrderedListByMC(player.ActorNumber, (byte)Hero.UNKNOWN, isLateJoin: false);

    /// <summary>Marks the room as no longer waiting for players. A Sit&amp;Go also disappears from the lobby, as it takes no late joiners.</summary>
    private static void CloseRoom()
    {
        Room.AddToRoomProperties(EnumSub.room.IsWaitingForPlayers, false);
        if (MenuManager.Instance.currentTableData!.type == TableType.SitAndGo) Room.Client!.HideRoom();
    }

    /// <summary>When the wait for players is over, asks all members for their heroes.</summary>
    private static void WaitedForPlayersToConnectByMC()
    {
        HxDebug.Log("Waitted for players. Setting up Table..");
        if (Room.Client is not { Room: { } room }) return;
        // The seat list lacks the players who joined at the last moment: add these players, too.
        var known = Room.ActorIdOrderedListAsOnMC;
        foreach (var player in room.Players)
        {
            if (!player.IsInactive && !known.Contains(player.ActorNumber)) AddToSeatList(player);
        }

        // Go on only when this event is echoed: without an echo this client's connection is dead, and the player must not pay the buy-in.
        Room.Declare(MultiplayerManager.EventCode.AllPlayersConnected);
        Room.StartRoutine(GoOnWithoutTheSilentCoroutine());
    }

    private static IEnumerator WaitBeforeStartingHeroSelectionByMCCoroutine(float seconds)
    {
        HxDebug.Log(seconds);
        yield return Wait.Seconds(seconds);
        CloseRoom();
        yield return Wait.Seconds(TimeForStragglers);
        WaitedForPlayersToConnectByMC();
    }

    /// <summary>After a time-out, removes the members who have not chosen a hero, so that the others can start.</summary>
    private static IEnumerator GoOnWithoutTheSilentCoroutine()
    {
        yield return Wait.Seconds(MultiplayerManager.PatienceWithTheSilent);
        if (Room.isGameStarted) yield break;
        foreach (var (actorId, hero) in Room.GetActorIdToSelectedHeroIdDictionary(includingLateJoiners: false))
        {
            if (hero == (byte)Hero.UNKNOWN) Room.RemoveFromActorIdWithHeroSelectionOrderedListByMC(actorId);
        }

        Room.playersRoomConectionManager.CheckIfLastPlayerByMC();
    }
}
