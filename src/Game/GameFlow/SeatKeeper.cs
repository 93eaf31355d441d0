namespace Faceoff.GameCore.GameFlow;

/// <summary>
/// Keeps every seat of a cash game taken: a bot sits down where somebody has left, and stands up for somebody who comes. The master client does so for
/// all, between two hands.
/// </summary>
internal static class SeatKeeper
{
    private static GameController Game => GameController.Instance;

    private static Table Table => Game.Table;

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    /// <summary>Gives the seats of those who have left for good to bots, and bots' seats to those who have come. Bots without chips get new ones.</summary>
    public static void FillSeats()
    {
        foreach (var player in Table.GetPlayers().Where(static player => player is { hasLeft: true, IsAway: false }).ToArray())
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

    /// <summary>Has a bot keep the seat of somebody who has left.</summary>
    /// <param name="leaver">Who has left.</param>
    /// <param name="bot">The bot that the master client has made; none on the master client, which makes it now.</param>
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

    /// <summary>Whether a bot sits down, with new chips, before the next hand.</summary>
    private static bool CheckIfBotJoiningOnNextRoundIsStillValid(int aiPlayerId) => Table.Any(player => player.ActorId == aiPlayerId && player.isBusted);

    /// <summary>Lets a bot sit down with a name, a hero and chips.</summary>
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

    /// <param name="playersToJoinLateGame">The heroes of those who have come, by actor id.</param>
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
            Game.avatars[seat].roomPlayer = Room.PlayerWithActorId(actorId);
            ReplaceAvatarAtIndex(player, seat);
            Table.ReplacePlayerAtIndex(player, seat);
            player.ResetHandsLeftToWinToRechargeAbility();
            Room.ReplaceActorIdOrderedListAsOnNewMc(actorId, hero, bot.ActorId, isLateJoin: false);
            Game.avatars[seat].StartCheckConnectionStatus();
            Game.UpdatePlayerAvatarVisuals(player, skipAnimation: true);
            HxDebug.LogSF("Player {0} joined the table", player.Name);
        }
    }

    private static void ReplaceAvatarAtIndex(Player player, int index) => Game.avatars[index].HeroIndex = player.heroIndex;

    /// <summary>Makes a seat an empty one.</summary>
    private static void RemoveHeroFromTable(Player player)
    {
        var avatar = Game.avatars[player.localSeatIndex];
        if (avatar.IsSelectable)
        {
            avatar.RemovePlayerSelectableHighlight();
            // The last who could have been chosen has just left.
            if (!Game.avatars.Exists(static seat => seat.IsSelectable)) NotificationCenter.Post(NotificationType.CancelledAction);
        }

        avatar.StopCheckConnectionStatus();
        avatar.IsDisconnected = false;
        player.ResetHandsLeftToWinToRechargeAbility();
        avatar.HeroIndex = player.heroIndex = (byte)Hero.UNKNOWN;
        avatar.DestroyCurrentHeroBust();
        avatar.ShowAsBusted(false);
        avatar.SetEnabled(false);
        avatar.tableCustomDeck.GetFan().Reset(showAnimation: true);
        avatar.holeCardsFan.Reset(showAnimation: true);
    }
}
