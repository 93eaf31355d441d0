namespace Faceoff.GameCore.GameFlow;

/// <summary>
/// Replaces leavers by bots, and bots by late joiners. A leaver is removed during the hand, and the bets stay in the pot. Between two hands every free seat of
/// a cash game gets a bot, and late joiners get the seats of bots. Only the master client decides this, so that all clients do it at the same point.
/// </summary>
internal static class SeatKeeper
{
    private static GameController Game => GameController.Instance;

    private static Table Table => Game.Table;

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    /// <summary>Replaces leavers by bots during the hand. In a tournament, a disconnected player keeps the seat and only sits out.</summary>
    public static void SeeOffLeavers()
    {
        if (!Room.IsMasterClient || Room.RollCall.IsSettled) return;
        // This runs in each frame: without leavers, it must not allocate memory.
        var leavers = Table.GetPlayers().Exists(static player => player.hasLeft)
            ? Table.Skip(1).Where(static player => player.hasLeft && !Room.RollCall.IsWonBy(player)).ToArray()
            : [];
        foreach (var player in leavers)
        {
            // Replace a leaver on turn at once, unless a card acts. Replace the others only when the table is idle: the player on turn may be choosing them as
            // targets.
            if (player == Game.CurrentPlayer ? ActionCard.CardBusy : !Game.IsIdle()) continue;
            if (Room.Approval.AnswerLeaver(player)) continue;
            if (!player.IsAway) Game.ReplacePlayerFromTableWithAIPlayer(player.ActorId, aiPlayer: null);
            else if (player is { IsInHand: true, IsAllIn: false } && !Table.EveryoneElseFolded()) player.SitOut(isSitOut: true, logAction: true, isForced: true);
        }
    }

    /// <summary>Gives leavers' seats to bots, and bots' seats to late joiners. Busted bots of a cash game start anew, with new chips.</summary>
    public static void FillSeats()
    {
        foreach (var player in Table.GetPlayers().Where(static player => player.IsGone).ToArray())
        {
            Game.ReplacePlayerFromTableWithAIPlayer(player.ActorId, aiPlayer: null);
        }

        if (Game.CurrentTableType != TableType.CashGame) return;
        var newcomers = Room.LateJoinedPlayerIdsToHeroDictionary
            .Where(static newcomer => newcomer.Value != (byte)Hero.UNKNOWN).Take(Table.GetAiPlayers().Count).ToDictionary();
        if (newcomers.Count > 0) ReplaceAiPlayersWithRealPlayersByMC(newcomers);
        foreach (var bot in Table.GetAiPlayers())
        {
            if (CheckIfBotJoiningOnNextRoundIsStillValid(bot.ActorId)) ReplaceEmptyHeroWithBotByMC(bot);
        }
    }

    /// <summary>Puts a bot without chips on a leaver's seat until the next hand.</summary>
    /// <param name="leaver">The player who has left.</param>
    /// <param name="bot">The bot that the master client has made; null on the master client, which makes it now.</param>
    public static void ReplaceLeaver(Player leaver, Player? bot)
    {
        var seat = leaver.localSeatIndex;
        Game.avatars[seat].Reset();
        if (bot is null)
        {
            bot = Newcomers.AiPlayerSetup(Table, MultiplayerManager.GetNextFreeBotId(Room.ActorIdOrderedListAsOnMC), seat);
            Room.ReplaceActorIdOrderedListAsOnNewMc(bot.ActorId, (byte)Hero.UNKNOWN, leaver.ActorId, isLateJoin: false);
            Room.SendRemotePlayerLeftRoomWillingly(leaver.ActorId, bot);
        }

        ActionsLogView.InstanceIfAny?.AddLeft(leaver);
        RemoveHeroFromTable(leaver);
        Table.ReplacePlayerAtIndex(bot, seat);
        Game.UpdatePlayerAvatarVisuals(bot, skipAnimation: true);
    }

    /// <summary>Whether this bot has no chips, and so starts anew with the next hand.</summary>
    private static bool CheckIfBotJoiningOnNextRoundIsStillValid(int aiPlayerId) => Table.Any(player => player.ActorId == aiPlayerId && player.isBusted);

    /// <summary>Gives a bot without chips a new stack, name and hero.</summary>
    private static void ReplaceEmptyHeroWithBotByMC(Player player)
    {
        HxDebug.Log("Replacing Empty hero with bot.....");
        player.BustedReset();
        player.Reset();
        player.ChipStack = MultiplayerManager.GetRandomCashGameBuyIns();
        player.Name = MultiplayerManager.GetRandomBotName();
        Game.avatars[player.localSeatIndex].SetEnabled(true);
        player.heroIndex = MultiplayerManager.GetRandomHeroForBotByMC();
        Room.SendCustomBotdataByMC(player.ActorId, player.heroIndex);
        ReplaceAvatarAtIndex(player, player.localSeatIndex);
        player.ResetHandsLeftToWinToRechargeAbility();
        Game.UpdatePlayerAvatarVisuals(player, skipAnimation: true);
        HxDebug.LogSF("MC DATA: {0} {1} {2} {3} {4}", player.ActorId, player.ChipStack, player.Name, player.heroIndex, player.localSeatIndex);
    }

    /// <param name="playersToJoinLateGame">The late joiners' heroes by actor id.</param>
    private static void ReplaceAiPlayersWithRealPlayersByMC(Dictionary<int, byte> playersToJoinLateGame)
    {
        foreach (var (actorId, hero) in playersToJoinLateGame)
        {
            HxDebug.Log("Replacing Bot with Real Player....");
            HxDebug.Assert(hero != (byte)Hero.UNKNOWN, "Late player does not have hero set");
            var bot = Table.GetAiPlayerAvailable();
            var seat = bot.localSeatIndex;
            RemoveHeroFromTable(bot);
            var player = Newcomers.SetupRemotePlayer(actorId, hero, seat);
            Newcomers.PrepareDeckForHandAndActionCradsCollection(player);
            player.SetPokerTable(Table);
            Game.avatars[seat].connection.roomPlayer = Room.PlayerWithActorId(actorId);
            ReplaceAvatarAtIndex(player, seat);
            Table.ReplacePlayerAtIndex(player, seat);
            player.ResetHandsLeftToWinToRechargeAbility();
            Room.ReplaceActorIdOrderedListAsOnNewMc(actorId, hero, bot.ActorId, isLateJoin: false);
            Game.avatars[seat].connection.StartCheckConnectionStatus();
            Game.UpdatePlayerAvatarVisuals(player, skipAnimation: true);
            HxDebug.LogSF("Player {0} joined the table", player.Name);
        }
    }

    private static void ReplaceAvatarAtIndex(Player player, int index) => Game.avatars[index].HeroIndex = player.heroIndex;

    /// <summary>Clears the view of a seat whose player goes.</summary>
    private static void RemoveHeroFromTable(Player player)
    {
        var avatar = Game.avatars[player.localSeatIndex];
        if (avatar.choice.IsSelectable)
        {
            avatar.choice.RemovePlayerSelectableHighlight();
            // Cancel the card or ability if its last possible target has just left.
            if (!Game.avatars.Exists(static seat => seat.choice.IsSelectable)) NotificationCenter.Post(NotificationType.CancelledAction);
        }

        avatar.connection.Forget();
        player.ResetHandsLeftToWinToRechargeAbility();
        avatar.HeroIndex = player.heroIndex = (byte)Hero.UNKNOWN;
        avatar.DestroyCurrentHeroBust();
        avatar.ShowAsBusted(false);
        avatar.SetEnabled(false);
        avatar.tableCustomDeck.GetFan().Reset(showAnimation: true);
        avatar.holeCardsFan.Reset(showAnimation: true);
    }
}
