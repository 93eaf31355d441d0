using Faceoff.Online.Protocol.Rooms;
using Faceoff.Utils.EnumHelpers;
using EventCode = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCode;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// Approval of the hero and the card back that each player has at the table: every client asks the master client, which writes the answer into the seat list
/// and sends it to all.
/// </summary>
internal static class HeroApproval
{
    private static MultiplayerManager Room => MultiplayerManager.Instance;

    private static PlayersRoomConectionManager SetUp => Room.playersRoomConectionManager;

    /// <summary>Asks the master client to approve the local player's hero and card back.</summary>
    public static void SendCustomPlayerData()
    {
        if (!Room.IsMasterClient)
        {
            Room.Client!.SetPlayerProperties(new Dictionary<string, object?> { [EnumSub.player.quickJoiner] = PlayerData.connectionData.isQuickJoiner });
            Room.RaiseEvent(EventCode.CheckCustomPlayerData);
            HxDebug.Log("Hero Selected... Waiting for approval");
            return;
        }

        var hero = Approve(Room.Client!.LocalPlayer, isLateJoin: false);
        SetOwnProperties(hero, CardBackOf(Room.Client.LocalPlayer));
        SetUp.ApprovedPlayerCustomData(hero);
        SetUp.CheckIfLastPlayer(hero);
    }

    /// <summary>Handles a member's request for a hero, and for a seat if the member has none.</summary>
    public static void OnAsked(int actorId)
    {
        if (Room.HasSeat(actorId)) Answer(actorId);
        else Room.SeatRequests.Add(actorId);
    }

    public static void Answer(int actorId)
    {
        if (Room.PlayerWithActorId(actorId) is not { } player) return;
        var game = GameController.Instance;
        var isLateJoin = Room.isGameStarted && MultiplayerManager.SeatedPlayer(player.ActorNumber) is null;
        Approve(player, isLateJoin);
        if (isLateJoin)
        {
            // Let every bot fold that has paid no more than the ante and the blind, so that the late joiner's first hand begins earlier.
            foreach (var bot in game.Table.GetAiPlayers()) bot.Mind.FoldingAtNextOpportunity = bot.AmountInPot <= game.Table.EntryFee;
        }
        else if (Room.isGameStarted)
        {
            // Send the table state only after the deal, and not while an action card acts.
            game.WaitAtTable(() => !game.Table.IsBeforeFirstDecision && !GameController.IsCardOrAbilityActing, () => SendTableForTurn(actorId));
        }
    }

    /// <param name="approved">The player's actor id, the hero, and the back of the player's action cards.</param>
    public static void OnApproved(int[] approved)
    {
        if (approved is not [var actorId, var hero, var cardBack] || actorId != Room.LocalActorId) return;
        if (Room.isGameStarted || SetUp.CurrentState != TableState.WaitingForLocalPlayerCustomData) return;
        // A player who joined just before the start learns only now whether there is still a seat.
        var isLate = Room.CheckIfLatePlayer(actorId);
        var isBack = Room.Stay.Phase == StayPhase.ComingBack;
        if (!isBack) Room.Stay.MoveTo(isLate ? StayPhase.WaitingForSeat : StayPhase.Gathering);
        SetOwnProperties((byte)hero, cardBack);
        SetUp.ApprovedPlayerCustomData((byte)hero);
        if (!isLate) SetUp.CheckIfLastPlayer((byte)hero);
        else if (isBack) Room.GiveUpOldPlace();
        // A tournament has no seats for late joiners.
        else if (MenuManager.Instance.currentTableData!.type == TableType.SitAndGo) Room.LookForAnotherRoom();
    }

    /// <summary>
    /// Sends the table state to a player who has reconnected during his or her own turn, so that he or she can still play this turn. First cancels a card or
    /// ability in progress, which the table state doesn't contain.
    /// </summary>
    private static void SendTableForTurn(int actorId)
    {
        var game = GameController.Instance;
        if (!Room.IsMasterClient || game is not { IsTurnUnderWay: true, CurrentPlayer: { isWaitingForTurn: true, IsComingBack: true } turn } || turn.ActorId != actorId) return;
        if (!GameController.IsCardOrAbilityInProgress)
        {
            Room.gameStateManager.SendGameStateCheck(isForcedRestore: false, actorId);
            return;
        }

        Room.SendTimeUp();
        game.OnTimeUp(turn.localSeatIndex);
        game.WaitAtTable(static () => !GameController.IsCardOrAbilityInProgress, () => SendTableForTurn(actorId));
    }

    private static int CardBackOf(RoomPlayer player) => Own(player, EnumSub.player.ActionCardBackIndex) as int? ?? 0;

    private static object? Own(RoomPlayer player, EnumSubElement key)
    {
        if (player.Properties.TryGetValue(key, out var value)) return value;
        HxDebug.LogErrorSF("Error in Custom Data Request: {0}", key);
        return null;
    }

    /// <summary>Writes a player into the seat list with the hero that he or she has chosen, or with a random one if the choice is invalid.</summary>
    private static byte Approve(RoomPlayer player, bool isLateJoin)
    {
        var hero = Own(player, EnumSub.player.Hero) as byte? ?? 0;
        if (hero >= (byte)Hero.MAX) hero = MultiplayerManager.GetRandomHeroForBotByMC();
        Room.AddOrUpdateActorIdWithHeroSelectionOrderedListByMC(player.ActorNumber, hero, isLateJoin);
        Room.RaiseEvent(EventCode.ApprovedCustomPlayerData, new[] { player.ActorNumber, hero, CardBackOf(player) });
        return hero;
    }

    /// <summary>Sets the local player's properties in the room to the approved hero and card back.</summary>
    private static void SetOwnProperties(byte hero, int cardBack)
    {
        var own = Room.Client!.LocalPlayer.Properties;
        var changed = new Dictionary<string, object?>();
        if (!Equals(own.GetValueOrDefault(EnumSub.player.Hero), hero)) changed[EnumSub.player.Hero] = hero;
        if (!Equals(own.GetValueOrDefault(EnumSub.player.ActionCardBackIndex), cardBack)) changed[EnumSub.player.ActionCardBackIndex] = cardBack;
        if (changed.Count > 0) Room.Client.SetPlayerProperties(changed);
    }
}
