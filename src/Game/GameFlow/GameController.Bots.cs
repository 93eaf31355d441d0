using System.Collections;

namespace Faceoff.GameCore.GameFlow;

/// <content>
/// The master client keeps every seat of a cash game taken: a bot sits down where somebody has left, and stands up for somebody who comes.
/// Bots are played by whoever is the master client.
/// </content>
public sealed partial class GameController
{
    private const float TimeBeforeTakingOver = 0.5f;

    /// <summary>A bot that keeps an empty seat until the next hand.</summary>
    public Player AiPlayerSetup(int botId, int localSeatIndex)
    {
        var bot = new Player(buyInAmount: 0) { localSeatIndex = localSeatIndex };
        bot.SetAsBot(botId);
        bot.SetSeed(1);
        bot.GotBusted();
        bot.SetPokerTable(Table);
        bot.PrepareDeckForHand(ActionDeck.GetAIDeckData());
        HxDebug.LogSF("A bot keeps a seat: BotId: {0} , localSeatIndex = {1}", botId, localSeatIndex);
        return bot;
    }

    /// <summary>Lets a bot sit down with a name, a hero and chips.</summary>
    public void ReplaceEmptyHeroWithBotByMC(Player player)
    {
        HxDebug.Log("Replacing Empty hero with bot.....");
        player.BustedReset();
        player.Reset();
        player.ChipStack = MultiplayerManager.GetRandomCashGameBuyIns();
        player.Name = MultiplayerManager.GetRandomBotName();
        avatars[player.localSeatIndex].SetEnabled(true);
        player.heroIndex = MultiplayerManager.GetRandomHeroForBotByMC();
        Room.SendCustomBotdataByMC(player.ActorId, player.heroIndex);
        ReplaceAvatarAtIndex(player, player.localSeatIndex);
        player.ResetHandsLeftToWinToRechargeAbility();
        UpdatePlayerAvatarVisuals(player, skipAnimation: true);
        HxDebug.LogSF("MC DATA: {0} {1} {2} {3} {4}", player.ActorId, player.ChipStack, player.Name, player.heroIndex, player.localSeatIndex);
    }

    /// <summary>Gives bots' seats to humans who have come during the last hand.</summary>
    /// <param name="playersToJoinLateGame">Their heroes by actor id.</param>
    public void ReplaceAiPlayersWithRealPlayersByMC(Dictionary<int, byte> playersToJoinLateGame)
    {
        var table = Table;
        foreach (var (actorId, hero) in playersToJoinLateGame)
        {
            HxDebug.Log("Replacing Bot with Real Player....");
            HxDebug.Assert(hero != (byte)Hero.UNKNOWN, "Late player does not have hero set");
            var bot = table.GetAiPlayerAvailable();
            var seat = bot.localSeatIndex;
            RemoveHeroFromTable(bot);
            var player = SetupRemotePlayer(actorId, hero, seat);
            PrepareDeckForHandAndActionCradsCollection(player);
            player.SetPokerTable(table);
            ReplaceAvatarAtIndex(player, Room.PlayerWithActorId(actorId), seat);
            table.ReplacePlayerAtIndex(player, seat);
            player.ResetHandsLeftToWinToRechargeAbility();
            Room.ReplaceActorIdOrderedListAsOnNewMc(actorId, hero, bot.ActorId, isLateJoin: false);
            avatars[seat].StartCheckConnectionStatus();
            UpdatePlayerAvatarVisuals(player, skipAnimation: true);
            HxDebug.LogSF("Player {0} joined the table", player.Name);
        }
    }

    /// <summary>Whether a bot sits down, with new chips, before the next hand.</summary>
    public bool CheckIfBotJoiningOnNextRoundIsStillValid(int aiPlayerId) => Table.Any(player => player.ActorId == aiPlayerId && player.isBusted);

    /// <summary>Makes a seat an empty one.</summary>
    public void RemoveHeroFromTable(Player player)
    {
        var avatar = avatars[player.localSeatIndex];
        if (avatar.IsSelectable)
        {
            avatar.RemovePlayerSelectableHighlight();
            // The last who could have been chosen has just left.
            if (!avatars.Exists(static seat => seat.IsSelectable)) NotificationCenter.Post(NotificationType.CancelledAction);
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

    /// <summary>Takes over the bots from a master client who is gone, in the middle of a bot's turn if need be.</summary>
    public void HandleBotsOnMcChangeByMC()
    {
        HxDebug.Log("Handling Bots on MC Change ---");
        foreach (var bot in Table.GetAiPlayers())
        {
            bot.SetAsBot(bot.ActorId);
            if (bot != CurrentPlayer) continue;
            HxDebug.LogSF("MC Switched on Bots turn: {0}", bot.Name);
            HandRoutines.Start(AiTurnDecisionMakingOnMcChange(bot));
        }
    }

    private IEnumerator AiTurnDecisionMakingOnMcChange(Player aiPlayer)
    {
        yield return Wait.Seconds(TimeBeforeTakingOver);
        // The old master client has gone before it chose anything for the bot's card or ability.
        if ((ActionCardsMenu.IsActionCardInProgress || HeroBaseAbility.abilityBusy) && !IsCardOrAbilityActing)
        {
            NotificationCenter.Post(NotificationType.CancelledAction);
        }

        while (aiPlayer.isWaitingForAnActionToFinish || HeroBaseAbility.abilityBusy) yield return null;
        // The old master client's last word may have arrived meanwhile.
        if (CurrentPlayer != aiPlayer || !WaitingForRemotePokerAction) yield break;
        yield return aiPlayer.MakeADecision();
        aiPlayer.DoLastDecision();
    }

}
