using Faceoff.Online.Protocol.Rooms;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <content>From an empty room to the first hand: who plays, with which hero, and where the bots sit.</content>
public sealed partial class MultiplayerManager
{
    /// <summary>Has the local player's hero and card back approved.</summary>
    public void SendCustomPlayerData()
    {
        if (!IsMasterClient)
        {
            Client!.SetPlayerProperties(new Dictionary<string, object?> { [EnumSub.player.quickJoiner] = Connection.isQuickJoiner });
            RaiseEvent(EventCode.CheckCustomPlayerData);
            HxDebug.Log("Hero Selected... Waiting for approval");
            return;
        }

        var hero = ApproveByMC(Client!.LocalPlayer, isLateJoin: false);
        SetOwnProperties(hero, CardBackOf(Client.LocalPlayer));
        playersRoomConectionManager.ApprovedPlayerCustomData(hero);
        playersRoomConectionManager.CheckIfLastPlayer(hero);
    }

    /// <summary>Introduces the local player to whatever room comes next.</summary>
    public void PreparePlayerProperties()
    {
        byte[] unlocked = [.. PlayerData.UnlockedCards];
        Client!.SetPlayerProperties(new Dictionary<string, object?>
        {
            // What waits at a kept place only the others know.
            [EnumSub.player.InitialStack] = WayBack.IsPlaceKeptAt(MenuManager.Instance.currentTableData!) ? 0 : GameController.Instance.localPlayerInitialStack,
            [EnumSub.player.Deck] = PlayerData.customCardsDeck.Count > 0 ? [.. PlayerData.customCardsDeck] : ActionDeck.GetDeckDataDefault(unlocked),
            [EnumSub.player.Collection] = unlocked,
            [EnumSub.player.Level] = PlayerData.LevelGet(),
            [EnumSub.player.Icon] = PlayerData.IconIndex,
            [EnumSub.player.Hero] = PlayerData.FavoriteHero,
            [EnumSub.player.ActionCardBackIndex] = ActionCardsCustomBack.GetBackTypeIndex(PlayerData.ActionCardBack),
        });
    }

    /// <summary>Starts the first hand, once.</summary>
    public void StartGameByMC()
    {
        if (isGameStarted) return;
        HxDebug.Log("Starting Game...");
        AnalyticsManager.Instance.LevelStart();
        isGameStarted = true;
        GameController.Instance.NewGame(null);
    }

    /// <summary>Takes part in the room's game from this hand on, if there is a seat.</summary>
    private void JoinGame(byte[]? pokerTableState, int seed)
    {
        var hasHero = playersRoomConectionManager.CurrentState == TableState.WaittingForLastPlayerFavoriteHero;
        if (Connection.isLateJoin || hasHero)
        {
            if (!hasHero || Array.IndexOf(Seats.ActorIdOrderedListAsOnMC, LocalActorId) < 0) return;
            // Who was there in time has heard that everybody has a hero. Whoever hasn't came later, whatever the seat list says by now.
            Connection.isLateJoin = true;
            playersRoomConectionManager.OnWaitedForLastPlayerToGetHeroApproved();
        }

        playersRoomConectionManager.FinishSetup();
        var game = GameController.Instance;
        if (game.pokerTable is null) return;
        isGameStarted = true;
        Connection.isLateJoin = false;
        RandomSingleton.Instance.SetSeed(seed);
        if (pokerTableState is null)
        {
            StateManager.Instance.ClearPreviousStatesAndSet(StateManager.State.Play);
            return;
        }

        Connection.isQuickJoiner = false;
        game.NewGame(pokerTableState);
        AnalyticsManager.Instance.LevelStart();
    }

    /// <summary>Starts a hand on the other clients, with the table as it is now.</summary>
    public void NotifyMatchStart()
    {
        (Approval, RollCall) = (new(), new());
        // However many draws and checks each client has behind it: from here on all draw alike.
        RandomSingleton.Instance.SetSeed(Seed);
        var state = GameController.Instance.Table.SerializeForNetwork();
        KeepTable(state);
        RaiseEvent(EventCode.StartMatch, state);
    }

    private static int CardBackOf(RoomPlayer player) => Own(player, EnumSub.player.ActionCardBackIndex) as int? ?? 0;

    private static object? Own(RoomPlayer player, EnumSubElement key)
    {
        if (player.Properties.TryGetValue(key, out var value)) return value;
        HxDebug.LogErrorSF("Error in Custom Data Request: {0}", key);
        return null;
    }

    /// <summary>Writes a player into the seat list with the hero that he or she wants. One who wants none gets one: the table waits for it.</summary>
    private byte ApproveByMC(RoomPlayer player, bool isLateJoin)
    {
        var hero = Own(player, EnumSub.player.Hero) as byte? ?? 0;
        if (hero >= (byte)Hero.MAX) hero = GetRandomHeroForBotByMC();
        Seats.AddOrUpdateActorIdWithHeroSelectionOrderedListByMC(player.ActorNumber, hero, isLateJoin);
        RaiseEvent(EventCode.ApprovedCustomPlayerData, new[] { player.ActorNumber, hero, CardBackOf(player) });
        return hero;
    }

    /// <summary>Takes over what the master client has approved.</summary>
    private void SetOwnProperties(byte hero, int cardBack)
    {
        var own = Client!.LocalPlayer.Properties;
        var changed = new Dictionary<string, object?>();
        if (!Equals(own.GetValueOrDefault(EnumSub.player.Hero), hero)) changed[EnumSub.player.Hero] = hero;
        if (!Equals(own.GetValueOrDefault(EnumSub.player.ActionCardBackIndex), cardBack)) changed[EnumSub.player.ActionCardBackIndex] = cardBack;
        if (changed.Count > 0) Client.SetPlayerProperties(changed);
    }

    private void ApproveCustomPlayerData(RoomPlayer player)
    {
        var game = GameController.Instance;
        var isLateJoin = isGameStarted && SeatedPlayer(player.ActorNumber) is null;
        ApproveByMC(player, isLateJoin);
        if (isLateJoin)
        {
            // So that the next hand, with a seat for the newcomer, comes soon. Nobody gets a pot for it that bots have fought for.
            foreach (var bot in game.Table.GetAiPlayers()) bot.FoldingAtNextOpportunity = bot.AmountInPot <= game.Table.EntryFee;
        }

        // While the cards are dealt the table is not whole, and there is no turn to miss. When that is over, the next table is on its way to all.
        if (game.IsHandUnderWay && game.Table.moveCount >= MoveApproval.FirstDecision && game.CurrentPlayer is { isWaitingForTurn: true } turn &&
            turn.ActorId == player.ActorNumber)
        {
            gameStateManager.SendGameStateCheck(isForcedRestore: false, player.ActorNumber);
        }
    }

    private void OnApprovedCustomPlayerData(int actorId, byte hero, int cardBack)
    {
        if (isGameStarted || actorId != LocalActorId || playersRoomConectionManager.CurrentState != TableState.WaitingForLocalPlayerCustomData) return;
        // Who comes while the game is about to begin learns only now whether there is still a seat.
        Connection.isLateJoin = Seats.CheckIfLatePlayer(actorId);
        SetOwnProperties(hero, cardBack);
        playersRoomConectionManager.ApprovedPlayerCustomData(hero);
        if (!Connection.isLateJoin) playersRoomConectionManager.CheckIfLastPlayer(hero);
        else if (Connection.isQuickJoiner) LeaveNetworkRoomThen(WayBack.TellThatPlaceIsGone);
        // A tournament has no seats for latecomers.
        else if (MenuManager.Instance.currentTableData!.type == TableType.SitAndGo) LookForAnotherRoom();
    }
}
