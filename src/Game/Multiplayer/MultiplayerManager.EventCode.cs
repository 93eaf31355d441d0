/*
 * Numbers the events that room members send each other: `OnEventCall` receives the number as a
 * byte, and `RoomEvent.Of` tells from it who may send the event, whether it is only for the master
 * client, and how to act on it.
 */
namespace Faceoff.GameCore.Multiplayer;

public sealed partial class MultiplayerManager
{
    /// <summary>The kinds of room events. Their numbers go over the network: never change them.</summary>
    public enum EventCode : byte
    {
        StartMatch = 0,
        AllPlayersConnected = 1,
        ValidatePlayerAction = 2,
        /// <summary>
        /// If a replaced master client still approves its own move, `ReadMove` on the new master
        /// client turns this into `ValidatePlayerAction`.
        /// </summary>
        ApprovedPlayerAction = 3,
        RefusedPlayerAction = 4,
        MasterClientChanged = 5,
        Kaboom = 6,
        RemotePlayerLeftRoomWillingly = 7,
        AddExtraTime = 8,
        BustedPlayerBoughtMoreChips = 9,
        SwappedActionCards = 10,
        GameStateCheck = 11,
        CurrentPlayerQuickJoiner = 12,
        ForceRestoreGameState = 13,
        CheckCustomPlayerData = 14,
        /// <summary>
        /// For a bot, the content is three ints: its id, its hero's index and 0.
        /// </summary>
        ApprovedCustomPlayerData = 15,
        DoAbility = 16,
        BoughtMoreChipsForNextHand = 17,
        IconChanged = 18,
        LevelChanged = 19,
        ShowSpeechBubble = 20,
        ShowHoleCardsWhenEveryoneElseFolded = 21,
        LastPlayerDataWasApproved = 22,
        ReadyToStartGame = 23,
        LateJoinerBecameMC = 24,
        WinchesterCrosshairPositionUpdate = 25,
        FortuneTellerSelectedCards = 26,
        StartWatching = 27,
        TimeUp = 28,
        DebugIncrementHeroAbility = 29,
        RollCall = 30,
        RollCalled = 31,
        TakingHome = 32,
    }
}
