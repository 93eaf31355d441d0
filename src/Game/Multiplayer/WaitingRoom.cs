using System.Collections;
using Faceoff.Engine.Text;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// Shows who is in the room, and what the player waits for, until there is a table. Also makes the player leave a room whose master client has been silent for
/// too long.
/// </summary>
internal sealed class WaitingRoom
{
    private const float TimeBetweenLooks = 0.25f;

    // The longest silence allowed to the master client before the first hand, in seconds. Five seconds pass while the master client waits for players, and
    // about twelve more if a lost master client must be replaced.
    private const float LongestSilence = 20f;

    // The longest silence allowed to the master client during a hand, in seconds. A whole turn may pass without an event.
    private const float LongestTurn = 180f;

    /// <summary>
    /// Seconds after which a late joiner stops waiting for a seat, even if the master client is still active. The seat should come with the next hand, and a
    /// long hand of four players takes about half this time.
    /// </summary>
    private const float LongestHand = 900f;

    // Seconds until a banner says for whom the hand waits. Waits of up to 3.5 seconds are normal after an action card.
    private const float TimeToWonder = 4f;

    /// <summary>The time at which the room's game starts, even if seats are free.</summary>
    private double startsAt;

    private double heardFromMCAt;

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    private static double Now => World.Current.Clock.Time;

    private bool IsMCSilent => Now - heardFromMCAt > (Room.isGameStarted || IsHandAwaited ? LongestTurn : LongestSilence);

    /// <summary>Whether this client waits for a hand, and other players with a seat are in the room.</summary>
    private static bool IsHandAwaited =>
        Room.playersRoomConectionManager.CurrentState == TableState.WaittingForLastPlayerFavoriteHero && Array.Exists(Room.HumanPlayersPlayingIds, Room.IsHere);

    /// <summary>Whether the master client has no reason to send anything: it is this client itself, or the table is between two hands.</summary>
    private static bool IsNoWordExpected => Room.IsMasterClient || (Room.isGameStarted && GameController.Instance.IsBetweenHands);

    /// <summary>Whether the hand waits for the master client to send its table state, to approve the local player's move, or to make a bot's move.</summary>
    private static bool IsHandHeldUp => Room is { isGameStarted: true, Client.IsMasterClient: false } && !GameController.IsCardOrAbilityActing &&
        (Room.IsWaitingForApprovalOfAction || Room.gameStateManager is { IsWaitingForGameState: true, IsForced: false } ||
            GameController.Instance is { WaitingForRemotePokerAction: true, CurrentPlayer.IsBot: true });

    public void Enter()
    {
        Room.StartRoutine(LeaveWhenMCIsSilentCoroutine());
        Room.StartRoutine(TellWhoIsWaitedForCoroutine());
        startsAt = Now + Math.Clamp(PlayersRoomConectionManager.CalculateTimeLeft(), 0f, MultiplayerManager.TimeOutToSatrtGame);
        Room.StartRoutine(ShowWhoIsHereCoroutine());
    }

    /// <summary>Starts to measure the master client's silence anew.</summary>
    public void OnWordOfMC() => heardFromMCAt = Now;

    /// <summary>Returns the text key for what delays a late joiner's seat: a hand, or a player who buys chips. null if the player waits for no seat.</summary>
    private static string? WhatDelaysSeat(JoinedRoom room)
    {
        if (Room.Stay.Phase != StayPhase.WaitingForSeat) return null;
        var isAnybodyBroke = room.Players.Any(static player => player is { IsInactive: false } && player.Properties.GetValueOrDefault(EnumSub.player.InitialStack) is 0);
        return isAnybodyBroke ? "throbbler.msg.chipsAreBought" : "throbbler.msg.lateJoiner";
    }

    /// <summary>Keeps the shown members and their stacks up to date until the game begins.</summary>
    private IEnumerator ShowWhoIsHereCoroutine()
    {
        while (!Room.isGameStarted && Room.Client is { State: RoomClientState.InRoom, Room: { } room })
        {
            ShowWhoIsHere(room);
            yield return Wait.Seconds(TimeBetweenLooks);
        }
    }

    private void ShowWhoIsHere(JoinedRoom room)
    {
        MenuManager.throbbler.JoinRoomLableUpdate(
            MenuManager.Instance.currentTableData!.tableNumber, WhatDelaysSeat(room), room.PlayerCount, room.PlayerLimit,
            Room.IsRoomWaitingForPlayers ? (int)Math.Ceiling(Math.Max(0, startsAt - Now)) : 0);
        MenuManager.throbbler.ShowPlayers(
            [
                .. from player in room.Players
                where !player.IsInactive
                select (player.NickName, player.Properties.GetValueOrDefault(EnumSub.player.InitialStack) as int? ?? 0),
            ],
            room.PlayerLimit);
    }

    /// <summary>Tells the player that the hand waits for the master client: it takes a while until a disconnected one is replaced.</summary>
    private IEnumerator TellWhoIsWaitedForCoroutine()
    {
        for (var movedAt = Now; ;)
        {
            yield return Wait.Seconds(TimeBetweenLooks);
            if (!IsHandHeldUp) movedAt = Now;
            if (Now - Math.Max(movedAt, heardFromMCAt) < TimeToWonder || Room.Client?.Room?.MasterClient is not { } masterClient) continue;
            NotificationBanner.Say(World.Current.Localisation.Format("multiplayer.waitingFor", Markup.Escape(masterClient.NickName)), static () => !IsHandHeldUp);
        }
    }

    private IEnumerator LeaveWhenMCIsSilentCoroutine()
    {
        OnWordOfMC();
        for (var patience = LongestHand; !IsMCSilent && patience > 0f;)
        {
            yield return null;
            if (IsNoWordExpected) OnWordOfMC();
            if (!Room.isGameStarted && !Room.IsMasterClient) patience -= World.Current.Clock.Delta;
        }

        HxDebug.LogWarning("The master client of this room does nothing");
        if (Room.isGameStarted) Room.LeaveTableInDoubt();
        else Room.LeaveSilentRoom();
    }
}
