using System.Collections;
using Faceoff.Engine.Text;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// The player's stay in a room until there is a table: shows who is here, and what is waited for. Whoever opens a room has to see it through to the
/// first hand. One who doesn't, or falls silent, keeps nobody, at the table either.
/// </summary>
internal sealed class WaitingRoom
{
    private const float TimeBetweenLooks = 0.25f;

    // A room waits five seconds for players, and misses a lost master client after a dozen.
    private const float LongestSilence = 20f;

    // Whoever waits for the end of a hand, or plays it, hears of each move, and leaves when none comes. So every turn has to be shorter.
    private const float LongestTurn = 180f;

    /// <summary>
    /// The next hand has a seat for whoever waits, and this one takes up to half as long if four people play it with cards. Somebody who never begins one can
    /// talk for ever.
    /// </summary>
    private const float LongestHand = 900f;

    // Whoever has played a card may be done with it three and a half seconds before the master client is, which sees more of it.
    private const float TimeToWonder = 4f;

    /// <summary>When the room's table begins, however many have come.</summary>
    private double startsAt;

    private double heardFromMCAt;

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    private static double Now => World.Current.Clock.Time;

    private bool IsMCSilent => Now - heardFromMCAt > (Room.isGameStarted || IsHandAwaited ? LongestTurn : LongestSilence);

    /// <summary>Somebody plays here, or is about to.</summary>
    private static bool IsHandAwaited =>
        Room.playersRoomConectionManager.CurrentState == TableState.WaittingForLastPlayerFavoriteHero && Array.Exists(Room.HumanPlayersPlayingIds, Room.IsHere);

    /// <summary>There is nobody to wait for, or the master client has nothing to say until the hand is paid and all have chips.</summary>
    private static bool IsNoWordExpected => Room.IsMasterClient || (Room.isGameStarted && GameController.Instance.IsBetweenHands);

    /// <summary>The hand stands still here until the master client has compared the tables, approved the player's move, or moved for a bot.</summary>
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

    /// <summary>The master client does its work, or another one has taken over and begins now.</summary>
    public void OnWordOfMC() => heardFromMCAt = Now;

    /// <summary>Why a newcomer has no seat yet: the next hand begins when this one is over, and everybody has chips.</summary>
    private static string? WhatDelaysSeat(JoinedRoom room)
    {
        if (Room.Stay.Phase != StayPhase.WaitingForSeat) return null;
        var isAnybodyBroke = room.Players.Any(static player => player is { IsInactive: false } && player.Properties.GetValueOrDefault(EnumSub.player.InitialStack) is 0);
        return isAnybodyBroke ? "throbbler.msg.chipsAreBought" : "throbbler.msg.lateJoiner";
    }

    /// <summary>Others come and go, and what they hold changes with every hand.</summary>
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

    /// <summary>When the master client's line breaks, it takes a while until the service has noticed it and somebody else leads.</summary>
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
