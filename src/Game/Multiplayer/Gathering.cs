using System.Collections;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>The master client of a new room waits for players, closes the room, and asks all who are there for their heroes.</summary>
internal sealed class Gathering
{
    private const float TimeForStragglers = 1f;

    private Routine? waitForPlayers;

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    /// <summary>Opens the room to whoever comes. A new master client does it again when the table wasn't set up yet.</summary>
    /// <param name="secondsToWait">For players; none for as long as every new room waits.</param>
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

    /// <summary>Somebody else has come. When all seats are taken there is nobody left to wait for.</summary>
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

    /// <summary>From now on newcomers are late. A Sit&amp;Go, which has no seat for them later, takes none.</summary>
    private static void CloseRoom()
    {
        Room.AddToRoomProperties(EnumSub.room.IsWaitingForPlayers, false);
        if (MenuManager.Instance.currentTableData!.type == TableType.SitAndGo) Room.Client!.HideRoom();
    }

    /// <summary>Everybody is here who is going to be: asks all for their heroes.</summary>
    private static void WaitedForPlayersToConnectByMC()
    {
        HxDebug.Log("Waitted for players. Setting up Table..");
        if (Room.Client is not { Room: { } room }) return;
        // Whoever slipped in while the room was being closed belongs to the table as well.
        var known = Room.ActorIdOrderedListAsOnMC;
        foreach (var player in room.Players)
        {
            if (!player.IsInactive && !known.Contains(player.ActorNumber)) AddToSeatList(player);
        }

        // Who hears nothing of it plays, and pays, on a dead line.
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

    /// <summary>A member who never says which hero to play, or never says that all have one, keeps the others waiting only so long.</summary>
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
